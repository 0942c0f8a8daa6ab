// Notes often put a term into a heading, and its meaning into the first point below.
import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { hasVerb, peopleIn } from '../../language/tagger.ts';
import { capitalised, contentWords, fold, wordsOf } from '../../language/words.ts';
import type { Block } from './blocks.ts';
import { isDefinitionLabel } from './definitionTitles.ts';
import { isFieldName } from './fields.ts';
import { withoutLeadIn, type Entry } from './glossary.ts';
import { isAdjective, isClause, namesThing } from './grammar.ts';
import { mayBeKindOfThing } from './kinds.ts';
import { clarityOf, differsInNumber } from './labelledMeanings.ts';
import { hasFormula, withoutBold } from './markup.ts';
import { saysWhatKind } from './openings.ts';
import { isSentence, patternsOf } from './patterns.ts';
import { labelsNote, namesSomething, readsLikeTerm, saysWhatItIs as tellsKind } from './proseLabels.ts';
import { endsInStop, splitSentences } from './sentences.ts';
import { isLearned } from './termLists.ts';
import { goesOverAgain, opensChapter, subjectOf } from './topics.ts';

const OPENS_REST =
  /,| (?:that|which|who|where|when|whereby|by|to|of|in|for|between|used|based|aller|des|eine[rs]|de|du|des|del|qui|que|où|sur|dans|par|por|pour|para|donde|en|von|der|zu[mr]?) | d['’]/;
const FEWEST_WORDS = 4;
const MOST_WORDS_OF_TERM = 3;
const MOST_WORDS_OF_KIND = 4;
const OPENING_LENGTH = 20;

/** "A medida que …" and "Une fois que …" open no noun. */
const isOne = (meaning: string, language: Language) =>
  (language === ENGLISH ? /^an? /i : /^(?:eine?|une?|una?) (?!fois |vez )/i).test(meaning);
const ARTICLE = /^(?:the|our|l[ae]s?|el|los|die|der|das) |^l['’]/i;
/** "A number of people followed" */
const SOME =
  /^(?:a number of|an? (?:known |well-known )?fact|une? fait|un hecho|eine Tatsache|eine Reihe von|une série de|una serie de) /i;
/** Behind its article, a longer phrase than this has a verb of its own. */
const MOST_WORDS_BEHIND_ARTICLE = 10;

/** "Process by which …", "la cantidad de bienes que …": a kind of thing with what tells it from others, and no sentence. */
function opensWithKind(meaning: string, language: Language) {
  const told = meaning.slice(0, patternsOf(language).difference?.exec(meaning)?.index);
  const saysMore =
    language === ENGLISH
      ? !namesThing(meaning)
      : isSentence(meaning, language) || (ARTICLE.test(meaning) && wordsOf(told).length > MOST_WORDS_BEHIND_ARTICLE);
  const opening = (isOne(meaning, language) ? meaning.replace(/^\S+ /, '') : meaning.replace(ARTICLE, '')).split(
    OPENS_REST,
  );
  const words = wordsOf(opening[0] ?? '');
  const isKind = (word?: string) => word !== undefined && mayBeKindOfThing(word, language);
  return (
    !saysMore &&
    !SOME.test(meaning) &&
    opening.length > 1 &&
    words.length <= MOST_WORDS_OF_KIND &&
    // "Design a type system to …" is a task.
    !words.some((word) => language.smallWords.has(fold(word))) &&
    // "Processus cellulaire qui …"
    (isKind(words.at(-1)) || (language !== ENGLISH && language.capitals === 'names' && isKind(words.at(-2))))
  );
}

/** Below a learned term, also "a ridge of sand", or any other thing that is told from its like, but no sentence. */
const saysWhatItIs = (term: string, meaning: string, language: Language) =>
  isLearned(term, language) &&
  !differsInNumber(term, meaning) &&
  (isOne(meaning, language) || (!endsInStop(meaning) && patternsOf(language).difference?.test(meaning) === true)) &&
  saysWhatKind(meaning, language) &&
  clarityOf(meaning, language) > 0;

/** "Red de membranas que …": in Spanish, no sentence but such a meaning opens with a noun alone. */
const opensWithBareNoun = (meaning: string, language: Language) =>
  language.code === 'es' &&
  !ARTICLE.test(meaning) &&
  !/^(?:una?|cada|cualquier|tod[ao]s?|much[ao]s) |^\p{L}+mente /iu.test(meaning) &&
  ![patternsOf(language).leaning, patternsOf(language).incomplete].some((opening) => opening?.test(meaning)) &&
  tellsKind(meaning, language) &&
  saysWhatKind(meaning, language);

/** "Bezeichnet …", "Refers to …", "Cubren …": what is said of the heading, which stands for its subject. */
const SAYS_OF_IT = new RegExp(
  `^(?:${[
    'refers? to|means? (?!that )|describes?|denotes?|occurs? (?:when|if)|happens when|consists? of|used (?:to|for)',
    '(?:bezeichn|bedeut|beschreib|umfass|erfass|enthalt|enthält|ordn|betracht|erzeug|speicher|mess|miss|untersuch|steh|besteh|erlaub|ermöglich|verbind|verknüpf)e?(?:t|n)|regelt',
    '(?:désigne|décrit|représente|consiste|signifie|permet|regroupe|étudie|correspond|mesure|assure|favorise)(?:nt)?',
    '(?:se refiere|designa|describe|representa|consiste|significa|permite|estudia|mide|ocurre|indica|agrupa|asegura)n?',
  ].join('|')}) `,
  'i',
);
/** Whatever word the heading may be, these can only say what it means. */
const DESIGNATES = /^(?:refers? to|means?|denotes?|bezeichnet|désigne|signifie|se refiere a|designa|significa) /i;
const MOST_WORDS = 35;

/** "The junction between two cells" for a synapse, but not "Fast flow towards the sea" for an estuary */
const explainsName = (term: string, meaning: string, language: Language) =>
  language === ENGLISH &&
  isLearned(term, language) &&
  saysWhatKind(meaning, language) &&
  !/\d/.test(term) &&
  (isOne(meaning, language) ||
    ARTICLE.test(meaning) ||
    mayBeKindOfThing(wordsOf(meaning.split(OPENS_REST)[0] ?? '').at(-1) ?? '', language));

/** "Adjusting one's behaviour to that of a group" */
const NAMES_DEED = /^\p{L}{3,}ing (?:(?:an?|the|one|oneself) |\p{L}+['’]s )/iu;

/** "Trennung eines Gemischs" below "Destillation", "Auftragen von Zink" below "Verzinken": one deed explains the other. */
const GERMAN_DEED = /^\p{Lu}\p{L}{3,}(?:[^aeiou]en|ung|ion)$/u;
const OPENS_WITH_GERMAN_DEED =
  /^(?:\p{L}\p{Ll}+es? )?\p{Lu}\p{L}{3,}(?:[^aeiou]en|ung|ion) (?:der|des|eine[rs]|von|(?!(?:aber|oder|unter|hinter|über) )\p{Ll}{3,}er) /u;
const explainsDeed = (term: string, meaning: string, { capitals }: Language) =>
  capitals === 'nouns' && GERMAN_DEED.test(term) && OPENS_WITH_GERMAN_DEED.test(meaning);

/** "It is a …", "Ce sont des …", as the sentence below a heading may take it up. */
const TAKES_UP =
  /^(?:(?:it|this|they|these) (?:is|are)|(?:es|dies|das|sie|er) (?:ist|sind)|c['’]est|ce sont|il s['’]agit d(?:e |['’])|(?:es|son)) /i;

/** Whether somebody may ask what this heading means. */
const namesOne = (term: string, language: Language) =>
  contentWords(term, language.smallWords).length <= MOST_WORDS_OF_TERM &&
  /\p{L}{2}/u.test(term) &&
  !isDefinitionLabel(term) &&
  readsLikeTerm(term) &&
  namesSomething(term, language) &&
  !isFieldName(term) &&
  !/^\p{L}+ing (?:an?|the) /u.test(term) &&
  !goesOverAgain(term) &&
  !opensChapter(term) &&
  !patternsOf(language).vague?.test(language.capitals === 'nouns' ? term : term.toLowerCase()) &&
  (language !== ENGLISH || !(isAdjective(term) || hasVerb(term)));

/** "The volume of a cube grows with …", below "Volume of a cube", tells something of it. */
function namesItsTerm(meaning: string, term: string, { smallWords }: Language) {
  const words = new Set(contentWords(meaning, smallWords));
  return contentWords(term, smallWords).every((word) => words.has(word));
}

function meaningBelow(text: string, points: number, term: string, language: Language) {
  const [first = '', ...rest] = splitSentences(text);
  const told = withoutBold(first);
  const meaning = withoutLeadIn(told, term, language);
  const takesUp = TAKES_UP.test(told) && meaning !== told;
  const goesOn = rest.length > 0 && meaning !== told && !takesUp;
  if (
    goesOn ||
    !labelsNote({ term, meaning }, language) ||
    wordsOf(meaning).length < FEWEST_WORDS ||
    /[:;→?]|[=-]>|(?:\.{3}|…)$/.test(meaning) ||
    hasFormula(meaning.slice(0, OPENING_LENGTH)) ||
    // What is noted below a person's name is seldom who it was.
    (language === ENGLISH && !isOne(meaning, language) && peopleIn(term).length > 0) ||
    namesItsTerm(meaning, term, language) ||
    (language !== ENGLISH && isSentence(meaning, language) && !SAYS_OF_IT.test(meaning))
  )
    return undefined;
  const isTerm = language === ENGLISH || DESIGNATES.test(meaning) || isLearned(term, language);
  const difference = patternsOf(language).difference?.exec(meaning);
  // In "Rapid flow from short, steep rivers, leading to …", what follows tells no longer of the flow.
  const tellsApart = difference ? !meaning.slice(0, difference.index).includes(',') : false;
  const isMeaning =
    (isTerm && SAYS_OF_IT.test(meaning) && wordsOf(meaning).length <= MOST_WORDS) ||
    (isTerm && saysWhatItIs(term, meaning, language)) ||
    opensWithBareNoun(meaning, language) ||
    (points > 0 &&
      clarityOf(meaning, language) > 0 &&
      ((tellsApart && (ARTICLE.test(meaning) || saysWhatKind(meaning, language))) ||
        (points === 1 && explainsName(term, meaning, language)))) ||
    (language === ENGLISH && isLearned(term, language) && NAMES_DEED.test(meaning)) ||
    (isTerm && explainsDeed(term, meaning, language)) ||
    (saysWhatKind(meaning, language) &&
      (((isTerm || tellsApart) && opensWithKind(meaning, language)) ||
        (takesUp && tellsApart && !ARTICLE.test(meaning))));
  return isMeaning ? { meaning, rest } : undefined;
}

/** How many headings of a list must surely stand above their meanings to speak for the rest. */
const FEWEST_SURE = 3;

/** "Refusing to accept what is too hard to bear", below "Denial": no sentence, and long enough to tell what it is. */
function mayExplain(block: Block | undefined, title: string, language: Language): Entry | undefined {
  const [first = '', ...rest] = splitSentences(withoutBold(block?.text ?? ''));
  const term = subjectOf(title);
  const isPhrase =
    block?.kind === 'paragraph' &&
    !block.table &&
    wordsOf(first).length > FEWEST_WORDS &&
    !/[:;→?]|(?:\.{3}|…)$|^\p{L}+ed (?:by|in|on|as|with|to|for|from|at) |^(?:the |an? )?["“]/iu.test(first) &&
    !hasFormula(first.slice(0, OPENING_LENGTH)) &&
    !language.smallWords.has(fold(wordsOf(first.replace(ARTICLE, ''))[0] ?? '')) &&
    !isClause(first);
  return isPhrase && namesOne(term, language) ? { term, meaning: first, rest, isHeaded: true } : undefined;
}

/** In a glossary whose terms are headings, those that surely have their meaning below them speak for the others. */
function withThoseBeside(found: (Entry | undefined)[], blocks: Block[], language: Language) {
  if (language !== ENGLISH) return found;
  const all = [...found];
  const lists: number[][] = [[]];
  for (const [index, { kind, level = 0 }] of blocks.entries()) {
    if (kind !== 'heading') continue;
    const depth = blocks[lists.at(-1)?.[0] ?? -1]?.level ?? level;
    if (level === depth) lists.at(-1)?.push(index);
    else lists.push([index]);
  }
  for (const list of lists) {
    const told = list.map(
      (index) => found[index + 1] ?? mayExplain(blocks[index + 1], blocks[index]?.text ?? '', language),
    );
    const isGlossary = told.filter(Boolean).length * 2 >= list.length;
    const sure = list.filter((index) => found[index + 1]).length;
    if (isGlossary && sure >= FEWEST_SURE) for (const [place, index] of list.entries()) all[index + 1] = told[place];
  }
  return all;
}

/** For each block the entry that it makes with the heading above it, or with the term whose points it holds. */
export function headedMeanings(blocks: Block[], language: Language) {
  const found = blocks.map((block, index): Entry | undefined => {
    const above = blocks[index - 1];
    const isHeaded = above?.kind === 'heading' && block.kind !== 'heading' && !block.table;
    const isPoint = block.points !== undefined || block.isBelowTerm === true;
    if (!isHeaded && !isPoint) return undefined;
    const [told = '', ...others] = block.points ?? [block.text];
    const title = withoutBold(block.points ? (block.text.split(': ')[0] ?? '') : (above?.text ?? ''));
    const named = subjectOf(title.replace(/ ?:$/, ''));
    const hasArticle = language.capitals === 'names' && ARTICLE.test(named);
    const term = hasArticle ? capitalised(named.replace(ARTICLE, '')) : named;
    // "Elasticity – Price" is about a part of it.
    const isPart = !isPoint && / [-–—] /.test(title);
    // Below "Les effets", "L'énergie produit …" has more often a verb of its own.
    const goesOn = hasArticle && ARTICLE.test(told);
    const below =
      !isPart && !goesOn && namesOne(term, language)
        ? meaningBelow(told, isPoint ? others.length + 1 : 0, term, language)
        : undefined;
    return (
      below && {
        term: capitalised(isPoint ? title.replace(/ ?:$/, '') : term),
        meaning: capitalised(below.meaning),
        rest: [...below.rest, ...others],
        isHeaded: true,
      }
    );
  });
  return withThoseBeside(found, blocks, language);
}
