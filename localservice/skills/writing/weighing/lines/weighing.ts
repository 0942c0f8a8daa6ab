// Tells which lines of a text teach nothing of its subject, but speak of the sheet, its maker, its reader or its tasks.
import type { Language } from '../../../../ground/language/languages/language.ts';
import { plainMeasures, share, sum, wordMeasures, type Line, type Measures } from './measures.ts';
import fitted from './weights.json' with { type: 'json' };

/** How much each measure speaks for leaving a line out: alone, by its words, and then beside its neighbours. */
export type Weights = Record<'plain' | 'words' | 'beside', Record<string, number>>;

/** The languages whose words have weights. */
const LEARNT: ReadonlySet<string> = new Set(['de', 'en', 'es', 'fr', 'it', 'pt']);
/** What is lost to a student is missed more than a stray line annoys. */
export const BAR = 0.53;
/** Plain measures alone never speak loudly. This finds a fifth of what teaches nothing, and hardly anything else. */
const BAR_WITHOUT_WORDS = 0.4;
/** However sure one line is, it says no more of the next. */
const MOST_SAID = 4;
const STEPS_NEAR = 6;

export function weigh(measures: Measures, weights: Record<string, number>) {
  let total = 0;
  for (const [name, value] of measures) total += value * (weights[name] ?? 0);
  return total;
}

export const chanceOf = (weight: number) => 1 / (1 + Math.exp(-weight));

/** What is left out comes in runs: the points below a task are tasks. `alone` is what each line weighs by itself. */
export function measuresBeside(lines: Line[], alone: number[]): Measures[] {
  const bounded = alone.map((weight) => Math.max(-MOST_SAID, Math.min(MOST_SAID, weight)));
  const weightsOf = (places: number[]) => places.map((place) => bounded[place]!);
  const blocks = Map.groupBy(lines.keys(), (place) => lines[place]!.block);
  const sums = new Map(
    Array.from(blocks, ([block, places]) => [block, { total: sum(weightsOf(places)), count: places.length }]),
  );
  const at = (block: number, without?: number) => {
    const { total, count } = sums.get(block) ?? { total: 0, count: 0 };
    const [own, others] = without === undefined ? [0, count] : [bounded[without]!, count - 1];
    return others > 0 ? (total - own) / others : 0;
  };
  let last = -1;
  const headings = lines.map(({ kind }, place) => (last = kind === 'heading' ? place : last));
  const sections = new Map(
    Array.from(
      Map.groupBy(lines.keys(), (place) => headings[place]!),
      ([heading, places]) => {
        const below = weightsOf(places.filter((place) => place !== heading));
        return [heading, { total: sum(below), count: below.length }];
      },
    ),
  );
  const whole = share(sum(bounded), bounded.length);

  function nearby(block: number) {
    let [total, worths] = [0, 0];
    for (let step = 1; step <= STEPS_NEAR; step++)
      for (const other of [block - step, block + step])
        if (sums.has(other)) {
          const worth = Math.exp(-step / 3);
          total += worth * at(other);
          worths += worth;
        }
    return share(total, worths);
  }

  return lines.map(({ kind, block }, place) => {
    const { total, count } = sections.get(headings[place]!)!;
    const isHeading = kind === 'heading';
    return new Map([
      ['alone', alone[place]!],
      ['rest of its block', at(block, place)],
      ['heading', isHeading ? 0 : (bounded[headings[place]!] ?? 0)],
      ['section', isHeading || count < 2 ? 0 : (total - bounded[place]!) / (count - 1)],
      ['below', isHeading && count > 0 ? total / count : 0],
      ['before', at(block - 1)],
      ['after', at(block + 1)],
      ['least beside', Math.min(at(block - 1), at(block + 1))],
      ['near', nearby(block)],
      ['whole text', whole],
    ]);
  });
}

/** For each line, how much speaks for leaving it out. */
export function weighLines(lines: Line[], language: Language): number[] {
  const weights: Weights = fitted;
  const plain = plainMeasures(lines, language);
  const knowsWords = LEARNT.has(language.code ?? '');
  const words = lines.map(({ text }) => (knowsWords ? weigh(wordMeasures(text, language), weights.words) : 0));
  const alone = plain.map((measures, place) => weigh(measures, weights.plain) + words[place]!);
  return measuresBeside(lines, alone).map(
    (beside, place) => weigh(plain[place]!, weights.beside) + weigh(beside, weights.beside),
  );
}

/**
 * For each line, how likely it speaks of the sheet, its maker, its reader or its tasks instead of the subject. From 0 on, it is
 * better left out.
 */
export function asidesAmong(lines: Line[], language: Language): number[] {
  const bar = LEARNT.has(language.code ?? '') ? BAR : BAR_WITHOUT_WORDS;
  return weighLines(lines, language).map((weight) => chanceOf(weight) - bar);
}
