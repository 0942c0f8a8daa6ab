// Picks the wrong options beside which the right one doesn't stand out.
import type { Language } from '../text/languages.ts';
import { fold } from '../text/words.ts';
import { WRONG_OPTIONS, type Choice, type Option } from './choices.ts';
import { echoesIn } from './echoes.ts';

/** A choice of two is the toss of a coin. */
const FEWEST_WRONG = 2;

/** "President Obama" says no more than "Obama" before it. */
function withoutRepeats<Each extends Option>(options: Each[]) {
  const told = options.map(({ text }) => ` ${fold(text)} `);
  return options.filter((_, index) =>
    told.slice(0, index).every((other) => !other.includes(told[index] ?? '') && !told[index]?.includes(other)),
  );
}

/** Among others of another length, the right option stands out. One like it hides it. */
const MOST_TIMES_LONGER = 1.7;
const UTMOST_TIMES_LONGER = 3;
const SHORT_OPTION = 20;

function ratioOf(one: string, other: string) {
  const [a, b] = [one, other].map(({ length }) => Math.max(SHORT_OPTION, length)) as [number, number];
  return Math.max(a, b) / Math.min(a, b);
}

/** How well the options hide the right one. */
export const FAIRNESS = { none: 0, anything: 1, mixed: 2, fair: 3, perfect: 4 } as const;
export type Fairness = (typeof FAIRNESS)[keyof typeof FAIRNESS];

function fairnessOf(wrong: Option[], tellsKind: boolean): Fairness {
  const akin = wrong.filter(({ isAkin }) => isAkin).length;
  if (wrong.length < FEWEST_WRONG) return FAIRNESS.none;
  if (akin >= WRONG_OPTIONS) return FAIRNESS.perfect;
  // Among meanings, one that tempts is enough: one still has to know the term.
  if (akin >= FEWEST_WRONG || (akin > 0 && !tellsKind)) return FAIRNESS.fair;
  return akin > 0 || !tellsKind ? FAIRNESS.mixed : FAIRNESS.anything;
}

export function withFairOptions({ wrong, ...choice }: Choice, language: Language) {
  const { clue, isTold, right, tellsKind } = choice;
  const possible = wrong.filter(({ text }) => ratioOf(right, text) <= UTMOST_TIMES_LONGER);
  const isOfLength = ({ text }: Option) => ratioOf(right, text) <= MOST_TIMES_LONGER;
  // What the question says may stand in several of the options, but not in the right one alone.
  const echoes = echoesIn(clue, language);
  const told = echoes(right);
  const rated = possible
    .map((option) => {
      const isTempting = told.isSubsetOf(echoes(option.text));
      return { ...option, isTempting, isAkin: option.isAkin && isTempting };
    })
    .filter(({ isTempting }) => isTempting || !isTold);
  const isHidden = rated.some(isOfLength) && rated.some(({ isTempting }) => isTempting);

  const worthOf = (option: (typeof rated)[number]) =>
    4 * Number(option.isAkin) + 2 * Number(option.isTempting) + Number(isOfLength(option));
  const best = isHidden ? withoutRepeats(rated.toSorted((a, b) => worthOf(b) - worthOf(a))) : [];
  // Two that may be right are worth more than three of which one is a filler.
  const akin = best.filter(({ isAkin }) => isAkin);
  const chosen = (akin.length < FEWEST_WRONG ? best : akin).slice(0, WRONG_OPTIONS);
  return { ...choice, wrong: chosen, fairness: fairnessOf(chosen, tellsKind) };
}
