// Picks the wrong options of a question, and weighs what became of it.
import type { Language } from '../../language/languages/language.ts';
import { fold } from '../../language/words.ts';
import { openingOf } from '../text/openings.ts';
import { WRONG_OPTIONS, type Choice } from './choices.ts';
import { echoesIn } from './echoes.ts';
import type { Option } from './rivals.ts';

/** A choice of two is the toss of a coin. */
const FEWEST_WRONG = 2;
const MOST_TIMES_LONGER = 3;
const SHORT = 20;
/** How much less an option tempts each time that it has stood in a quiz. */
const WORN = 0.15;
/** How much more one tempts that repeats what the right one repeats of the question. */
const REPEATS_IT = 1.5;

/** Alone, the most tempting option leaves the toss of a coin as well. So much ahead of the next one, it counts. */
const MOST_AHEAD = 1;

const ratioOf = (one: number, other: number) => Math.abs(Math.log((one + SHORT) / (other + SHORT)));

/** "President Obama" says no more than "Obama" before it, nor "atrial (AV) valve" than "atrial valve". */
function withoutRepeats(options: Option[]) {
  const told = options.map(({ text }) => ` ${fold(text.replace(/ \([^()]*\)/g, ''))} `);
  return options.filter((_, index) =>
    told.slice(0, index).every((other) => !other.includes(told[index]!) && !told[index]!.includes(other)),
  );
}

const LONGEST_PREFIX = 3;
/** "Gerichtet" and "ungerichtet" */
function areOpposites(one: string, other: string) {
  const [short, long] = [fold(one), fold(other)].sort((a, b) => a.length - b.length) as [string, string];
  return !/ /.test(long) && short !== long && long.endsWith(short) && long.length - short.length <= LONGEST_PREFIX;
}

/** Who hasn't learnt the matter sees at a glance that one below this is of another kind. */
const LEAST_TEMPTING = { terms: 0.5, meanings: 0 };

type Wanted = {
  /** How often each option has stood in this quiz. */
  used: Map<string, number>;
  /** Whether a question may be had with whatever stands beside its answer. */
  takesAny: boolean;
  language: Language;
};

export function withBestOptions({ wrong, ...choice }: Choice, { used, takesAny, language }: Wanted) {
  const { clue, right } = choice;
  const least = takesAny ? -Infinity : LEAST_TEMPTING[choice.offersMeanings ? 'meanings' : 'terms'];
  const echoes = echoesIn(clue, language);
  const told = echoes(right);
  const repeatsIt = ({ text }: Option) => told.size > 0 && told.isSubsetOf(echoes(text)) && !areOpposites(right, text);
  const worthOf = (option: Option) =>
    option.temptation + REPEATS_IT * Number(repeatsIt(option)) - WORN * (used.get(option.text) ?? 0);
  const best = wrong
    .filter(
      ({ text, temptation }) =>
        temptation >= least && ratioOf(right.length, text.length) <= Math.log(MOST_TIMES_LONGER),
    )
    .toSorted((a, b) => worthOf(b) - worthOf(a));
  const chosen = withoutRepeats(best).slice(0, WRONG_OPTIONS);
  if (chosen.length < FEWEST_WRONG) return undefined;

  // "Radioisotope": "an isotope that …", beside "the time in which …"
  const opening = choice.offersMeanings ? openingOf(right) : '';
  const opensAlone = echoes(opening).size > 0 && !chosen.some(({ text }) => echoes(openingOf(text)).size > 0);
  const isOnlyOfNumber = chosen.every(({ isOtherNumber }) => isOtherNumber);
  const isAlone = told.size > 0 && !chosen.some(repeatsIt);

  const [first = 0, second = 0, ...rest] = chosen.map(({ temptation }) => temptation).sort((a, b) => b - a);
  const length = chosen.reduce((sum, { text }) => sum + text.length, 0) / chosen.length;
  return {
    ...choice,
    wrong: chosen,
    signals: {
      mostTempting: Math.min(first, second + MOST_AHEAD),
      leastTempting: rest[0] ?? second,
      /** The right option alone repeats words of the question, or is alone of its number. */
      isTold: Number(isAlone || opensAlone || isOnlyOfNumber),
      standsOut: ratioOf(right.length, length),
    },
  };
}

export type FairChoice = NonNullable<ReturnType<typeof withBestOptions>>;
