/*
 * Exact fractions on bigint, with whole-number roots and decimal output. The constructor brings
 * each value into its single form, lowest terms with a positive bottom, and the other methods
 * depend on that. Values never change once built; operations return a Rational. Limits on size and
 * exponent stop a calculation before its numbers grow out of hand.
 */
import { divisionByZero, tooLarge } from '../declined.ts';

const LIMIT = 10n ** 120n;
const MAX_EXPONENT = 400n;
const MAX_DECIMALS = 12;

export type NumberStyle = 'fraction' | 'decimal';

export const magnitude = (value: bigint) => (value < 0n ? -value : value);
/**
 * Never negative, and gcd(0, b) is b without its sign.
 */
export const gcd = (a: bigint, b: bigint): bigint => (b === 0n ? magnitude(a) : gcd(b, a % b));
export const lcm = (a: bigint, b: bigint) => (a / gcd(a, b)) * b;

/** The largest whole number whose power does not exceed the value, which is not negative. */
export function floorRoot(value: bigint, index: bigint) {
  let root = 0n;
  // Tries the binary digits of the root from the highest down. For the square root of 50 it
  // refuses 8, then takes 4, 6 and 7, since 49 still fits.
  for (let bit = BigInt(value.toString(2).length) / index; bit >= 0n; bit--) {
    if ((root | (1n << bit)) ** index <= value) root |= 1n << bit;
  }
  return root;
}

/** An exact fraction in lowest terms, with its sign on top. */
export class Rational {
  readonly top: bigint;
  readonly bottom: bigint;

  constructor(top: bigint, bottom = 1n) {
    if (bottom === 0n) throw divisionByZero();
    // Takes the sign of the bottom, so 3/-6 is divided by -3 and becomes -1/2. Zero always ends as
    // 0/1.
    const common = gcd(top, bottom) * (bottom < 0n ? -1n : 1n);
    this.top = top / common;
    this.bottom = bottom / common;
    if (magnitude(this.top) > LIMIT || this.bottom > LIMIT) throw tooLarge();
  }

  static fromDecimal(this: void, text: string) {
    const [whole = '', decimals = ''] = text.split('.');
    // "2.5" is read as 25 over 10 and reduced to 5/2.
    return new Rational(BigInt(whole + decimals), 10n ** BigInt(decimals.length));
  }

  /** "2.5" or "(3/4)" */
  static fromWritten(this: void, text: string) {
    const [top = '', bottom = '1'] = text.replace(/[()]/g, '').split('/');
    return Rational.fromDecimal(top).over(Rational.fromDecimal(bottom));
  }

  get isZero() {
    return this.top === 0n;
  }
  get isOne() {
    return this.top === this.bottom;
  }
  get isNegative() {
    return this.top < 0n;
  }
  get isWhole() {
    return this.bottom === 1n;
  }

  equals(other: Rational) {
    // Comparing the parts is enough, because equal fractions are stored alike.
    return this.top === other.top && this.bottom === other.bottom;
  }
  negated() {
    return new Rational(-this.top, this.bottom);
  }
  abs() {
    return this.isNegative ? this.negated() : this;
  }
  plus(other: Rational) {
    return new Rational(this.top * other.bottom + other.top * this.bottom, this.bottom * other.bottom);
  }
  minus(other: Rational) {
    return this.plus(other.negated());
  }
  times(other: Rational) {
    return new Rational(this.top * other.top, this.bottom * other.bottom);
  }
  over(other: Rational) {
    // Dividing by zero makes the bottom 0, which the constructor refuses.
    return new Rational(this.top * other.bottom, this.bottom * other.top);
  }

  power(exponent: bigint) {
    const size = magnitude(exponent);
    // Checked before the power is calculated, since that is where the cost lies.
    if (size > MAX_EXPONENT) throw tooLarge();
    const [top, bottom] = [this.top ** size, this.bottom ** size];
    if (magnitude(top) > LIMIT || bottom > LIMIT) throw tooLarge();
    // A negative exponent swaps the parts, so zero to a negative power is a division by zero.
    return exponent < 0n ? new Rational(bottom, top) : new Rational(top, bottom);
  }

  /** The real root, if that is a fraction too. */
  root(index: bigint) {
    if (index > MAX_EXPONENT) throw tooLarge();
    const root = new Rational(floorRoot(magnitude(this.top), index), floorRoot(this.bottom, index));
    // The rounded-down roots are only candidates, proved by raising them again. For the cube root
    // of -8, 2 fails and -2 fits; for the square root of 2, neither 1 nor -1 does, and the result
    // is undefined.
    return [root, root.negated()].find((each) => each.power(index).equals(this));
  }

  toNumber() {
    return Number(this.top) / Number(this.bottom);
  }

  /** Its exact decimal form, if it has a short one. */
  decimal(maxDecimals = MAX_DECIMALS) {
    const scaled = magnitude(this.top) * 10n ** BigInt(maxDecimals);
    if (scaled % this.bottom !== 0n) return undefined;
    // Padding keeps a digit before the point: 1/8 gives 125000000000, then 0.125000000000, then
    // "0.125". A fraction such as 1/3 has left with undefined.
    const digits = String(scaled / this.bottom).padStart(maxDecimals + 1, '0');
    const text = `${digits.slice(0, -maxDecimals)}.${digits.slice(-maxDecimals)}`.replace(/\.?0*$/, '');
    return this.isNegative ? `-${text}` : text;
  }

  /** Rounded, with so many decimals. What lies in the middle moves away from zero. */
  toFixed(decimals: number) {
    const scale = 10n ** BigInt(decimals);
    // Adding half a unit before the division rounds: 1/8 with two decimals is (200 + 8) / 16 = 13,
    // so "0.13".
    const digits = String((magnitude(this.top) * scale * 2n + this.bottom) / (this.bottom * 2n)).padStart(
      decimals + 1,
      '0',
    );
    const text = decimals > 0 ? `${digits.slice(0, -decimals)}.${digits.slice(-decimals)}` : digits;
    // What rounds to zero loses its minus, so -1/1000 with two decimals is "0.00".
    return this.isNegative && /[1-9]/.test(text) ? `-${text}` : text;
  }

  tex(style: NumberStyle = 'fraction') {
    if (this.isWhole) return String(this.top);
    const decimal = style === 'decimal' ? this.decimal() : undefined;
    // A decimal that doesn't end in time falls back to the fraction, with the minus in front of
    // it.
    return decimal ?? `${this.isNegative ? '-' : ''}\\frac{${magnitude(this.top)}}{${this.bottom}}`;
  }
}

export const whole = (value: bigint | number) => new Rational(BigInt(value));
export const ZERO = whole(0);
export const ONE = whole(1);
