import type { QuizOption } from '../../../src/contract/models/studyItems.ts';
import type { Digest } from '../facts/digest.ts';
import { distinctBy, inTextOrder, type Definition, type Detail, type Fact } from '../facts/fact.ts';
import { givesAway } from '../facts/gaps.ts';
import { peopleIn } from '../text/grammar.ts';
import type { Language } from '../text/languages.ts';
import { toMarkdown } from '../text/markup.ts';
import { asksQuestion } from '../text/sentences.ts';
import { capitalised, fold } from '../text/words.ts';
import { withGapLine, type Draft } from './draft.ts';
import { fitsGap, kindsOf } from './kinds.ts';
import { termQuestion } from './questions.ts';
import { nameKey, rivalsAmong, type Rivals } from './rivals.ts';

type Question = { question: string; options: QuizOption[] };
/** Others of any kind, and those of the right one's own. */
type Options = Pick<Rivals, 'wrong' | 'akin'>;
type Choice = { question: string; right: string; wrong: string[] };

const WRONG_OPTIONS = 3;
/** A choice of two is the toss of a coin. */
const FEWEST_WRONG = 2;
const FEW_QUESTIONS = 3;
/** Four longer meanings don't fit on a phone. */
const MAX_MEANING_OPTION = 130;

const isShortDefinition = (fact: Fact): fact is Definition =>
  fact.kind === 'definition' && fact.meaning.text.length <= MAX_MEANING_OPTION;

/** Beside a whole sentence, a single word is no temptation. */
const MOST_TIMES_LONGER = 3;
const areAlike = (a: string, b: string) =>
  Math.max(a.length, b.length) <= MOST_TIMES_LONGER * Math.max(10, Math.min(a.length, b.length));

/** A capital or a stop that only one of the meanings has would mark it. */
const plainMeaning = ({ meaning, sentence }: Definition) =>
  sentence.entry && !meaning.text.includes(' ')
    ? meaning.text
    : capitalised(meaning.text.replace(/(?<!\.\p{L}+)\.$/u, ''));

/** The term is given, and its meaning is one of the options. */
function choiceOfMeanings(fact: Fact, { wrong }: Options, language: Language): Choice | undefined {
  if (!isShortDefinition(fact) || givesAway(fact.meaning.text, fact.term, language)) return undefined;
  return {
    question: toMarkdown(termQuestion(fact, language)),
    right: plainMeaning(fact),
    wrong: wrong
      .filter(isShortDefinition)
      .filter(({ sentence }) => !sentence.entry?.field)
      .filter(({ meaning }) => !givesAway(meaning.text, fact.term, language))
      .filter(({ meaning }) => areAlike(meaning.text, fact.meaning.text))
      .map(plainMeaning),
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

/** Others of its kind that the text names anywhere. */
function kinOf({ term, kind, kin }: Detail, language: Language) {
  const others = kin.filter((other) => nameKey(other) !== nameKey(term));
  if (kind !== 'name' || peopleIn(term)[0] === term) return others;
  const kinds = kindsOf(term, undefined, language);
  return others.filter((other) => !kinds.isDisjointFrom(kindsOf(other, undefined, language)));
}

/** The meaning or the sentence is given, and the term is one of the options. */
function choiceOfTerms(fact: Fact, { akin }: Options, language: Language): Choice | undefined {
  const clue = fact.kind === 'definition' ? fact.meaning.text : `${fact.gap.before} ${fact.gap.after}`;
  if (givesAway(clue, fact.term, language)) return undefined;
  const wrong = [...('kin' in fact ? kinOf(fact, language) : []), ...akin.map(({ term }) => term)]
    .filter((term) => !givesAway(clue, term, language))
    .filter((term) => fact.kind === 'definition' || fitsGap(fact.gap, term, language));
  // Among a glossary's small terms, one with a capital would stand out.
  const isAllGlossary = [fact, ...akin].every(({ sentence }) => sentence.entry);
  const optionOf = (term: string) => (isAllGlossary ? term : capitalised(term));
  return {
    question: questionForTerm(fact, language),
    right: optionOf(fact.term),
    wrong: wrong.map(optionOf),
  };
}

/** One thing that the text tells of a subject is given, and the subjects are the options. */
function choiceOfSubjects(fact: Fact, { akin }: Options, language: Language): Choice | undefined {
  const { entry } = fact.sentence;
  if (!entry?.field || givesAway(entry.meaning, entry.field.subject, language)) return undefined;
  return {
    question: toMarkdown(`${entry.field.name}: ${entry.meaning}`),
    right: entry.field.subject,
    wrong: akin.flatMap(({ sentence }) => sentence.entry?.field?.subject ?? []),
  };
}

/** The material's own question, with answers about as long as its own to choose from. */
function choiceOfAnswers(fact: Fact, rivals: Options, language: Language): Choice | undefined {
  const choice = choiceOfMeanings(fact, rivals, language);
  const misfit = (answer: string) => Math.abs(answer.length - (choice?.right.length ?? 0));
  return choice && { ...choice, wrong: choice.wrong.toSorted((a, b) => misfit(a) - misfit(b)) };
}

function choicesFor(fact: Fact, rivals: Options, language: Language) {
  if (fact.sentence.entry?.field) return [choiceOfSubjects(fact, rivals, language)];
  if (asksQuestion(fact.term)) return [choiceOfAnswers(fact, rivals, language)];
  return [choiceOfTerms(fact, rivals, language), choiceOfMeanings(fact, rivals, language)];
}

/** Steps through the places in an order that doesn't repeat with every fourth question. */
const placeOfRight = (index: number, options: number) => (index + Math.floor(index / 3) + 1) % options;

/** "President Obama" says no more than "Obama" before it. */
const withoutRepeats = (options: string[]) =>
  distinctBy(options, fold).filter((option, index, all) => {
    const words = ` ${fold(option)} `;
    return !all
      .slice(0, index)
      .some((other) => words.includes(` ${fold(other)} `) || ` ${fold(other)} `.includes(words));
  });

function questionOf(fact: Fact, index: number, rivals: Options, language: Language) {
  const choices = choicesFor(fact, rivals, language)
    .filter((choice) => choice !== undefined)
    .map((choice) => ({ ...choice, wrong: withoutRepeats(choice.wrong).slice(0, WRONG_OPTIONS) }));
  // Now the term is asked for, now its meaning, unless one of them has more to choose from.
  const [choice] = (index % 2 ? choices : choices.reverse()).sort((a, b) => b.wrong.length - a.wrong.length);
  if (!choice || choice.wrong.length < FEWEST_WRONG) return undefined;
  const options = choice.wrong
    .map((text) => ({ text: toMarkdown(text), isCorrect: false }))
    .toSpliced(placeOfRight(index, choice.wrong.length + 1), 0, { text: toMarkdown(choice.right), isCorrect: true });
  return { fields: { question: choice.question, options }, sentence: fact.sentence, weight: fact.weight };
}

export function quiz({ facts, spareFacts, language }: Digest): Draft<Question>[] {
  const rivalsOf = rivalsAmong(inTextOrder([...facts, ...spareFacts]), language);
  const askFor = (some: Fact[], mayMixKinds: (fact: Fact) => boolean) =>
    some.flatMap((fact, index) => {
      const { wrong, alike, akin } = rivalsOf(fact);
      // A detail may be anything, and nobody knows whether it is wrong beside a term.
      const isFair = (rival: Fact) => 'kin' in fact || !('kin' in rival);
      const question = questionOf(fact, index, { wrong, akin: akin.filter(isFair) }, language);
      if (question || !mayMixKinds(fact)) return question ?? [];
      return questionOf(fact, index, { wrong, akin: alike.filter(isFair) }, language) ?? [];
    });

  // Whoever pastes a list of terms means all of them.
  const isListed = ({ sentence }: Fact) => !!sentence.entry;
  // Another noun may fit a gap as well as the right one, so such a gap is only asked where there is nothing else.
  const sure = askFor(
    facts.filter(({ kind }) => kind !== 'noun'),
    isListed,
  );
  if (sure.length >= FEW_QUESTIONS) return sure;

  // A text that explains several terms is worth a quiz, even if they are of many kinds.
  const terms = facts.filter(({ kind }) => kind === 'definition' || kind === 'term');
  const mixed = terms.length > FEW_QUESTIONS ? askFor(terms, () => true) : [];
  const [best = []] = [sure, mixed, askFor(facts, isListed)].toSorted((a, b) => b.length - a.length);
  // Whoever chose a quiz for a short text isn't left without one.
  if (best.length > 0) return best;
  return facts.flatMap((fact, index) => {
    const { wrong } = rivalsOf(fact);
    return questionOf(fact, index, { wrong, akin: wrong }, language) ?? [];
  });
}
