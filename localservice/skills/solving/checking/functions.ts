// Integrals, turning points and lines, tried with numbers.
import { parse } from '../notation/parse.ts';
import type { ProblemOf, Result } from '../problem.ts';
import { isClose, measure, SAMPLES, valueAt } from './measure.ts';

const SLICES = 400;
const NEAR = 1e-4;

/** Its slope is the function, or it is as large as the area that is added up in narrow slices. */
export function isIntegral({ expression, letter, bounds }: ProblemOf<'integrate'>, result: Result) {
  if (result.kind !== 'expression') return false;
  const claimed = parse(result.value.tex);
  if (!bounds)
    return SAMPLES.every((x) =>
      isClose(measure(claimed, { [letter]: x, C: 7 }, letter)[1], valueAt(expression, { [letter]: x }), 1e3),
    );
  const [from = NaN, to = NaN] = bounds.map((bound) => valueAt(bound, {}));
  const width = (to - from) / SLICES;
  let area = 0;
  for (let at = 0; at < SLICES; at++) {
    const [left, middle, right] = [at, at + 0.5, at + 1].map((each) =>
      valueAt(expression, { [letter]: from + each * width }),
    );
    area += ((left ?? NaN) + 4 * (middle ?? NaN) + (right ?? NaN)) * (width / 6);
  }
  const size = valueAt(claimed, {});
  return Math.abs(area - size) <= 1e-6 * Math.max(1, Math.abs(size));
}

/** The slope of the slope is taken from two places close to each other. */
export function isSlope({ expression, letter, isSecond, at }: ProblemOf<'differentiate'>, result: Result) {
  if (result.kind !== 'expression') return false;
  const claimed = parse(result.value.tex);
  const slopeAt = (x: number) => measure(expression, { [letter]: x }, letter)[1];
  const trials = (at ? [valueAt(at, {})] : SAMPLES).flatMap((x) => {
    const slope = isSecond ? (slopeAt(x + NEAR) - slopeAt(x - NEAR)) / (2 * NEAR) : slopeAt(x);
    const size = valueAt(claimed, { [letter]: x });
    return Number.isFinite(slope) ? Math.abs(slope - size) <= 1e-5 * Math.max(1, Math.abs(slope)) : [];
  });
  return trials.length > 0 && trials.every(Boolean);
}

/** The curve passes through the turning point, and is flat there. */
export function fitsParabola({ ask, expression, letter }: ProblemOf<'parabola'>, result: Result) {
  if (ask === 'completed square') {
    if (result.kind !== 'expression') return false;
    const claimed = parse(result.value.tex);
    const isSame = (x: number) => isClose(valueAt(claimed, { [letter]: x }), valueAt(expression, { [letter]: x }), 1e3);
    return SAMPLES.every(isSame) && (result.value.tex.match(new RegExp(letter, 'g')) ?? []).length === 1;
  }
  if (result.kind !== 'point') return false;
  const [x = NaN, y = NaN] = [letter, 'y'].map((name) => valueAt(parse(result.values[name]?.tex ?? '0/0'), {}));
  const [value, slope] = measure(expression, { [letter]: x }, letter);
  return isClose(value, y, 1e3) && isClose(slope, 0, 1e3);
}

export function fitsLine({ through, to }: ProblemOf<'line'>, result: Result) {
  const [claimed, another] = result.kind === 'roots' && result.letter === 'y' ? result.values : [];
  if (!claimed || another) return false;
  const heightAt = (x: number) => valueAt(parse(claimed.tex), { x });
  const isOn = ([x, y]: typeof through) => isClose(heightAt(x.toNumber()), y.toNumber(), 1e3);
  if ('slope' in to) return isOn(through) && isClose(heightAt(1) - heightAt(0), to.slope.toNumber(), 1e3);
  return isOn(through) && isOn(to);
}
