// What a substance weighs, by the periodic table or by the masses that a question gives.
import { Rational, whole, ZERO } from '../algebra/rational.ts';
import { atomsIn, massOf } from './formula.ts';

const MASS = String.raw`[A-Z][a-z]? ?[=:] ?\d+(?:[.,]\d+)?(?: ?g\/mol)?`;
const GIVEN = new RegExp(String.raw`\s*\(?(${MASS}(?:(?:[,;] ?| and | und | et | y )${MASS})*)\)?\.?$`);

/** "Molar mass of H2O (H = 1, O = 16)", without what it says of the elements. */
export function withoutMasses(text: string) {
  const given = GIVEN.exec(text)?.[1] ?? '';
  const pairs = Array.from(given.matchAll(/([A-Z][a-z]?) ?[=:] ?(\d+(?:[.,]\d+)?)/g), ([, element = '', mass = '']) => [
    element,
    mass.replace(',', '.'),
  ]);
  const isKnown = pairs.length > 0 && pairs.every(([element = '']) => massOf(element));
  return isKnown
    ? { rest: text.replace(GIVEN, ''), masses: Object.fromEntries(pairs) as Record<string, string> }
    : { rest: text };
}

export const molarMassOf = (formula: string, masses: Record<string, string> = {}) =>
  [...(atomsIn(formula) ?? [])].reduce(
    (sum, [element, count]) => sum.plus(Rational.fromDecimal(masses[element] ?? massOf(element)).times(whole(count))),
    ZERO,
  );
