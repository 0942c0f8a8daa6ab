// Rules propose what a text explains. Here is weighed which of it is worth a card.
import type { Outline } from '../text/outline.ts';
import { signalsIn, type Signal, type Told } from './signals.ts';

/** A meaning that prose gives, a sentence with a gap for its term, and a line such as "Term: meaning". */
export type Kind = 'meaning' | 'gap' | 'line';
type Weights = Partial<Record<Signal, number>> & { start: number };

/**
 * Learnt from 5,000 cards of 700 texts in four languages, judged as a strict teacher would: the odds, as a logarithm, that a
 * card is worth keeping, less what it takes to be asked. A false meaning counted as two and a half faults.
 */
const WEIGHTS: Record<Kind, Weights> = {
  meaning: {
    start: -6.1,
    length: 1.0,
    commas: -0.26,
    tellsApart: 0.37,
    lacksKind: -0.49,
    leans: -1.2,
    isCut: -0.87,
    isEvent: -0.57,
    hasFigures: -0.68,
    hasNames: -0.26,
    isBold: 0.88,
    isMarked: 0.65,
    saysIs: 0.82,
    saysMeans: 1.2,
    opensSentence: 0.53,
    inPast: -1.6,
    uses: 0.15,
    lateness: -0.83,
    rarestWord: 0.19,
    commonestWord: 0.07,
    opensText: 0.55,
  },
  gap: {
    start: -5.2,
    length: 0.87,
    hasNames: -0.67,
    isBold: 0.55,
    saysMeans: 1.1,
    uses: 0.31,
    rarestWord: 0.19,
    isName: -0.78,
    namesPlace: -2.5,
    isHeading: 1.1,
    isPoint: -0.95,
  },
  line: {
    start: -2.7,
    length: 0.73,
    tellsApart: 1.1,
    isEvent: -0.57,
    hasFigures: -0.98,
    wordUses: 0.6,
    termLength: -0.21,
    namesSeveral: -2.0,
    inHeading: 2.1,
    isCell: -1.3,
    isField: 2.1,
    listLength: 0.78,
    isStray: -0.53,
  },
};

/** From 0 on, a card is worth it. */
export function worthIn(outline: Outline, usesOf: (term: string) => number[]) {
  const signalOf = signalsIn(outline, usesOf);
  return (kind: Kind, about: Told) => {
    const { start, ...weights } = WEIGHTS[kind];
    return Object.entries(weights).reduce(
      (worth, [signal, weight]) => worth + weight * signalOf(about, signal as Signal),
      start,
    );
  };
}
