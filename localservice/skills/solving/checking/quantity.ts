import { parse } from '../notation/parse.ts';
import type { ProblemOf, Result } from '../problem.ts';
import { inUsedUnit } from '../quantities/readQuantities.ts';
import { factorBetween } from '../quantities/units.ts';
import { isClose, valueAt, type Point } from './measure.ts';

/** With the claimed value, each formula must hold as the formula collection has it. */
export function fitsQuantities({ given, asked, way }: ProblemOf<'quantity'>, result: Result) {
  if (result.kind !== 'expression') return false;
  const { unit, wantedUnit } = asked;
  const factor = unit && wantedUnit ? factorBetween(wantedUnit, unit).toNumber() : 1;
  const claimed = valueAt(parse(result.value.tex), {}) * factor;
  const point: Point = Object.fromEntries(given.map((each) => [each.letter, inUsedUnit(each).toNumber()]));
  for (const { letter, expression } of way)
    point[letter] = letter === asked.letter ? claimed : valueAt(expression, point);
  return (
    claimed > 0 &&
    way.every(({ relation }) => {
      const [left = NaN, right = NaN] = relation.formula.split(' = ').map((side) => valueAt(parse(side), point));
      return isClose(left, right);
    })
  );
}
