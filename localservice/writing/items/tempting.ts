// Weighs how far a wrong option tempts somebody who hasn't learnt the matter.
import { rankOf } from '../../language/commonWords.ts';
import type { Language } from '../../language/languages/language.ts';
import { contentWords, fold } from '../../language/words.ts';

/** What a text, or else the dictionary, tells of a term. */
export type Known = {
  term: string;
  /** Its meaning, or the sentence around it. */
  told: string;
  /** How well founded it is, as that is weighed for a card. */
  worth: number;
  isExplained: boolean;
  /** Its sentence's place in the text. The dictionary has none. */
  position?: number;
  /** Chosen for being of a kind with the right one. */
  isAkin: boolean;
  /** Of what the dictionary tells, the share that the text speaks of. */
  topical: number;
};

export function profileOf(known: Known, language: Language) {
  const termWords = new Set(contentWords(known.term, language.smallWords));
  return {
    ...known,
    termWords,
    toldWords: new Set(contentWords(known.told, language.smallWords)),
    isCommon: [...termWords].every((word) => (rankOf(word, language) ?? Infinity) < COMMON),
  };
}

export type Profile = ReturnType<typeof profileOf>;

const COMMON = 1500;
const LEAST_WORTH = -4;
const MOST_WORTH = 2.5;
const SAME_ENDING = 3;
/** Below this, a letter more or less can be seen but tells nothing. */
const SHORT = 20;

const shareOf = (a: Set<string>, b: Set<string>) => a.intersection(b).size / (1 + Math.min(a.size, b.size));
const ratioOf = (a: string, b: string, least: number) => Math.abs(Math.log((a.length + least) / (b.length + least)));
const endingOf = (term: string) => fold(term).slice(-SAME_ENDING);

const SIGNALS = {
  /** Their meanings have words in common. */
  echoes: (right, other) => shareOf(right.toldWords, other.toldWords),
  sharesWords: (right, other) =>
    right.termWords.intersection(other.termWords).size / Math.max(right.termWords.size, other.termWords.size, 1),
  sharesEnding: (right, other) => endingOf(right.term) === endingOf(other.term),
  isNear: (right, other) =>
    right.position === undefined || other.position === undefined
      ? 0
      : 1 / (1 + Math.abs(right.position - other.position)),
  worth: (_, { worth }) => Math.max(LEAST_WORTH, Math.min(MOST_WORTH, worth)),
  isExplained: (_, { isExplained }) => isExplained,
  isCommon: (_, { isCommon }) => isCommon,
  isFromDictionary: (_, { position }) => position === undefined,
  isAkin: (_, { isAkin }) => isAkin,
  topical: (_, { topical }) => topical,
  termLengths: (right, other) => ratioOf(right.term, other.term, 0),
  toldLengths: (right, other) => ratioOf(right.told, other.told, SHORT),
  /** "Direct current", beside another that is told to be a current */
  namesOther: (right, other) => other.toldWords.has([...right.termWords].at(-1) ?? ''),
} satisfies Record<string, (right: Profile, other: Profile) => number | boolean>;

type Signal = keyof typeof SIGNALS;
type Weights = Partial<Record<Signal, number>> & { start: number };

/**
 * Learnt from 6,000 options in four languages, of which a strict teacher said whether one has to know the matter to rule
 * them out: the odds of that, as a logarithm. One that is right as well counted as two that are plain at a glance.
 * `isAkin` came later, and was set by hand on two hundred questions.
 */
const WEIGHTS: Record<'term' | 'meaning', Weights> = {
  term: {
    start: -1.7,
    echoes: 1.9,
    sharesWords: 1.3,
    sharesEnding: 0.98,
    namesOther: 0.37,
    isNear: 1.7,
    worth: 0.26,
    isExplained: 1.0,
    isCommon: -0.54,
    isAkin: 0.9,
    isFromDictionary: -0.44,
    topical: 1.8,
    termLengths: -0.32,
    toldLengths: -0.27,
  },
  meaning: { start: -0.7, echoes: 1.8, sharesEnding: 0.8, isNear: 2.0, worth: 0.39, toldLengths: -0.46 },
};

/** How easily the other term, or its meaning, is taken for the right one. */
export function temptationOf(kind: 'term' | 'meaning', right: Profile, other: Profile) {
  const { start, ...weights } = WEIGHTS[kind];
  return Object.entries(weights).reduce(
    (sum, [signal, weight]) => sum + weight * Number(SIGNALS[signal as Signal](right, other)),
    start,
  );
}
