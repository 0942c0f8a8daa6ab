// Tidies functions, which are more than polynomials: a term is a number times powers of any expressions.
import { tooLarge } from '../declined.ts';
import { bare, contains, numeral, operation, type Expression } from '../notation/expression.ts';
import { parse } from '../notation/parse.ts';
import { texOf } from '../notation/tex.ts';
import { exactValue } from './exactValue.ts';
import { ONE, Rational, whole, ZERO, type NumberStyle } from './rational.ts';

const MAX_TERMS = 24;
const HALF = new Rational(1n, 2n);

type Factor = { base: Expression; exponent: Rational };
export type Product = { coefficient: Rational; factors: Factor[] };

const isSum = ({ kind }: Expression) => kind === 'plus' || kind === 'minus';
const alone = (base: Expression, exponent = ONE): Product => ({ coefficient: ONE, factors: [{ base, exponent }] });
const negated = (product: Product) => ({ ...product, coefficient: product.coefficient.negated() });

/** The value of an expression that is plainly a fraction. */
export function constantOf(node: Expression) {
  return contains(node, 'letter', 'pi', 'call', 'root') ? undefined : exactValue(node).rational;
}

export const tidy = (node: Expression, style: NumberStyle = 'fraction') => sumOf(productsOf(node), style);

export function productsOf(node: Expression): Product[] {
  const constant = constantOf(node);
  if (constant) return collect([{ coefficient: constant, factors: [] }]);
  switch (node.kind) {
    case 'brackets':
      return productsOf(node.inner);
    case 'negative':
      return productsOf(node.inner).map(negated);
    case 'plus':
      return collect([...productsOf(node.left), ...productsOf(node.right)]);
    case 'minus':
      return collect([...productsOf(node.left), ...productsOf(node.right).map(negated)]);
    case 'times':
    case 'beside':
    case 'of':
      return multiply(productsOf(node.left), productsOf(node.right));
    case 'divided':
    case 'over':
      return multiply(productsOf(node.left), raise(productsOf(node.right), whole(-1)));
    case 'root':
      return raise(productsOf(node.inner), new Rational(1n, BigInt(node.index)));
    case 'power': {
      const exponent = constantOf(node.right);
      if (exponent) return raise(productsOf(node.left), exponent);
      return [alone(operation(tidy(node.left), 'power', tidy(node.right)))];
    }
    case 'call':
      return [alone({ ...node, inner: tidy(node.inner) })];
    default:
      return [alone(node)];
  }
}

function collect(products: Product[]) {
  const keyOf = ({ factors }: Product) =>
    factors
      .map(({ base, exponent }) => `${texOf(base)}^${exponent.tex()}`)
      .sort()
      .join();
  const collected = [...Map.groupBy(products, keyOf).values()]
    .map((like) => like.reduce((sum, each) => ({ ...sum, coefficient: sum.coefficient.plus(each.coefficient) })))
    .filter(({ coefficient }) => !coefficient.isZero);
  if (collected.length > MAX_TERMS) throw tooLarge();
  return collected;
}

/** A sum stays in its bracket beside another bracket, as in 3(2x + 1)(x² + x)². */
function multiply(a: Product[], b: Product[]) {
  const hasBracket = (side: Product[]) =>
    side.length === 1 && side.some(({ factors }) => factors.some(({ base }) => isSum(base)));
  const beside = (side: Product[], other: Product[]) =>
    side.length > 1 && hasBracket(other) ? [alone(sumOf(side))] : side;
  return collect(beside(a, b).flatMap((x) => beside(b, a).map((y) => product(x, y))));
}

function product(a: Product, b: Product): Product {
  const factors = [...Map.groupBy([...a.factors, ...b.factors], ({ base }) => texOf(base)).values()]
    .map((same) => same.reduce((all, each) => ({ ...all, exponent: all.exponent.plus(each.exponent) })))
    .filter(({ exponent }) => !exponent.isZero);
  return { coefficient: a.coefficient.times(b.coefficient), factors };
}

/** Only whole exponents go inside a product: the root of x² is not x. */
function raise(products: Product[], exponent: Rational): Product[] {
  if (exponent.isOne) return products;
  if (exponent.isZero) return [{ coefficient: ONE, factors: [] }];
  const [only = { coefficient: ZERO, factors: [] }, more] = products;
  const root = only.factors.length === 0 ? only.coefficient.root(exponent.bottom) : undefined;
  const coefficient = exponent.isWhole ? only.coefficient : root;
  if (more || !coefficient) return [alone(sumOf(products), exponent)];
  const factors = only.factors.map((factor) => ({ ...factor, exponent: factor.exponent.times(exponent) }));
  return collect([{ coefficient: coefficient.power(exponent.top), factors }]);
}

/** A sum of powers of the letter goes from the highest down. Any other keeps the order of the rule that made it. */
function inOrder(products: Product[]) {
  const degreeOf = ({ factors }: Product) => factors[0]?.exponent.toNumber() ?? 0;
  const arePowers = products.every(
    ({ factors }) => factors.length < 2 && factors.every(({ base }) => texOf(base).match(/^[^e\d]$/)),
  );
  return arePowers ? products.toSorted((a, b) => degreeOf(b) - degreeOf(a)) : products;
}

export function sumOf(products: Product[], style: NumberStyle = 'fraction'): Expression {
  let sum: Expression | undefined;
  for (const { coefficient, factors } of inOrder(products)) {
    const term = termOf({ coefficient: coefficient.abs(), factors }, style);
    if (sum) sum = operation(sum, coefficient.isNegative ? 'minus' : 'plus', term);
    else sum = coefficient.isNegative ? { kind: 'negative', inner: term } : term;
  }
  return sum ?? numeral(0);
}

/** Letters, then brackets, then exponentials, then functions. */
function placeOf({ base }: Factor) {
  return ['number', 'pi', 'letter', 'plus', 'minus', 'power', 'call'].indexOf(base.kind);
}

function termOf({ coefficient, factors }: Product, style: NumberStyle): Expression {
  const ordered = factors.toSorted((a, b) => placeOf(a) - placeOf(b));
  const decimal = style === 'decimal' ? coefficient.decimal() : undefined;
  const side = (number: string, isBelow: boolean) => {
    const powers = ordered.filter(({ exponent }) => exponent.isNegative === isBelow).map(powerOf);
    const parts = number === '1' && powers.length > 0 ? powers : [parse(number), ...powers];
    return parts.reduce((all, part) => operation(all, 'beside', part));
  };
  const [top, bottom] = [
    side(decimal ?? String(coefficient.top), false),
    side(decimal ? '1' : String(coefficient.bottom), true),
  ];
  return texOf(bottom) === '1' ? top : operation(top, 'over', bottom);
}

function powerOf({ base, exponent }: Factor): Expression {
  const size = exponent.abs();
  if (size.isOne) return base;
  if (size.equals(HALF)) return { kind: 'root', index: 2, inner: base };
  // As a root, an odd one keeps its values for negative numbers.
  if (size.bottom % 2n === 1n && size.bottom > 1n && size.bottom < 10n) {
    return { kind: 'root', index: Number(size.bottom), inner: powerOf({ base, exponent: whole(size.top) }) };
  }
  return operation(bare(base), 'power', parse(size.tex()));
}
