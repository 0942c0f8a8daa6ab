// How likely each way to understand a message is, by weights that `npm run followups` fits.
import type { Edit } from './edit.ts';
import type { Measures } from './measures.ts';
import type { Reading } from './readings.ts';

export type Weights = Record<string, number>;
/** Without an answer, it may still be what was meant. */
type Weighed = { edit: Edit; measures: Measures; sum: number; answer?: string };

/** What comes of an edit speaks for it or against it too. */
export const measuresOfOutcome = ({ kind }: Edit, answer: string, own: string) =>
  !answer ? ['unsolved', `unsolved ${kind.split(' ')[0]}`] : answer === own ? ['no effect'] : [];

const sumOf = (measures: Measures, weights: Weights) =>
  measures.entries().reduce((sum, [name, value]) => sum + value * (weights[name] ?? 0), 0);

/** A wrong answer does more harm than none. Where every word is accounted for, the weights only have to agree. */
const LEAST_CHANCES = { alone: 0.97, accountedFor: 0.4 };
/** Each takes some milliseconds to be solved. */
const MOST_SOLVED = 12;
const LEAST_SHARE = 0.01;
const MOST_STRANGE_WORDS = 2;

/** Whether all that matters in the message has its place in the edit. */
const isWhole = ({ measures }: Weighed) =>
  !measures.has('left out') && !measures.has('wish ignored') && (measures.get('strange') ?? 0) <= MOST_STRANGE_WORDS;

/** The question that is meant, if that is as good as certain. `strict` is what accounts for every word, if anything does. */
export function meantBy(
  { own, none, options }: Reading,
  weights: Weights,
  answersTo: (question: string) => string,
  strict?: string,
): string | undefined {
  const least = strict === undefined ? LEAST_CHANCES.alone : LEAST_CHANCES.accountedFor;
  const weighed = options
    .map((option): Weighed => ({ ...option, sum: sumOf(option.measures, weights) }))
    .sort((a, b) => b.sum - a.sum);
  const sizeOfNone = Math.exp(sumOf(none, weights));
  const sizeOf = (all: Weighed[]) => all.reduce((size, { sum }) => size + Math.exp(sum), 0);
  const chanceOf = (alike: Weighed[]) => sizeOf(alike) / (sizeOfNone + sizeOf(weighed));
  if (strict === undefined && chanceOf(weighed) < least) return undefined;
  const wanted = strict && answersTo(strict);
  for (const option of weighed.slice(0, MOST_SOLVED)) {
    const isSettled = wanted === undefined || weighed.some(({ answer }) => answer === wanted);
    if (isSettled && chanceOf([option]) < LEAST_SHARE) break;
    option.answer = answersTo(option.edit.question);
    for (const measure of measuresOfOutcome(option.edit, option.answer, own)) option.sum += weights[measure] ?? 0;
  }
  const answers = Map.groupBy(
    weighed.filter(({ answer }) => answer),
    ({ answer }) => answer,
  );
  if (strict !== undefined) {
    // What no edit leads to is held against none of them.
    const alike = answers.get(wanted);
    return (alike ? chanceOf(alike) : 1 - chanceOf(weighed)) >= least ? strict : undefined;
  }
  const likeliest = [...answers.values()].find((alike) => chanceOf(alike) >= least)?.sort((a, b) => b.sum - a.sum)[0];
  return likeliest && isWhole(likeliest) ? likeliest.edit.question : undefined;
}
