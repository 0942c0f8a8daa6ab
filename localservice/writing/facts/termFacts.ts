import type { Entry } from '../text/glossary.ts';
import { ENGLISH, type Language } from '../text/languages.ts';
import type { Outline, Sentence } from '../text/outline.ts';
import { asksQuestion } from '../text/sentences.ts';
import { capitalised, contentWords, wordsOf } from '../text/words.ts';
import { candidatesIn, EVIDENCE, isBorneOut, type Candidate } from './candidates.ts';
import { newsIn, repeatsTerm } from './claims.ts';
import { byWeight, distinctBy, inTextOrder, type Definition, type TermFact } from './fact.ts';
import { gapAt } from './gaps.ts';
import { gapWithLead, LEAD_COST, needsLead } from './leads.ts';
import { followUpOf, isRemark, pointsElsewhere } from './standalone.ts';
import { findUses, formKey, isListed, termKey, type Mention } from './terms.ts';

/** As it reads on its own: "Als langsamen Strom bezeichnet man …" names a "langsamer Strom". */
function spellingOf({ before, term }: Mention, { language, writesSmall }: Outline) {
  if (before === 'Als ') return term.replace(/^(\p{L}+e)n (?=\p{Lu})/u, '$1r ');
  // Its capital may only come from opening its sentence.
  const [, first = ''] = /^(\p{Lu}\p{Ll}+)(?:[ -]\p{Ll}+)*$/u.exec(term) ?? [];
  return language === ENGLISH && before === '' && first && writesSmall(first) ? term.toLowerCase() : term;
}

const DEFINITION_BONUS = 3;
/** A meaning of fewer words, such as "a farming term", takes the sentence that follows it along. */
const THIN_MEANING = 3;

function definitionOf({ mention, sentence, meaning }: Candidate, outline: Outline) {
  if (!meaning) return undefined;
  const followUp = newsIn(meaning, mention.term) < THIN_MEANING && followUpOf(sentence, outline);
  return followUp
    ? { meaning: { text: `${meaning}. ${followUp.text}` } }
    : { meaning: { text: meaning }, gap: gapAt(mention, outline.language) };
}

const ARTICLE_LENGTH = 'Eine '.length;
/** "During", "In the" */
const OPENS =
  /^(?!(?:The|An?|Der|Die|Das|Eine?|Les?|La|Une?|El|Los|Las|Una) $)\p{Lu}\p{Ll}{1,7}(?: (?:the|an?|de[rmn]|la|les?|el|los|las|une?|una?))? $/u;
const SAYS_IT_IS =
  /(?:(?<!\p{L})(?:is|are|was|ist|sind|war|est|sont|es|son) (?:(?:the|an?|der|die|das|eine?|la|les?|el|une?|una?) )?|, its )$/u;
/** ", in which", ", a layer of", " (the" */
const GOES_ON_ABOUT_IT =
  /^(?:,? \(|—|, (?:(?:in|by|from|through) which|which|where|or|an?|the|d(?:er|ie|as)|eine?|une?|qui|dont|où|una?|que|donde) )/;
/** "A dark line, or" */
const GIVES_OTHER_NAME = /, (?:or|oder|ou|o) (?:an? |eine? |une? |una? )?$/;

/** "The Compromise of 1850 brought relief" could be said of any. */
const FEWEST_CLUES_TO_NAME = 5;
/** The name that a text is about fits anywhere. */
const MOST_USES_OF_NAME = 10;

/** Whether a sentence turns on its term, or names what has one name only. Elsewhere the word in a gap is a guess. */
function leadsTo({ before, term, after }: Mention, { capitals, smallWords }: Language, uses: number) {
  const tellsEnough =
    uses <= MOST_USES_OF_NAME && contentWords(`${before} ${after}`, smallWords).length >= FEWEST_CLUES_TO_NAME;
  const isName = /\p{Ll}.* \p{Lu}/u.test(term) || (capitals === 'names' && before !== '' && /^\p{Lu}/u.test(term));
  return (
    (isName && tellsEnough) ||
    OPENS.test(before) ||
    GIVES_OTHER_NAME.test(before) ||
    GOES_ON_ABOUT_IT.test(after) ||
    (/^[.,]/.test(after) && SAYS_IT_IS.test(before))
  );
}

/** "The keeper of tame bees is called a …", while "The method is called …" asks for any. */
const CLUES_OF_NAME = 4;
/** "The rutting season is also called …" gives the other name. */
const CLUES_OF_OTHER_NAME = 2;
const IS_OTHER_NAME = /(?<!\p{L})(?:also|auch|aussi|également|también|anche|também) /u;

function factOf(candidate: Candidate, uses: number[], outline: Outline): TermFact | undefined {
  if (!isBorneOut(candidate, uses, outline)) return undefined;
  const { mention, sentence, evidence, isNamed } = candidate;
  const { language } = outline;
  const term = spellingOf(mention, outline);
  const weight = EVIDENCE[evidence] + Math.log1p(uses.length);

  const definition = definitionOf(candidate, outline);
  if (definition)
    return { kind: 'definition', term, sentence, weight: weight + DEFINITION_BONUS, isNamed, mention, ...definition };
  const gap = needsLead(mention, language)
    ? undefined
    : gapAt(
        mention,
        language,
        isNamed ? (IS_OTHER_NAME.test(mention.before) ? CLUES_OF_OTHER_NAME : CLUES_OF_NAME) : undefined,
      );
  if (!gap) {
    const led =
      isNamed || leadsTo(mention, language, uses.length) ? gapWithLead(mention, sentence, outline) : undefined;
    return (
      led && {
        kind: 'term',
        term,
        sentence,
        weight: weight - LEAD_COST,
        isNamed,
        ...led,
        isExplained: false,
        isCued: true,
      }
    );
  }
  // What a sentence says of its subject explains it. What is said about it in passing doesn't.
  const isExplained = gap.before.length <= ARTICLE_LENGTH;
  const isCued = isNamed || (!isListed(gap) && (isExplained || leadsTo(gap, language, uses.length)));
  return { kind: 'term', term, sentence, weight, isNamed, gap, isExplained, isCued };
}

/** Of "Net weight: The net weight of a load, i.e., its weight without the box", only the second half explains. */
function withoutRestating({ term, meaning }: Entry) {
  const [, restated = '', explained] = /^(.+?), (?:i\.e\.,?|that is,) (.+)/.exec(meaning) ?? [];
  return explained && repeatsTerm(restated, term) ? capitalised(explained) : meaning;
}

function glossaryFact(
  sentence: Sentence,
  usesOf: (term: string) => number[],
  language: Language,
): Definition | undefined {
  const { entry } = sentence;
  if (!entry || (asksQuestion(entry.term) && pointsElsewhere(entry.term)) || isRemark(entry, language))
    return undefined;
  const text = withoutRestating(entry);
  // "name: der Name" is vocabulary, and "Fee: The fee." is nothing.
  const fewestNews = wordsOf(text).length <= 2 ? 1 : 2;
  if (repeatsTerm(text, entry.term) && newsIn(text, entry.term) < fewestNews) return undefined;
  const weight = EVIDENCE.glossary + DEFINITION_BONUS + Math.log1p(usesOf(entry.term).length);
  return { kind: 'definition', term: entry.term, meaning: { text }, sentence, weight };
}

/** Of one sentence's facts, those that don't ask for what another of them has told. */
function withoutEchoes(facts: TermFact[]): TermFact[] {
  const definitions = distinctBy(
    facts.filter((fact) => fact.kind === 'definition'),
    ({ meaning }) => meaning.text,
  );
  const contains = (outer: Definition, inner: Definition) =>
    outer !== inner && outer.meaning.text.toLowerCase().includes(inner.meaning.text.toLowerCase());
  const narrowest = definitions.filter((outer) => !definitions.some((inner) => contains(outer, inner)));
  return definitions.length > 0 ? narrowest : facts.slice(0, 1);
}

/** What a text notes under its labels: worth reading, but too often no meaning to be asked for. */
export const notedFacts = ({ sentences, language }: Outline) =>
  sentences.flatMap((sentence) => (sentence.entry?.isBare ? (glossaryFact(sentence, () => [], language) ?? []) : []));

/** One fact for each term that the text defines or marks: the best that it offers. */
export function termFacts(outline: Outline): TermFact[] {
  const { sentences, language } = outline;
  const candidates = sentences.flatMap((sentence) => candidatesIn(sentence, outline));
  const listed = sentences.flatMap(({ entry }) => entry?.term ?? []);
  const usesOf = findUses([...listed, ...candidates.map(({ mention }) => mention.term)], sentences);

  // In a list of vocabulary, "hablo" and "habló" are two words.
  const entries = distinctBy(
    sentences.flatMap((sentence) => (sentence.entry?.isBare ? [] : (glossaryFact(sentence, usesOf, language) ?? []))),
    ({ term }) => term.toLowerCase(),
  );
  const inGlossary = new Set(entries.map(({ term }) => termKey(term)));
  const fromProse = candidates
    .flatMap((candidate) => factOf(candidate, usesOf(candidate.mention.term), outline) ?? [])
    .filter(({ term }) => !inGlossary.has(termKey(term)));
  const definitionsFirst = byWeight(fromProse).toSorted(
    (a, b) => Number(b.kind === 'definition') - Number(a.kind === 'definition'),
  );
  const oneEach = distinctBy(definitionsFirst, ({ term }) => formKey(term));
  const bySentence = Map.groupBy(oneEach, ({ sentence }) => sentence);
  return inTextOrder([...entries, ...Array.from(bySentence.values()).flatMap(withoutEchoes)]);
}
