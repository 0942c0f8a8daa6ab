import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { nounsIn } from '../../language/tagger.ts';
import { capitalised, contentWords } from '../../language/words.ts';
// What of a fact may be asked, and what else of the text may stand beside the answer.
import type { Definition, Detail, Fact } from '../facts/fact.ts';
import { givesAway } from '../facts/gaps.ts';
import type { Mention } from '../facts/terms.ts';
import { toMarkdown } from '../text/markup.ts';
import { patternsOf } from '../text/patterns.ts';
import { asksQuestion } from '../text/sentences.ts';
import { withGapLine } from './draft.ts';
import { fitsGap, fitsMeaning } from './gender.ts';
import { gistOf, shortName, withoutSign } from './gist.ts';
import { namesSeveral, tellsOfSeveral } from './number.ts';
import { termQuestion } from './questions.ts';
import type { Option, Rivals } from './rivals.ts';

export type Choice = {
  question: string;
  offersMeanings?: boolean;
  /** What the question tells of the right option. */
  clue: string;
  right: string;
  wrong: Option[];
};

export const WRONG_OPTIONS = 3;
/** Four longer meanings don't fit on a phone. */
const MAX_MEANING_OPTION = 200;

/** A capital or a stop that only one of the meanings has would mark it. */
function plainMeaning({ term, meaning, sentence }: Definition) {
  const told = withoutSign(meaning.text, term);
  return sentence.entry && !told.includes(' ') ? told : capitalised(gistOf(told).replace(/(?<!\.\p{L}+)\.$/u, ''));
}

const isShortDefinition = (fact: Fact): fact is Definition =>
  fact.kind === 'definition' && plainMeaning(fact).length <= MAX_MEANING_OPTION;

/** "Gills: organs that …" can't be taken for "Lung". */
const isPluralOutright = ({ term, meaning }: Definition, language: Language) =>
  namesSeveral(term, language) && tellsOfSeveral(meaning.text, language);

/** The term is given, and its meaning is one of the options. */
function choiceOfMeanings(fact: Fact, { meanings }: Rivals, language: Language): Choice | undefined {
  if (!isShortDefinition(fact) || givesAway(plainMeaning(fact), fact.term, language)) return undefined;
  const isPlural = isPluralOutright(fact, language);
  const isDated = ({ sentence }: Definition) => sentence.entry?.isDated === true;
  const isFitting = (other: Definition) =>
    !other.sentence.entry?.field &&
    isDated(other) === isDated(fact) &&
    !other.isDeed === !fact.isDeed &&
    !givesAway(plainMeaning(other), fact.term, language);
  return {
    question: toMarkdown(termQuestion({ ...fact, term: shortName(fact.term) }, language)),
    offersMeanings: !isDated(fact),
    clue: fact.term,
    right: plainMeaning(fact),
    wrong: meanings.flatMap(({ fact: other, temptation }) =>
      isShortDefinition(other) && isFitting(other)
        ? { text: plainMeaning(other), temptation, isOtherNumber: isPlural && !namesSeveral(other.term, language) }
        : [],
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

const whichTerm = (meaning: string, language: Language) =>
  [patternsOf(language).askWhich ?? [], toMarkdown(meaning)].flat().join('\n\n');
const gapQuestion = (gap: Mention, language: Language) =>
  withGapLine({ ...gap, before: withOpenArticle(gap.before, language) });

/** "They are called _____" leaves no single thing to choose. */
const haveOneNumber = (a: string, b: string, language: Language) =>
  namesSeveral(a, language) === namesSeveral(b, language);
/** "Diseases that …" hardly leave one. */
const OTHER_NUMBER = 1.5;

const OF = / (?:of|de|du|des|del|von) | d['’]/u;

/**
 * Whether the question speaks of the thing by which the option differs from the right one: the transport of soil particles
 * is "soil erosion" no less than "sheet erosion".
 */
function isToldOf(clue: string, option: string, right: string, language: Language) {
  const wordsIn = (text: string) => new Set(contentWords(text, language.smallWords));
  const own = wordsIn(right);
  const others = wordsIn(option);
  const differing = others.difference(own);
  const isThing = (word: string) => (language === ENGLISH && nounsIn(word).length > 0) || OF.test(option);
  return (
    differing.size > 0 &&
    differing.size < others.size &&
    differing.isSubsetOf(wordsIn(clue)) &&
    [...differing].every(isThing)
  );
}

/** "Social Power", as headings are written */
const isTitle = (term: string, { smallWords }: Language) =>
  / /.test(term) && term.split(' ').every((word) => /^\p{Lu}/u.test(word) || smallWords.has(word));

/** Writes the others with the capitals of the right one, by which it would stand out. */
function capitalsOf(right: string, isGlossary: boolean, language: Language) {
  const { capitals } = language;
  // Among a glossary's small terms, one with a capital would stand out.
  if (isGlossary && (capitals === 'nouns' || !/^\p{Lu}/u.test(right))) return (term: string) => term;
  if (capitals !== 'names' || !isTitle(right, language)) return capitalised;
  return (term: string) => term.replace(/(?<= )\p{Ll}{4,}/gu, capitalised).replace(/^./u, capitalised);
}

/** The meaning or the sentence is given, and the term is one of the options. */
function choiceOfTerms(fact: Fact, { terms, isGlossary }: Rivals, language: Language): Choice | undefined {
  const isDefinition = fact.kind === 'definition';
  const clue = isDefinition
    ? gistOf(withoutSign(fact.meaning.text, fact.term))
    : `${fact.gap.before} ${fact.gap.after}`;
  if (givesAway(clue, fact.term, language)) return undefined;
  // Who "agreed with Marx" isn't Karl Marx.
  const isNamed = (term: string) => / \p{Lu}/u.test(term) && clue.includes(term.slice(term.lastIndexOf(' ')));
  const isPossible = ({ text }: Option) =>
    !givesAway(clue, text, language) &&
    !isToldOf(clue, text, fact.term, language) &&
    !isNamed(text) &&
    (isDefinition
      ? fitsMeaning(clue, text, language)
      : fitsGap(fact.gap, text, language) && haveOneNumber(fact.term, text, language));
  const withCapitals = capitalsOf(fact.term, isGlossary, language);
  const shown = (term: string) => withCapitals(shortName(term));
  const isPlural = isDefinition && isPluralOutright(fact, language);
  return {
    question: isDefinition ? whichTerm(clue, language) : gapQuestion(fact.gap, language),
    clue,
    right: shown(fact.term),
    wrong: terms.filter(isPossible).map(({ text, temptation }) => {
      const isOther = !haveOneNumber(fact.term, text, language);
      return {
        text: shown(text),
        temptation: temptation - (isOther ? OTHER_NUMBER : 0),
        isOtherNumber: isOther && isPlural,
      };
    }),
  };
}

const YEAR_IN = /(?<!\d)[12]\d{3}(?!\d)/;
/** "May 1936" and "spring 1936" */
const isOfSameYear = (one: string, other: string) => {
  const [year] = YEAR_IN.exec(one) ?? [];
  return year !== undefined && other.includes(year);
};

/** One thing that the text tells of a subject is given, and the subjects are the options. */
function choiceOfSubjects(fact: Fact, { subjects }: Rivals, language: Language): Choice | undefined {
  const { entry } = fact.sentence;
  if (!entry?.field || givesAway(entry.meaning, entry.field.subject, language)) return undefined;
  return {
    question: toMarkdown(`${entry.field.name}: ${entry.meaning}`),
    clue: entry.meaning,
    right: entry.field.subject,
    wrong: subjects
      .filter((text) => !isOfSameYear(text, entry.field!.subject))
      .map((text) => ({ text, temptation: 1 })),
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
    right: fact.term,
    wrong: years.filter((each) => each !== year).map((each) => ({ text: String(each), temptation: 1 })),
  };
}

/** The ways to ask for a fact. */
export function choicesFor(fact: Fact, index: number, rivals: Rivals, language: Language): Choice[] {
  const choices = fact.sentence.entry?.field
    ? [choiceOfSubjects(fact, rivals, language)]
    : asksQuestion(fact.term) || fact.sentence.entry?.isDated
      ? [choiceOfMeanings(fact, rivals, language)]
      : fact.kind === 'year'
        ? [choiceOfYears(fact, index, language)]
        : [choiceOfTerms(fact, rivals, language), choiceOfMeanings(fact, rivals, language)];
  return choices.filter((choice) => choice !== undefined);
}
