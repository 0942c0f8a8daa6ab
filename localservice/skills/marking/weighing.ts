import type { Measures } from './measures.ts';
import type { Verdict } from './verdict.ts';

/** How much each measure, and each two together ("said × turned"), speak for an answer. */
export type Weights = Record<string, number>;

/**
 * More than nine in ten right answers reach `right`, since one that is called wrong does more harm than the reverse. An item
 * moves only where four in five verdicts hold.
 */
const BARS = { probablyWrong: 0.2, right: 0.25, probablyRight: 0.7 };

export function verdictOf(chance: number): Verdict {
  if (chance < BARS.right) return chance < BARS.probablyWrong ? 'probably wrong' : 'perhaps wrong';
  return chance < BARS.probablyRight ? 'perhaps right' : 'probably right';
}

/** One measure alone says little: many own words are good where the point is said, and bad where it isn't. */
export function pairsOf(measures: Measures): [names: string, value: number][] {
  const all = [['always', 1], ...Object.entries(measures)] as [string, number][];
  return all.flatMap(([name, value], at) =>
    all.slice(at).map(([other, more]): [string, number] => [`${name} × ${other}`, value * more]),
  );
}

/** How likely an answer is right, from 0 to 1. */
export function chanceOf(measures: Measures, weights: Weights): number {
  const sum = pairsOf(measures).reduce((total, [names, value]) => total + value * (weights[names] ?? 0), 0);
  return 1 / (1 + Math.exp(-sum));
}
