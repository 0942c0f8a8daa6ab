import type { QuizOption } from '../../../src/contract/models/studyItems.ts';
import type { Digest } from '../facts/digest.ts';
import { distinctBy, inTextOrder, type Definition, type Detail, type Fact } from '../facts/fact.ts';
import { givesAway } from '../facts/gaps.ts';
import { nounsIn } from '../text/grammar.ts';
import { ENGLISH, type Language } from '../text/languages.ts';
import { toMarkdown } from '../text/markup.ts';
import { asksQuestion } from '../text/sentences.ts';
import { capitalised, fold } from '../text/words.ts';
import { askedFacts } from './asked.ts';
import { withGapLine, type Draft } from './draft.ts';
import { echoesIn } from './echoes.ts';
import { fitsGap } from './kinds.ts';
import { termQuestion } from './questions.ts';
import { rivalsAmong, type Rival, type Rivals } from './rivals.ts';

type Question = { question: string; options: QuizOption[] };
/** `isTempting`: repeats as much of the question as the right one does. */
type Option = { text: string; isAkin: boolean; isTempting?: boolean };
/** `clue` is what the question tells of the right option. */
type Choice = { question: string; clue: string; right: string; wrong: Option[] };

const WRONG_OPTIONS = 3;
/** A choice of two is the toss of a coin. */
const FEWEST_WRONG = 2;
/** Four longer meanings don't fit on a phone. */
const MAX_MEANING_OPTION = 130;

const isShortDefinition = (fact: Fact): fact is Definition =>
  fact.kind === 'definition' && fact.meaning.text.length <= MAX_MEANING_OPTION;

/** A capital or a stop that only one of the meanings has would mark it. */
const plainMeaning = ({ meaning, sentence }: Definition) =>
  sentence.entry && !meaning.text.includes(' ')
    ? meaning.text
    : capitalised(meaning.text.replace(/(?<!\.\p{L}+)\.$/u, ''));

/** The term is given, and its meaning is one of the options. */
function choiceOfMeanings(fact: Fact, meanings: Rival[], language: Language): Choice | undefined {
  if (!isShortDefinition(fact) || givesAway(fact.meaning.text, fact.term, language)) return undefined;
  return {
    question: toMarkdown(termQuestion(fact, language)),
    clue: fact.term,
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

function questionForTerm(fact: Fact, language: Language) {
  if (fact.kind === 'definition') return [language.askWhich ?? [], toMarkdown(fact.meaning.text)].flat().join('\n\n');
  return withGapLine({ ...fact.gap, before: withOpenArticle(fact.gap.before, language) });
}

/** The meaning or the sentence is given, and the term is one of the options. */
function choiceOfTerms(fact: Fact, terms: Rival[], language: Language): Choice | undefined {
  const clue = fact.kind === 'definition' ? fact.meaning.text : `${fact.gap.before} ${fact.gap.after}`;
  if (givesAway(clue, fact.term, language)) return undefined;
  const wrong = terms
    .filter(({ fact: { term } }) => !givesAway(clue, term, language))
    .filter(({ fact: { term } }) => fact.kind === 'definition' || fitsGap(fact.gap, term, language));
  // Among a glossary's small terms, one with a capital would stand out.
  const isAllGlossary = [fact, ...terms.map((rival) => rival.fact)].every(({ sentence }) => sentence.entry);
  const optionOf = (term: string) => (isAllGlossary ? term : capitalised(term));
  return {
    question: questionForTerm(fact, language),
    clue,
    right: optionOf(fact.term),
    wrong: wrong.map(({ fact: { term }, isAkin }) => ({ text: optionOf(term), isAkin })),
  };
}

/** One thing that the text tells of a subject is given, and the subjects are the options. */
function choiceOfSubjects(fact: Fact, others: Rival[], language: Language): Choice | undefined {
  const { entry } = fact.sentence;
  if (!entry?.field || givesAway(entry.meaning, entry.field.subject, language)) return undefined;
  return {
    question: toMarkdown(`${entry.field.name}: ${entry.meaning}`),
    clue: entry.meaning,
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
    question: questionForTerm(fact, language),
    clue: '',
    right: fact.term,
    wrong: years.filter((each) => each !== year).map((each) => ({ text: String(each), isAkin: true })),
  };
}

function choicesFor(fact: Fact, index: number, { terms, meanings }: Rivals, language: Language) {
  if (fact.sentence.entry?.field) return [choiceOfSubjects(fact, terms, language)];
  if (asksQuestion(fact.term)) return [choiceOfMeanings(fact, meanings, language)];
  if (fact.kind === 'year') return [choiceOfYears(fact, index, language)];
  return [choiceOfTerms(fact, terms, language), choiceOfMeanings(fact, meanings, language)];
}

/** Steps through the places in an order that doesn't repeat with every fourth question. */
const placeOfRight = (index: number, options: number) => (index + Math.floor(index / 3) + 1) % options;

/** "President Obama" says no more than "Obama" before it. */
const withoutRepeats = (options: Option[]) =>
  distinctBy(options, ({ text }) => fold(text)).filter(({ text }, index, all) => {
    const words = ` ${fold(text)} `;
    return !all
      .slice(0, index)
      .some((other) => words.includes(` ${fold(other.text)} `) || ` ${fold(other.text)} `.includes(words));
  });

/** Among others of another length, the right option stands out. One like it hides it. */
const MOST_TIMES_LONGER = 1.7;
const UTMOST_TIMES_LONGER = 3;
const SHORT_OPTION = 20;

function ratioOf(one: string, other: string) {
  const [a, b] = [one, other].map(({ length }) => Math.max(SHORT_OPTION, length)) as [number, number];
  return Math.max(a, b) / Math.min(a, b);
}

/** The choice with the wrong options among which the right one doesn't stand out. */
function withFairOptions({ wrong, ...choice }: Choice, language: Language): Choice {
  const { clue, right } = choice;
  const possible = withoutRepeats(wrong.filter(({ text }) => ratioOf(right, text) <= UTMOST_TIMES_LONGER));
  const isOfLength = ({ text }: Option) => ratioOf(right, text) <= MOST_TIMES_LONGER;
  // What the question says may stand in several of the options, but not in the right one alone.
  const echoes = echoesIn(clue, language);
  const told = echoes(right);
  const rated = possible.map((option) => {
    const isTempting = told.isSubsetOf(echoes(option.text));
    return { ...option, isTempting, isAkin: option.isAkin && isTempting };
  });
  if (!rated.some(isOfLength) || !rated.some(({ isTempting }) => isTempting)) return { ...choice, wrong: [] };

  const worthOf = (option: Option) =>
    4 * Number(option.isAkin) + 2 * Number(option.isTempting) + Number(isOfLength(option));
  const best = rated.toSorted((a, b) => worthOf(b) - worthOf(a));
  const akin = best.filter(({ isAkin }) => isAkin);
  // Two that may be right are worth more than three of which one is a filler.
  return { ...choice, wrong: (akin.length < FEWEST_WRONG ? best : akin).slice(0, WRONG_OPTIONS) };
}

const countAkin = ({ wrong }: Choice) => wrong.filter(({ isAkin }) => isAkin).length;

/** Two others that nobody rules out, or three meanings of any kind: among those, one still has to know the term. */
const isFair = (choice: Choice, fact: Fact, { isName }: Rivals) =>
  countAkin(choice) >= FEWEST_WRONG || (choice.clue === fact.term && !isName && choice.wrong.length === WRONG_OPTIONS);

function choiceFor(fact: Fact, index: number, rivals: Rivals, language: Language, mayMixTerms: boolean) {
  const choices = choicesFor(fact, index, rivals, language)
    .flatMap((choice) => (choice ? withFairOptions(choice, language) : []))
    .filter((choice) => choice.wrong.length >= FEWEST_WRONG && (mayMixTerms || isFair(choice, fact, rivals)));
  // Now the term is asked for, now its meaning, unless one of them has more to choose from.
  const [choice] = (index % 2 ? choices : choices.reverse()).sort((a, b) => countAkin(b) - countAkin(a));
  return choice ? { fact, choice } : [];
}

function questionFrom({ fact, choice }: { fact: Fact; choice: Choice }, index: number): Draft<Question> {
  const mixed = choice.wrong
    .map(({ text }) => ({ text: toMarkdown(text), isCorrect: false }))
    .toSpliced(placeOfRight(index, choice.wrong.length + 1), 0, { text: toMarkdown(choice.right), isCorrect: true });
  const options = fact.kind === 'year' ? mixed.toSorted((a, b) => Number(a.text) - Number(b.text)) : mixed;
  return { fields: { question: choice.question, options }, sentence: fact.sentence, weight: fact.weight };
}

/** A text that tells so much is worth a quiz, even if its terms are of many kinds. */
const MANY_FACTS = 8;
const FEW_QUESTIONS = 5;

export function quiz(digest: Digest): Draft<Question>[] {
  const { spareFacts, language } = digest;
  const facts = askedFacts(digest);
  const spare = spareFacts.filter(({ term }) => language !== ENGLISH || nounsIn(term).length > 0);
  const known = inTextOrder([...facts, ...spare]);
  const ask = (mayMixTerms: boolean, mayBeAnything = false) => {
    const rivalsOf = rivalsAmong(known, language, mayBeAnything);
    return facts.flatMap((fact, index) => choiceFor(fact, index, rivalsOf(fact), language, mayMixTerms));
  };
  // Whoever pastes a list of terms means all of them.
  const isList = facts.every(({ sentence }) => sentence.entry);
  const questions = ask(isList);
  const isPoor = digest.facts.length >= MANY_FACTS && questions.length < FEW_QUESTIONS;
  const fair = isPoor ? ask(true) : questions;
  // An easy quiz is better than none.
  return (fair.length > 0 ? fair : ask(true, true)).map(questionFrom);
}
