import { magnitude, Rational } from '../algebra/rational.ts';
import { Declined } from '../declined.ts';
import { inline } from '../notation/tex.ts';
import { step, type ProblemOf, type Working } from '../problem.ts';

/** Works on the digits without their point, so that 2.999 becomes 3.00 and not 3. */
export function round({ number, decimals }: ProblemOf<'round'>): Working {
  // Of "3,146 to 1 decimal place", the comma was hardly there for the thousands.
  if (decimals > 0 && (number.split('.')[1] ?? '').length <= decimals) {
    throw new Declined('It has no more decimals than that. Write decimals with a point, as in `3.146`.');
  }
  const value = Rational.fromDecimal(number);
  const [shift, back] = decimals < 0 ? [1n, 10n ** BigInt(-decimals)] : [10n ** BigInt(decimals), 1n];
  const [top, bottom] = [magnitude(value.top) * shift, value.bottom * back];
  if (value.isNegative && (top * 2n) % bottom === 0n && top % bottom !== 0n) {
    throw new Declined('Books disagree about which way a negative number in the middle is rounded.');
  }
  const next = ((top * 10n) / bottom) % 10n;
  const digits = String(((top + (next >= 5n ? bottom : 0n)) / bottom) * back).padStart(decimals + 1, '0');
  const rounded = decimals > 0 ? `${digits.slice(0, -decimals)}.${digits.slice(-decimals)}` : digits;
  const tex = value.isNegative && /[1-9]/.test(rounded) ? `-${rounded}` : rounded;

  const words = `The first digit that goes is ${inline(String(next))}. From $5$ on the digit before it goes up by one, else it stays.`;
  const look = step('Look at the next digit', words, `${number} \\approx ${tex}`);
  return { topic: 'rounding', steps: [look], result: { kind: 'expression', value: { tex } } };
}
