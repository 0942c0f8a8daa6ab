/*
 * Finds a logarithm by guessing a fraction in floating point and proving it with exact powers.
 */
import { Declined, NoValue, tooLarge } from '../declined.ts';
import { Rational } from './rational.ts';

const MAX_BOTTOM = 6;

/** The exponent that makes the one number out of the other, if it is a fraction. */
export function exactLogarithm(base: Rational, value: Rational) {
  if (base.isNegative || base.isZero || base.isOne)
    throw new NoValue('The base of a logarithm is positive, and not $1$.');
  if (value.isNegative || value.isZero) throw new NoValue('Only positive numbers have a logarithm.');
  const size = Math.log(value.toNumber()) / Math.log(base.toNumber());
  // A base so near 1 that its logarithm rounds to 0 ends here; BigInt would throw on infinity.
  if (!Number.isFinite(size)) throw tooLarge();
  for (let bottom = 1; bottom <= MAX_BOTTOM; bottom++) {
    const top = BigInt(Math.round(size * bottom));
    // For base 8 and value 4, 2/3 holds because 8² = 4³.
    if (base.power(top).equals(value.power(BigInt(bottom)))) return new Rational(top, BigInt(bottom));
  }
  throw new Declined('I can take logarithms only when they come out exactly.');
}
