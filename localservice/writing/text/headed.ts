// Notes often put a term into a heading, and its meaning into the first point below.
import type { Block } from './blocks.ts';
import { isFieldName } from './fields.ts';
import type { Entry } from './glossary.ts';
import { hasVerb, isAdjective, namesThing } from './grammar.ts';
import { ENGLISH, type Language } from './languages.ts';
import { withoutBold } from './markup.ts';
import { labelsNote, readsLikeTerm } from './proseLabels.ts';
import { isLearned } from './termLists.ts';
import { goesOverAgain } from './topics.ts';
import { capitalised, fold, wordSet, wordsOf } from './words.ts';

/** Nouns with which a meaning begins. Below "Erosion", a point on "rocks that …" only tells of the rocks. */
const KINDS =
  wordSet(`ability act action attempt belief branch capacity condition degree feeling idea language measure method
  practice principle process science skill state strategy study system technique tendency theory way
  fähigkeit fertigkeit gefühl lehre maß methode prozess strategie system technik theorie verfahren vorgang wissenschaft zustand
  action branche capacité croyance état mesure méthode principe processus procédé science stratégie système technique théorie
  acción capacidad ciencia creencia estado estrategia medida método principio proceso procedimiento rama sistema técnica teoría`);
const ASKS_FOR_IT =
  /^(?:What (?:is|are)|Was (?:ist|sind)|Qu['’]est[ -]ce qu(?:e |['’])|¿?Qué (?:es|son)) ?(?:(?:an?|the|eine?|der|die|das|les?|la|une?|el|los|las|una?) |l['’])?|[ ?]+$/giu;
const OPENS_REST =
  /,| (?:that|which|who|where|when|whereby|by|to|of|in|for|used|based|de|du|des|del|qui|que|par|por|pour|para|von|der|zu[mr]?) | d['’]/;
const FEWEST_WORDS = 4;
const MOST_WORDS_OF_TERM = 3;
const MOST_WORDS_OF_KIND = 4;

function opensWithKind(meaning: string, language: Language) {
  const end = meaning.search(OPENS_REST);
  const opening = wordsOf(meaning.slice(0, Math.max(end, 0)));
  // "Design a type system to …" is a task, and "Practice in the field shows …" a sentence.
  const isSentence =
    opening.slice(1).some((word) => language.smallWords.has(fold(word))) ||
    (language === ENGLISH
      ? !namesThing(meaning)
      : /^(?:l[ae]s?|el|los|die|der|das) |^l['’]/i.test(meaning) ||
        (language.finite?.test(meaning.slice(0, language.difference?.exec(meaning)?.index)) ?? false));
  const isKind = (word?: string) => word !== undefined && KINDS.has(fold(word));
  return (
    !isSentence &&
    opening.length <= MOST_WORDS_OF_KIND &&
    // "Processus cellulaire qui …"
    (isKind(opening.at(-1)) || (language !== ENGLISH && language.capitals === 'names' && isKind(opening.at(-2))))
  );
}

/** For each block the entry that it makes with the heading above it. */
export const headedMeanings = (blocks: Block[], language: Language) =>
  blocks.map((block, index): Entry | undefined => {
    const heading = blocks[index - 1];
    if (heading?.kind !== 'heading' || block.kind === 'heading') return undefined;
    const term = heading.text.replace(ASKS_FOR_IT, '');
    const meaning = withoutBold(block.text);
    const namesOne =
      wordsOf(term).length <= MOST_WORDS_OF_TERM &&
      readsLikeTerm(term) &&
      labelsNote({ term, meaning }, language) &&
      !isFieldName(term) &&
      !goesOverAgain(term) &&
      !language.vague?.test(term) &&
      (language === ENGLISH ? !(isAdjective(term) || hasVerb(term)) : isLearned(term, language));
    const isMeaning =
      wordsOf(meaning).length >= FEWEST_WORDS && !/[:;→?]|\. \p{Lu}/u.test(meaning) && opensWithKind(meaning, language);
    return namesOne && isMeaning
      ? { term: capitalised(term), meaning: capitalised(meaning), rest: [], isHeaded: true }
      : undefined;
  });
