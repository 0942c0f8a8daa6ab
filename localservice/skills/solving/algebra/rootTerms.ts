// Sums whose terms have roots of letters, such as 3x√(2y): each term is a number times powers of letters and prime numbers,
// whose exponents may be fractions. All of it holds for positive letters.
import { Declined, divisionByZero, NoValue, tooLarge } from '../declined.ts';
import { bare, lettersOf, type Expression } from '../notation/expression.ts';
import { sumTex } from '../notation/tex.ts';
import { exactValue } from './exactValue.ts';
import { lcm, magnitude, ONE, Rational, whole, ZERO } from './rational.ts';
import { constantOf } from './tidy.ts';

type Powers = Record<string, Rational>;
export type RootTerm = { coefficient: Rational; powers: Powers };

const LARGEST = 10n ** 12n;
const MAX_TERMS = 16;
const MAX_POWER = 12;

const floor = ({ top, bottom }: Rational) => {
  const down = top / bottom;
  return top < 0n && top % bottom !== 0n ? down - 1n : down;
};

function primesOf(value: bigint): Powers {
  if (value > LARGEST) throw tooLarge();
  const powers: Powers = {};
  let rest = Number(value);
  for (let prime = 2; prime * prime <= rest; prime++)
    for (; rest % prime === 0; rest /= prime) powers[prime] = (powers[prime] ?? ZERO).plus(ONE);
  if (rest > 1) powers[rest] = (powers[rest] ?? ZERO).plus(ONE);
  return powers;
}

const together = (a: Powers, b: Powers): Powers =>
  Object.fromEntries(
    [...new Set([...Object.keys(a), ...Object.keys(b)])].map((base) => [base, (a[base] ?? ZERO).plus(b[base] ?? ZERO)]),
  );

/** Whole powers of numbers go into the coefficient, so that equal roots look alike. */
function tidied({ coefficient, powers }: RootTerm): RootTerm {
  let number = coefficient;
  const rest = Object.entries(powers).flatMap(([base, exponent]) => {
    if (!/^\d/.test(base)) return exponent.isZero ? [] : [[base, exponent] as const];
    const outside = floor(exponent);
    number = number.times(whole(BigInt(base)).power(outside));
    const inside = exponent.minus(whole(outside));
    return inside.isZero ? [] : [[base, inside] as const];
  });
  return { coefficient: number, powers: Object.fromEntries(rest.sort(([a], [b]) => (a < b ? -1 : 1))) };
}

const keyOf = ({ powers }: RootTerm) =>
  Object.entries(powers)
    .map(([base, exponent]) => `${base}^${exponent.tex()}`)
    .join();

function collected(terms: RootTerm[]): RootTerm[] {
  const sum = [...Map.groupBy(terms.map(tidied), keyOf).values()]
    .map((like) => like.reduce((all, term) => ({ ...all, coefficient: all.coefficient.plus(term.coefficient) })))
    .filter(({ coefficient }) => !coefficient.isZero);
  if (sum.length > MAX_TERMS) throw tooLarge();
  return sum;
}

const negated = (terms: RootTerm[]) => terms.map((term) => ({ ...term, coefficient: term.coefficient.negated() }));
export const product = (a: RootTerm[], b: RootTerm[]) =>
  collected(
    a.flatMap((x) =>
      b.map((y) => ({ coefficient: x.coefficient.times(y.coefficient), powers: together(x.powers, y.powers) })),
    ),
  );

function raised(terms: RootTerm[], exponent: Rational, isRoot = false): RootTerm[] {
  const [only, another] = terms;
  if (exponent.isWhole && !exponent.isNegative && (another || !only)) {
    if (exponent.isZero || exponent.toNumber() > MAX_POWER) throw new Declined();
    return Array.from({ length: exponent.toNumber() }, () => terms).reduce(product);
  }
  if (!only) throw exponent.isNegative ? divisionByZero() : new Declined();
  if (another) throw new Declined();
  const { coefficient } = only;
  if (coefficient.isNegative && exponent.bottom % 2n === 0n)
    throw new NoValue('It takes an even root of a negative number, which is not a real number.');
  if (coefficient.isNegative && !exponent.isWhole && !isRoot) throw new Declined();
  const isNegative = coefficient.isNegative && exponent.top % 2n !== 0n;
  const below = Object.entries(primesOf(coefficient.bottom)).map(([prime, power]) => [prime, power.negated()]);
  const all = together(
    together(primesOf(magnitude(coefficient.top)), Object.fromEntries(below) as Powers),
    only.powers,
  );
  const powers = Object.fromEntries(Object.entries(all).map(([base, power]) => [base, power.times(exponent)]));
  return collected([{ coefficient: whole(isNegative ? -1 : 1), powers }]);
}

export function rootTermsOf(written: Expression): RootTerm[] {
  const node = bare(written);
  const rational = lettersOf(node).length === 0 ? constantOf(node) : undefined;
  if (rational) return collected([{ coefficient: rational, powers: {} }]);
  switch (node.kind) {
    case 'letter':
      return [{ coefficient: ONE, powers: { [node.name]: ONE } }];
    case 'negative':
      return negated(rootTermsOf(node.inner));
    case 'plus':
      return collected([...rootTermsOf(node.left), ...rootTermsOf(node.right)]);
    case 'minus':
      return collected([...rootTermsOf(node.left), ...negated(rootTermsOf(node.right))]);
    case 'times':
    case 'beside':
    case 'of':
      return product(rootTermsOf(node.left), rootTermsOf(node.right));
    case 'over':
    case 'divided':
      return product(rootTermsOf(node.left), raised(rootTermsOf(node.right), whole(-1)));
    case 'root':
      return raised(rootTermsOf(node.inner), new Rational(1n, BigInt(node.index)), true);
    case 'power': {
      const exponent = exactValue(node.right).rational;
      if (!exponent) throw new Declined();
      return raised(rootTermsOf(node.left), exponent);
    }
    default:
      throw new Declined();
  }
}

/** a - b for a + b, where both have square roots at most: their product has none. */
export function conjugateOf(terms: RootTerm[]): RootTerm[] | undefined {
  const [first, second, third] = terms;
  const isSquare = ({ powers }: RootTerm) => Object.values(powers).every(({ bottom }) => bottom <= 2n);
  return first && second && !third && terms.every(isSquare) ? [first, ...negated([second])] : undefined;
}

const powerTex = (base: string, exponent: Rational) => (exponent.isOne ? base : `${base}^{${exponent.tex()}}`);

/** With a root for each power that is a fraction, or with that power. Letters that could be negative may get bars. */
export type Look = { hasPowers?: boolean; barred?: string[] };

function termTex({ coefficient, powers }: RootTerm, { hasPowers, barred }: Look) {
  const letters = Object.entries(powers).filter(([base]) => !/^\d/.test(base));
  const outside = letters.flatMap(([letter, exponent]) => {
    const size = hasPowers ? exponent : whole(floor(exponent));
    return size.isZero ? [] : [{ letter, size }];
  });
  const inside = Object.entries(powers).flatMap(([base, exponent]) => {
    const rest = exponent.minus(whole(floor(exponent)));
    return rest.isZero || (hasPowers && !/^\d/.test(base)) ? [] : [{ base, rest }];
  });
  const index = inside.reduce((common, { rest }) => lcm(common, rest.bottom), 1n);
  const numbers = inside.filter(({ base }) => /^\d/.test(base));
  const number = numbers.reduce((all, { base, rest }) => all * BigInt(base) ** rest.times(whole(index)).top, 1n);
  const radicand =
    (number === 1n ? '' : String(number)) +
    inside.flatMap(({ base, rest }) => (/^\d/.test(base) ? [] : powerTex(base, rest.times(whole(index))))).join('');
  const root = radicand && `\\sqrt${index === 2n ? '' : `[${index}]`}{${radicand}}`;
  const side = (isBelow: boolean) =>
    outside
      .filter(({ size }) => size.isNegative === isBelow)
      .map(({ letter, size }) => {
        const tex = powerTex(letter, size.abs());
        return barred?.includes(letter) && size.isWhole && size.top % 2n !== 0n ? `\\left|${tex}\\right|` : tex;
      })
      .join('');
  const [above, below] = [side(false) + root, side(true)];
  const [top, bottom] = [String(magnitude(coefficient.top)), String(coefficient.bottom)].map((each, at) =>
    each === '1' && [above, below][at] ? '' : each,
  );
  const isWhole = bottom === '1' && !below;
  const tex = isWhole ? `${top}${above}` : `\\frac{${top}${above}}{${bottom === '1' ? '' : bottom}${below}}`;
  return coefficient.isNegative ? `-${tex}` : tex;
}

export const rootTermsTex = (terms: RootTerm[], look: Look = {}) =>
  terms.length === 0 ? '0' : sumTex(terms.map((term) => termTex(term, look)));
