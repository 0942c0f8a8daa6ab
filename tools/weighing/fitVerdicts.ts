import { weigh } from '../../localservice/skills/writing/weighing/lines/weighing.ts';
import type { Measures } from '../../localservice/skills/writing/weighing/measures.ts';
import { fitWeights, type Weights } from '../lib/regression.ts';

const FOLDS = 8;
/** By a teacher's digit: to be left out, sound but minor, and gladly kept. */
export const VALUES = [0, 0.5, 1];

/** `file` is the text that it was made from. */
export type Judged = { file: string; value: number; worth?: number; measures: Measures };

const percent = (part: number, whole: number) => `${Math.round((100 * part) / (whole || 1))} %`;

/** Fits weights to a teacher's verdicts, and prints how such weights judge texts that they haven't seen. */
export function fitVerdicts(name: string, judged: Judged[], restraint: number): Weights {
  const cases = judged.map((each) => ({ ...each, value: each.worth ?? each.value }));
  const files = [...new Set(judged.map(({ file }) => file))];
  const unseen = Array.from({ length: FOLDS }, (_, fold) => {
    const own = new Set(files.filter((_file, at) => at % FOLDS === fold));
    const weights = fitWeights(
      cases.filter(({ file }) => !own.has(file)),
      restraint,
    );
    return judged
      .filter(({ file }) => own.has(file))
      .map((each) => ({ ...each, worth: weigh(each.measures, weights) }));
  }).flat();

  console.log(`\nOf ${judged.length} ${name} from ${files.length} texts:`);
  const ranked = unseen.toSorted((one, other) => other.worth - one.worth);
  for (const share of [0.1, 0.2, 0.3, 0.5, 1]) {
    const best = ranked.slice(0, Math.round(share * ranked.length));
    const [bad, minor, good] = VALUES.map((value) =>
      percent(best.filter((each) => each.value === value).length, best.length),
    );
    console.log(
      `  the best ${percent(share, 1)}, above ${best.at(-1)!.worth.toFixed(2)}: ${good} good, ${minor} minor, ${bad} bad`,
    );
  }
  const sorted = Object.entries(fitWeights(cases, restraint))
    .filter(([, weight]) => weight !== 0)
    .sort(([one], [other]) => one.localeCompare(other));
  return Object.fromEntries(sorted);
}
