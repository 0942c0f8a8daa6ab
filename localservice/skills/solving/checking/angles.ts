import { parse } from '../notation/parse.ts';
import { angleTex, isInRange, type ProblemOf, type Result } from '../problem.ts';
import { isClose, valueAt } from './measure.ts';

/** Tries every whole degree of the range. What is claimed has to be just those that fit. */
export function fitsAngles({ name, value, range, inRadians }: ProblemOf<'angles'>, result: Result) {
  const wanted = valueAt(parse(value), {});
  const fitting: string[] = [];
  for (let angle = Math.ceil(range.from); angle <= range.to; angle++)
    if (isInRange(angle, range) && isClose(Math[name]((angle * Math.PI) / 180), wanted))
      fitting.push(angleTex(angle, inRadians));
  const claimed = result.kind === 'roots' ? result.values.map(({ tex }) => tex) : [];
  return claimed.join() === fitting.join();
}
