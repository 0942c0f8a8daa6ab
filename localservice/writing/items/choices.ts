// What of a fact may be asked, and what else of the text may stand beside the answer.
import type { Definition, Detail, Fact } from '../facts/fact.ts';
import { givesAway } from '../facts/gaps.ts';
import { bareTerm, type Mention } from '../facts/terms.ts';
import type { Language } from '../text/languages.ts';
import { toMarkdown } from '../text/markup.ts';
import { asksQuestion } from '../text/sentences.ts';
import { capitalised } from '../text/words.ts';
import { withGapLine } from './draft.ts';
import { withoutWord } from './echoes.ts';
import { gistOf } from './gist.ts';
import { fitsGap, headWordOf } from './kinds.ts';
import { termQuestion } from './questions.ts';
import type { Rival, Rivals } from './rivals.ts';

export type Option = { text: string; isAkin: boolean };
export type Choice = {
  question: string;
  /** What the question tells of the right option. With `isTold`, only others that repeat it hide that one. */
  clue: string;
  isTold: boolean;
  /** Whether the question says what sort of thing the right option is. */
  tellsKind: boolean;
  /** Whether words are left out of the question, which makes it harder to read. */
  hasHoles?: boolean;
  right: string;
  wrong: Option[];
};

export const WRONG_OPTIONS = 3;
/** Four longer meanings don't fit on a phone. */
const MAX_MEANING_OPTION = 200;

/** A capital or a stop that only one of the meanings has would mark it. */
const plainMeaning = ({ meaning, sentence }: Definition) =>
  sentence.entry && !meaning.text.includes(' ')
    ? meaning.text
    : capitalised(gistOf(meaning.text).replace(/(?<!\.\p{L}+)\.$/u, ''));

/** "See social surplus" */
const POINTS_ELSEWHERE = /^(?:see|siehe|voir|v[ée]ase|ver) (?:also |auch |aussi |también )?\p{L}/iu;

const isShortDefinition = (fact: Fact): fact is Definition =>
  fact.kind === 'definition' &&
  plainMeaning(fact).length <= MAX_MEANING_OPTION &&
  !POINTS_ELSEWHERE.test(fact.meaning.text);

/** The term is given, and its meaning is one of the options. */
function choiceOfMeanings(fact: Fact, { meanings, isName }: Rivals, language: Language): Choice | undefined {
  if (!isShortDefinition(fact)) return undefined;
  return {
    question: toMarkdown(termQuestion(fact, language)),
    clue: fact.term,
    isTold: givesAway(plainMeaning(fact), fact.term, language),
    tellsKind: isName,
    right: plainMeaning(fact),
    wrong: meanings.flatMap(({ fact: other, isAkin }) =>
      isShortDefinition(other) && !other.sentence.entry?.field ? { text: plainMeaning(other), isAkin } : [],
    ),
  };
}

/** What stands before a gap in place of an article that fits only some of the options. */
const OPEN_ARTICLES: Record<string, Record<string, string>> = {
  en: { a: 'a(n)', an: 'a(n)' },
  fr: { le: 'le/la', la: 'le/la', un: 'un(e)', une: 'un(e)', du: 'du/de la' },
  es: { el: 'el/la', la: 'el/la', los: 'los/las', las: 'los/las', un: 'un(a)', una: 'un(a)' },
};

function withOpenArticle(before: string, { code = '' }: Language) {
  const article = /(?<!\p{L}|(?:de|à|a) )\p{L}+(?= $)/u.exec(before)?.[0] ?? '';
  const open = OPEN_ARTICLES[code]?.[article.toLowerCase()];
  return open
    ? `${before.slice(0, -article.length - 1)}${/^\p{Lu}/u.test(article) ? capitalised(open) : open} `
    : before;
}

const whichTerm = (meaning: string, { askWhich }: Language) =>
  [askWhich ?? [], toMarkdown(meaning)].flat().join('\n\n');
const gapQuestion = (gap: Mention, language: Language) =>
  withGapLine({ ...gap, before: withOpenArticle(gap.before, language) });

/** The meaning or the sentence is given, and the term is one of the options. */
function choiceOfTerms(fact: Fact, terms: Rival[], language: Language, clue: string, question: string): Choice {
  // Who "agreed with Marx" isn't Karl Marx.
  const isNamed = (term: string) => / \p{Lu}/u.test(term) && clue.includes(term.slice(term.lastIndexOf(' ')));
  const wrong = terms
    .filter(({ fact: { term } }) => !givesAway(clue, term, language) && !isNamed(term))
    .filter(({ fact: { term } }) => fact.kind === 'definition' || fitsGap(fact.gap, term, language));
  // Among a glossary's small terms, one with a capital would stand out.
  const isAllGlossary = [fact, ...terms.map((rival) => rival.fact)].every(({ sentence }) => sentence.entry);
  const optionOf = (term: string) => (isAllGlossary ? term : capitalised(term));
  return {
    question,
    clue,
    isTold: givesAway(clue, fact.term, language),
    tellsKind: true,
    right: optionOf(fact.term),
    wrong: wrong.map(({ fact: { term }, isAkin }) => ({ text: optionOf(term), isAkin })),
  };
}

function choicesOfTerms(fact: Fact, terms: Rival[], language: Language): Choice[] {
  if (fact.kind !== 'definition') {
    const { before, after } = fact.gap;
    return [choiceOfTerms(fact, terms, language, `${before} ${after}`, gapQuestion(fact.gap, language))];
  }
  const ask = (clue: string) => choiceOfTerms(fact, terms, language, clue, whichTerm(clue, language));
  // What tells a "minority leader" from a majority leader has to stay.
  const bare = withoutWord(gistOf(fact.meaning.text), headWordOf(bareTerm(fact.term), language), language);
  return [ask(fact.meaning.text), bare ? { ...ask(bare), hasHoles: true } : []].flat();
}

/** One thing that the text tells of a subject is given, and the subjects are the options. */
function choiceOfSubjects(fact: Fact, others: Rival[], language: Language): Choice | undefined {
  const { entry } = fact.sentence;
  if (!entry?.field || givesAway(entry.meaning, entry.field.subject, language)) return undefined;
  return {
    question: toMarkdown(`${entry.field.name}: ${entry.meaning}`),
    clue: entry.meaning,
    isTold: false,
    tellsKind: true,
    right: entry.field.subject,
    wrong: others.flatMap(({ fact: { sentence } }) =>
      sentence.entry?.field ? { text: sentence.entry.field.subject, isAkin: true } : [],
    ),
  };
}

const YEAR = /^(?:1\d|20)\d\d$/;
const LATEST_YEAR = 2020;

/** The sentence is given without its year, and others near it are the wrong options. */
function choiceOfYears(fact: Detail, index: number, language: Language): Choice | undefined {
  if (!YEAR.test(fact.term)) return undefined;
  const year = Number(fact.term);
  const step = year > 1900 ? 3 : year > 1700 ? 7 : 20;
  const earlier = year + WRONG_OPTIONS * step > LATEST_YEAR ? WRONG_OPTIONS : index % (WRONG_OPTIONS + 1);
  const years = Array.from({ length: WRONG_OPTIONS + 1 }, (_, place) => year + (place - earlier) * step);
  return {
    question: gapQuestion(fact.gap, language),
    clue: '',
    isTold: false,
    tellsKind: true,
    right: fact.term,
    wrong: years.filter((each) => each !== year).map((each) => ({ text: String(each), isAkin: true })),
  };
}

/** The ways to ask for a fact. */
export function choicesFor(fact: Fact, index: number, rivals: Rivals, language: Language): Choice[] {
  if (fact.sentence.entry?.field) return [choiceOfSubjects(fact, rivals.terms, language) ?? []].flat();
  const ofMeanings = [choiceOfMeanings(fact, rivals, language) ?? []].flat();
  if (asksQuestion(fact.term)) return ofMeanings;
  if (fact.kind === 'year') return [choiceOfYears(fact, index, language) ?? []].flat();
  const [ofTerms, ...others] = choicesOfTerms(fact, rivals.terms, language);
  // Now the term is asked for, now its meaning.
  return [index % 2 ? [ofTerms ?? [], ofMeanings] : [ofMeanings, ofTerms ?? []], others].flat(2);
}
