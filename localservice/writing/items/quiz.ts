import type { QuizOption } from '../../../src/contract/models/studyItems.ts';
import type { Digest } from '../facts/digest.ts';
import { distinctBy, inTextOrder, type Definition, type Fact } from '../facts/fact.ts';
import { givesAway } from '../facts/gaps.ts';
import { termKey } from '../facts/terms.ts';
import { ENGLISH, type Language } from '../text/languages.ts';
import { toMarkdown } from '../text/markup.ts';
import { fold } from '../text/words.ts';
import { withGapLine, type Draft } from './draft.ts';
import { shownTerm } from './flashcards.ts';
import { termQuestion } from './questions.ts';

type Question = { question: string; options: QuizOption[] };

const WRONG_OPTIONS = 3;
/** Wrong options come from this many facts before and after: near enough to be tempting, and no search of the whole text. */
const NEIGHBOURS = 25;

const sortOf = ({ kind }: Fact) => (kind === 'year' || kind === 'name' ? kind : 'term');
const isPlural = ({ term }: Fact) => /[^sui]s$/.test(term);
const isProper = ({ term }: Fact) => /.\p{Lu}/u.test(term);

/** How easily `other` is taken for `fact`. */
function likeness(fact: Fact, other: Fact) {
  const words = termKey(fact.term).split(' ');
  const otherWords = termKey(other.term).split(' ');
  const alike = [
    fact.sentence.heading === other.sentence.heading,
    isPlural(fact) === isPlural(other),
    isProper(fact) === isProper(other),
    words.length === otherWords.length,
    words.at(-1) === otherWords.at(-1),
  ];
  return alike.filter(Boolean).length + 1 / (1 + Math.abs(fact.sentence.position - other.sentence.position));
}

/** "Blackbody" is no wrong answer where "perfect blackbody" is the right one. */
function mayBeRightToo(fact: Fact, other: Fact) {
  const [key, otherKey] = [` ${termKey(fact.term)} `, ` ${termKey(other.term)} `];
  const meansTheSame =
    fact.kind === 'definition' && other.kind === 'definition' && fold(fact.meaning.text) === fold(other.meaning.text);
  return key.includes(otherKey) || otherKey.includes(key) || meansTheSame;
}

function rivalsOf(fact: Fact, index: number, facts: Fact[]) {
  const near = facts.slice(Math.max(0, index - NEIGHBOURS), index + NEIGHBOURS);
  return near
    .filter((other) => other !== fact && sortOf(other) === sortOf(fact) && !mayBeRightToo(fact, other))
    .map((other) => ({ other, likeness: likeness(fact, other) }))
    .sort((a, b) => b.likeness - a.likeness)
    .map(({ other }) => other);
}

type Choice = { question: string; right: string; wrong: string[] };

/** The term is given, and its meaning is one of the options. */
function choiceOfMeanings(fact: Definition, rivals: Fact[], language: Language): Choice | undefined {
  const { meaning, term } = fact;
  if (givesAway(meaning.text, term, language)) return undefined;
  const wrong = rivals.flatMap((other) =>
    other.kind === 'definition' && other.meaning.kind === meaning.kind && !givesAway(other.meaning.text, term, language)
      ? other.meaning.text
      : [],
  );
  return { question: toMarkdown(termQuestion(fact, language)), right: meaning.text, wrong };
}

/** The meaning or the sentence is given, and the term is one of the options. */
function choiceOfTerms(fact: Fact, rivals: Fact[], language: Language): Choice | undefined {
  const clue = fact.kind === 'definition' ? fact.meaning.text : `${fact.gap.before} ${fact.gap.after}`;
  if (givesAway(clue, fact.term, language)) return undefined;
  const question =
    fact.kind === 'definition'
      ? `${language === ENGLISH ? 'Which term fits this description?\n\n' : ''}${toMarkdown(clue)}`
      : withGapLine({
          ...fact.gap,
          before: language === ENGLISH ? fact.gap.before.replace(/\b(a)n? $/i, '$1(n) ') : fact.gap.before,
        });
  const isInClue = ({ term }: Fact) => Number(givesAway(clue, term, language));
  const wrong = rivals.toSorted((a, b) => isInClue(a) - isInClue(b)).map(shownTerm);
  return { question, right: shownTerm(fact), wrong };
}

/** Options of very different lengths, or long ones, are answered by their looks. */
const MAX_MEANING_OPTION = 130;

function questionOf(fact: Fact, index: number, rivals: Fact[], { facts, language }: Digest): Question | undefined {
  const isShort = (each: Fact) => each.kind === 'definition' && each.meaning.text.length <= MAX_MEANING_OPTION;
  const ofMeanings =
    index % 3 === 1 && fact.kind === 'definition' && isShort(fact)
      ? choiceOfMeanings(fact, rivals.filter(isShort), language)
      : undefined;
  const choice =
    ofMeanings && ofMeanings.wrong.length >= WRONG_OPTIONS ? ofMeanings : choiceOfTerms(fact, rivals, language);
  const wrong = distinctBy(choice?.wrong ?? [], fold).slice(0, WRONG_OPTIONS);
  // A choice of two is a toss of a coin, and only worth it where the text has no more to offer.
  if (!choice || wrong.length < Math.max(1, Math.min(2, facts.length - 1))) return undefined;
  const options = wrong
    .map((text) => ({ text: toMarkdown(text), isCorrect: false }))
    .toSpliced((index * 3 + Math.floor(index / 5) + 1) % (wrong.length + 1), 0, {
      text: toMarkdown(choice.right),
      isCorrect: true,
    });
  return { question: choice.question, options };
}

export function quiz(digest: Digest): Draft<Question>[] {
  const all = inTextOrder([...digest.facts, ...digest.spareFacts]);
  const placeOf = new Map(all.map((fact, place) => [fact, place]));
  return digest.facts.flatMap((fact, index) => {
    const fields = questionOf(fact, index, rivalsOf(fact, placeOf.get(fact) ?? 0, all), digest);
    return fields ? { fields, sentence: fact.sentence, weight: fact.weight } : [];
  });
}
