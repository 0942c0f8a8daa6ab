import { Declined, divisionByZero, NoValue, tooLarge } from '../declined.ts';
import { sumTex } from '../notation/tex.ts';
import { floorRoot, gcd, lcm, magnitude, ONE, Rational, whole, ZERO, type NumberStyle } from './rational.ts';

const MAX_RADICAND = 10n ** 12n;
const MAX_PARTS = 8;
const MAX_EXPONENT = 64n;
/** More digits than two parts can cancel. */
const PRECISION = 10n ** 260n;
const ROUNDED_DECIMALS = 4;

/** A number times the root of another, times a power of π. */
type Part = { factor: Rational; radicand: bigint; pi: number };

/** In units of 1 / PRECISION. Its digits come from Machin's formula. */
function powerOfPi(exponent: number): bigint {
  if (exponent === 0) return PRECISION;
  const guard = 10n ** 10n;
  function arctanOfOneOver(size: bigint) {
    let [sum, power] = [0n, (PRECISION * guard) / size];
    for (let odd = 1n; power !== 0n; odd += 2n) {
      sum += odd % 4n === 1n ? power / odd : -power / odd;
      power /= size * size;
    }
    return sum;
  }
  const pi = (16n * arctanOfOneOver(5n) - 4n * arctanOfOneOver(239n)) / guard;
  return (pi * powerOfPi(exponent - 1)) / PRECISION;
}

/** 72 is 6² × 2. */
export function splitSquare(value: bigint) {
  if (value > MAX_RADICAND) throw tooLarge();
  let [outside, inside] = [1, Number(value)];
  for (let factor = 2; factor * factor <= inside; factor++) {
    while (inside % (factor * factor) === 0) [outside, inside] = [outside * factor, inside / (factor * factor)];
  }
  return { outside: BigInt(outside), inside: BigInt(inside) };
}

/** An exact number such as 3 + 2√5: a sum of multiples of square roots that can't be simplified, or of π. */
export class Surd {
  readonly parts: Part[];

  private constructor(parts: Part[]) {
    this.parts = [...Map.groupBy(parts, ({ radicand, pi }) => `${radicand} ${pi}`).values()]
      .map((like) => like.reduce((sum, part) => ({ ...sum, factor: sum.factor.plus(part.factor) })))
      .filter(({ factor }) => !factor.isZero)
      .sort((a, b) => a.pi - b.pi || Number(a.radicand - b.radicand));
    if (this.parts.length > MAX_PARTS) throw tooLarge();
  }

  static of(value: Rational) {
    return new Surd([{ factor: value, radicand: 1n, pi: 0 }]);
  }
  static get pi() {
    return new Surd([{ factor: ONE, radicand: 1n, pi: 1 }]);
  }

  static root(value: Rational, index = 2n) {
    const exact = value.root(index);
    if (exact) return Surd.of(exact);
    if (value.isNegative && index % 2n === 0n) {
      throw new NoValue('It takes an even root of a negative number, which is not a real number.');
    }
    if (index !== 2n) throw new Declined('I can take higher roots only when they come out exactly.');
    const { outside, inside } = splitSquare(value.top * value.bottom);
    return new Surd([{ factor: new Rational(outside, value.bottom), radicand: inside, pi: 0 }]);
  }

  /** Its value, if no root and no π is left in it. */
  get rational() {
    return this.parts.some(({ radicand, pi }) => radicand !== 1n || pi > 0)
      ? undefined
      : (this.parts[0]?.factor ?? ZERO);
  }

  toNumber() {
    return this.parts.reduce(
      (sum, { factor, radicand, pi }) => sum + factor.toNumber() * Math.sqrt(Number(radicand)) * Math.PI ** pi,
      0,
    );
  }
  negated() {
    return this.times(Surd.of(whole(-1)));
  }
  plus(other: Surd) {
    return new Surd([...this.parts, ...other.parts]);
  }
  minus(other: Surd) {
    return this.plus(other.negated());
  }

  times(other: Surd) {
    const products = this.parts.flatMap((a) =>
      other.parts.map((b) => {
        const outside = gcd(a.radicand, b.radicand);
        const inside = (a.radicand * b.radicand) / outside ** 2n;
        if (inside > MAX_RADICAND) throw tooLarge();
        return { factor: a.factor.times(b.factor).times(whole(outside)), radicand: inside, pi: a.pi + b.pi };
      }),
    );
    return new Surd(products);
  }

  /** What it must be multiplied by to lose its roots. */
  conjugate() {
    const [first, second, third] = this.parts;
    if (!first) throw divisionByZero();
    if (third || this.parts.some(({ pi }) => pi > 0)) throw new Declined();
    return new Surd(second ? [first, { ...second, factor: second.factor.negated() }] : [{ ...first, factor: ONE }]);
  }

  over(other: Surd) {
    const conjugate = other.conjugate();
    return this.times(conjugate).times(Surd.of(ONE.over(other.times(conjugate).rational ?? ZERO)));
  }

  power(exponent: bigint): Surd {
    const { rational } = this;
    if (rational?.isZero && exponent === 0n) throw new Declined('It holds $0^0$, which has no agreed value.');
    if (rational) return Surd.of(rational.power(exponent));
    if (magnitude(exponent) > MAX_EXPONENT) throw tooLarge();
    if (exponent < 0n) return Surd.of(ONE).over(this.power(-exponent));
    return exponent === 0n ? Surd.of(ONE) : this.times(this.power(exponent - 1n));
  }

  tex(style: NumberStyle = 'fraction'): string {
    if (this.rational) return this.rational.tex(style);
    const bottom = this.parts.reduce((common, { factor }) => lcm(common, factor.bottom), 1n);
    const top = sumTex(
      this.parts.map(({ factor, radicand, pi }) => {
        const count = String(factor.times(whole(bottom)).top);
        const root = radicand === 1n ? '' : `\\sqrt{${radicand}}`;
        const symbols = root + (pi > 0 ? '\\pi' : '') + (pi > 1 ? `^{${pi}}` : '');
        return symbols ? count.replace(/^(-?)1$/, '$1') + symbols : count;
      }),
    );
    if (bottom === 1n) return top;
    return this.parts.length === 1 && top.startsWith('-') ? `-${this.negated().tex()}` : `\\frac{${top}}{${bottom}}`;
  }

  /** "= 0.75" or "\approx 1.4142". Nothing for a whole number, or where rounding would leave too few digits. */
  decimalTex() {
    if (this.rational?.isWhole) return undefined;
    const exact = this.rational?.decimal();
    if (exact) return `= ${exact}`;
    const scaled = this.parts.reduce(
      (sum, { factor, radicand, pi }) =>
        sum + (factor.top * floorRoot(radicand * PRECISION ** 2n, 2n) * powerOfPi(pi)) / (factor.bottom * PRECISION),
      0n,
    );
    const unit = PRECISION / 10n ** BigInt(ROUNDED_DECIMALS);
    const digits = String((magnitude(scaled) + unit / 2n) / unit);
    if (digits.length < 2) return undefined;
    const padded = digits.padStart(ROUNDED_DECIMALS + 1, '0');
    return `\\approx ${scaled < 0n ? '-' : ''}${padded.slice(0, -ROUNDED_DECIMALS)}.${padded.slice(-ROUNDED_DECIMALS)}`;
  }
}
