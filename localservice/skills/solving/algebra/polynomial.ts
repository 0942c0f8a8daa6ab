/*
 * Does arithmetic on polynomials in several letters with exact fractions as coefficients. The
 * constructor collects like terms, drops zeros, sorts and checks the size, and the operations
 * build their results through it. Division, leading and commonFactor rely on that order. A letter
 * missing from a term's powers has the power 0, a rule that mapPowers keeps.
 */
import { tooLarge } from '../declined.ts';
import { sumTex } from '../notation/tex.ts';
import { gcd, lcm, ONE, Rational, whole, ZERO, type NumberStyle } from './rational.ts';

const MAX_TERMS = 40;
const MAX_DEGREE = 60;
/** A single term has no others that grow with it. */
const MAX_POWER = 1000;

/** Among letters, it is one more of them. */
export const PI = '\\pi';

export type Powers = Record<string, number>;
export type Term = { coefficient: Rational; powers: Powers };

const degreeOf = ({ powers }: Term) => Object.values(powers).reduce((sum, power) => sum + power, 0);
const lettersIn = (terms: Term[]) => [...new Set(terms.flatMap(({ powers }) => Object.keys(powers)))].sort();

export function mapPowers(terms: Term[], powerOf: (letter: string) => number): Powers {
  const powers = lettersIn(terms).map((letter) => [letter, powerOf(letter)] as const);
  // Zero powers are dropped, so x times x⁻¹ has no letters left and is grouped with the plain
  // numbers.
  return Object.fromEntries(powers.filter(([, power]) => power !== 0));
}

export function multiplyTerms(a: Term, b: Term): Term {
  const powers = mapPowers([a, b], (letter) => (a.powers[letter] ?? 0) + (b.powers[letter] ?? 0));
  return { coefficient: a.coefficient.times(b.coefficient), powers };
}

function lettersTex({ powers }: Term) {
  return Object.keys(powers)
    .sort()
    .map((letter) => (powers[letter] === 1 ? letter : `${letter}^{${powers[letter]}}`))
    .join('')
    .replace(/\\pi(?=[a-z])/i, '$& ');
}

export function termTex(term: Term, style?: NumberStyle) {
  const [number, letters] = [term.coefficient.tex(style), lettersTex(term)];
  // A coefficient of 1 or -1 shows only its sign before letters, as in "-x"; standing alone, it
  // keeps its digit.
  return letters ? number.replace(/^(-?)1$/, '$1') + letters : number;
}

/** Higher degrees first, and among equals as in a dictionary: x², xy, y². */
function inOrder(a: Term, b: Term) {
  // For x² against xy the differences are -1 for x and 1 for y. The first that isn't zero decides,
  // so x² comes first.
  const differences = lettersIn([a, b]).map((letter) => (b.powers[letter] ?? 0) - (a.powers[letter] ?? 0));
  return degreeOf(b) - degreeOf(a) || (differences.find(Boolean) ?? 0);
}

/** Its like terms are collected and in order, so equal polynomials have the same TeX. */
export class Polynomial {
  readonly terms: Term[];

  constructor(terms: Term[]) {
    // The sorted letters with their powers are the key: 2xy and 3xy meet under "xy" and become
    // 5xy. Terms that cancel out vanish, which leaves the zero polynomial with no terms at all.
    this.terms = [...Map.groupBy(terms, lettersTex).values()]
      .map((like) => like.reduce((sum, term) => ({ ...sum, coefficient: sum.coefficient.plus(term.coefficient) })))
      .filter(({ coefficient }) => !coefficient.isZero)
      .sort(inOrder);
    const isLarge = this.degree() > (this.terms.length > 1 ? MAX_DEGREE : MAX_POWER);
    if (this.terms.length > MAX_TERMS || isLarge) throw tooLarge();
  }

  static of(coefficient: Rational, powers: Powers = {}) {
    return new Polynomial([{ coefficient, powers }]);
  }

  get letters() {
    return lettersIn(this.terms);
  }
  get isZero() {
    return this.terms.length === 0;
  }
  get leading() {
    return this.terms[0]?.coefficient ?? ZERO;
  }
  /** Its value, if it has no letters. */
  get constant() {
    // The zero polynomial has degree 0 and leading coefficient 0, so its value is 0. π counts as a
    // letter and has no such value.
    return this.degree() === 0 ? this.leading : undefined;
  }

  /** In one letter, or in all together. */
  degree(letter?: string) {
    return Math.max(0, ...this.terms.map((term) => (letter ? (term.powers[letter] ?? 0) : degreeOf(term))));
  }

  /** What that power of the letter is multiplied by. */
  coefficient(letter: string, power: number) {
    // Multiplying by the negative power removes the letter: in 3x²y + 2x, the coefficient of x² is
    // 3y.
    const divisor = { coefficient: ONE, powers: { [letter]: -power } };
    const terms = this.terms.filter(({ powers }) => (powers[letter] ?? 0) === power);
    return new Polynomial(terms.map((term) => multiplyTerms(term, divisor)));
  }

  /** Without what all its terms have of π, which is never zero. */
  withoutPi() {
    const power = Math.min(...this.terms.map(({ powers }) => powers[PI] ?? 0));
    // πr² + πr becomes r² + r. Without terms the minimum above is Infinity, hence the check for
    // zero.
    return this.times(Polynomial.of(ONE, power > 0 && !this.isZero ? { [PI]: -power } : {}));
  }

  plus(other: Polynomial) {
    return new Polynomial([...this.terms, ...other.terms]);
  }
  minus(other: Polynomial) {
    return this.plus(other.negated());
  }
  negated() {
    return this.scaled(whole(-1));
  }
  scaled(factor: Rational) {
    return this.times(Polynomial.of(factor));
  }
  times(other: Polynomial) {
    return new Polynomial(this.terms.flatMap((a) => other.terms.map((b) => multiplyTerms(a, b))));
  }

  power(exponent: number): Polynomial {
    const [only, another] = this.terms;
    // A single term is raised directly: (2x³)⁴ = 16x¹². Several terms are multiplied out step by
    // step, which needs a whole exponent that isn't negative, as the recursion counts down to 0.
    if (only && !another && exponent <= MAX_POWER) {
      const powers = mapPowers([only], (letter) => (only.powers[letter] ?? 0) * exponent);
      return Polynomial.of(only.coefficient.power(BigInt(exponent)), powers);
    }
    if (exponent > MAX_DEGREE) throw tooLarge();
    return exponent === 0 ? Polynomial.of(ONE) : this.times(this.power(exponent - 1));
  }

  /** The quotient, if the division leaves no remainder. */
  over(divisor: Polynomial): Polynomial | undefined {
    // Long division by leading terms. For (x² - 1) / (x - 1) the first part is x, which leaves x -
    // 1; the next is 1, which leaves nothing, so the quotient is x + 1. A zero divisor gives
    // undefined.
    const [[first], [by]] = [this.terms, divisor.terms];
    if (!by) return undefined;
    if (!first) return this;
    const powers = mapPowers([first, by], (letter) => (first.powers[letter] ?? 0) - (by.powers[letter] ?? 0));
    if (Object.values(powers).some((power) => power < 0)) return undefined;
    const part = Polynomial.of(first.coefficient.over(by.coefficient), powers);
    // Subtracting cancels the leading term, so the rest shrinks in order until it is zero or can't
    // be divided. An undefined from deeper down is passed up.
    return this.minus(part.times(divisor)).over(divisor)?.plus(part);
  }

  commonDenominator() {
    return this.terms.reduce((common, { coefficient }) => lcm(common, coefficient.bottom), 1n);
  }

  /** The greatest common factor of its terms, with the sign of the first. */
  commonFactor() {
    // Starts from 0 because gcd(0, a) is a without its sign. 4/3x² + 2x has the tops 4 and 2 and
    // the common denominator 3, so its factor is 2/3x and 2x + 3 remains.
    const top = this.terms.reduce((common, { coefficient }) => gcd(common, coefficient.top), 0n);
    const powers = mapPowers(this.terms, (letter) => Math.min(...this.terms.map((term) => term.powers[letter] ?? 0)));
    return Polynomial.of(new Rational(this.leading.isNegative ? -top : top, this.commonDenominator()), powers);
  }

  tex(style?: NumberStyle) {
    return sumTex(this.terms.map((term) => termTex(term, style)));
  }
}
