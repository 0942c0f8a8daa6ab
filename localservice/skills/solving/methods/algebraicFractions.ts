// Works out expressions with letters below a fraction bar, or to a negative power: each sum and each product becomes one
// fraction, with its top and its bottom in factors.
import { polynomialOf } from '../algebra/multiplyOut.ts';
import { mapPowers, Polynomial } from '../algebra/polynomial.ts';
import { gcd, lcm, ONE, Rational, whole } from '../algebra/rational.ts';
import { constantOf } from '../algebra/tidy.ts';
import { attempt, Declined, divisionByZero } from '../declined.ts';
import { bare, lettersOf, nodesOf, type Expression } from '../notation/expression.ts';
import { inBrackets, inline, sumTex, texOf } from '../notation/tex.ts';
import { step, type Step, type Working } from '../problem.ts';
import { factorise, productTex, takeOut, type Product } from './factoring.ts';
import { conditionFor } from './roots.ts';

type Fraction = { top: Product; bottom: Product };

const MAX_POWER = 20;
const UNIT: Product = { front: Polynomial.of(ONE), factors: [] };
const isUnit = (product: Product) => product.factors.length === 0 && product.front.constant?.isOne === true;

/** Whether a sum has come apart. */
const isSplit = ({ front, factors }: Product) => factors.length > 1 || (factors.length === 1 && !front.constant?.isOne);

const multiplied = (a: Product, b: Product): Product => ({
  front: a.front.times(b.front),
  factors: [...a.factors, ...b.factors],
});
const expanded = ({ front, factors }: Product) => factors.reduce((all, factor) => all.times(factor), front);

/** Without the factors of the other one. */
function without(product: Product, other: Product): Polynomial[] {
  const left = other.factors.map((factor) => factor.tex());
  return product.factors.filter((factor) => {
    const at = left.indexOf(factor.tex());
    if (at >= 0) left.splice(at, 1);
    return at < 0;
  });
}

function fractionTex({ top, bottom }: Fraction) {
  if (isUnit(bottom)) return productTex(top);
  const isNegative = top.front.leading.isNegative && !expanded(top).isZero;
  const above = isNegative ? { ...top, front: top.front.negated() } : top;
  return `${isNegative ? '-' : ''}\\frac{${productTex(above)}}{${productTex(bottom)}}`;
}

/** The largest term that divides both, with the sign of the second. */
function commonTerm(a: Polynomial, b: Polynomial) {
  const powers = mapPowers([...a.terms, ...b.terms], (letter) => Math.min(a.degree(letter), b.degree(letter)));
  const [top, bottom] = [a.leading, b.leading];
  // Both become whole numbers with nothing in common.
  const common = new Rational(gcd(top.top * bottom.bottom, bottom.top * top.bottom), top.bottom * bottom.bottom);
  return Polynomial.of(bottom.isNegative ? common.negated() : common, powers);
}

const asFactor = (fraction: Fraction) => {
  const tex = fractionTex(fraction);
  return isUnit(fraction.bottom) && fraction.top.factors.length > 0 ? inBrackets(tex) : tex;
};

function cancelled({ top, bottom }: Fraction): Fraction & { by: string } {
  if (top.front.isZero) return { top: { front: top.front, factors: [] }, bottom: UNIT, by: '' };
  const term = commonTerm(top.front, bottom.front);
  const [front, below] = [top.front.over(term), bottom.front.over(term)];
  if (!front || !below) throw new Declined();
  const [factors, factorsBelow] = [without(top, bottom), without(bottom, top)];
  const shared = without(top, { ...top, factors });
  return {
    top: { front, factors },
    bottom: { front: below, factors: factorsBelow },
    by: term.constant?.isOne && shared.length === 0 ? '' : productTex({ front: term, factors: shared }),
  };
}

class Work {
  readonly steps: Step[] = [];
  /** What has been divided by, and so is not zero. */
  readonly divisors = new Map<string, Polynomial>();

  private say(title: string, words: string, ...forms: string[]) {
    const distinct = forms.filter((form, at) => form !== forms[at - 1]);
    const said = step(title, words, distinct.join(' = '));
    const isKnown = this.steps.some(({ explanation }) => explanation === said.explanation);
    if (distinct.length > 1 && !isKnown) this.steps.push(said);
  }

  private cancel(fraction: Fraction): Fraction {
    const { by, ...rest } = cancelled(fraction);
    if (by && !isUnit(fraction.bottom))
      this.say(
        'Cancel the common factor',
        `Divide top and bottom by ${inline(by)}.`,
        fractionTex(fraction),
        fractionTex(rest),
      );
    return rest;
  }

  private turned({ top, bottom }: Fraction): Fraction {
    if (top.front.isZero) throw divisionByZero();
    for (const letter of top.front.withoutPi().letters) this.divisors.set(letter, Polynomial.of(ONE, { [letter]: 1 }));
    for (const factor of top.factors) this.divisors.set(factor.tex(), factor);
    const sign = Polynomial.of(whole(top.front.leading.isNegative ? -1 : 1));
    return { top: { ...bottom, front: bottom.front.times(sign) }, bottom: { ...top, front: top.front.times(sign) } };
  }

  valueOf(written: Expression): Fraction {
    const node = bare(written);
    if (!isFractional(node)) return cancelled({ top: factorise(polynomialOf(node)), bottom: UNIT });
    switch (node.kind) {
      case 'negative': {
        const { top, bottom } = this.valueOf(node.inner);
        return { top: { ...top, front: top.front.negated() }, bottom };
      }
      case 'plus':
      case 'minus':
        return this.sumOf(node);
      case 'power':
        return this.powerOf(node.left, constantOf(node.right));
      case 'times':
      case 'beside':
      case 'of':
      case 'divided':
      case 'over':
        return this.productOf(node);
      default:
        throw new Declined();
    }
  }

  private productOf(node: Expression): Fraction {
    const parts = factorsIn(node).map(({ node: part, isBelow }) => ({ part, isBelow, value: this.valueOf(part) }));
    const fractions = parts.map(({ value, isBelow }) => (isBelow ? this.turned(value) : value));
    const isTurned = parts.some(({ isBelow, value }) => isBelow && !isUnit(value.bottom));
    const all = fractions.reduce((a, b) => ({ top: multiplied(a.top, b.top), bottom: multiplied(a.bottom, b.bottom) }));
    if (isTurned) {
      const words = 'To divide by a number, multiply by it turned upside down.';
      this.say('Multiply by the reciprocal', words, texOf(node), fractions.map(asFactor).join(' \\times '));
    }
    const before = isTurned ? fractions.map(asFactor).join(' \\times ') : texOf(node);
    if (parts.some(({ value: { top, bottom } }) => isSplit(top) || isSplit(bottom))) {
      const words = 'Only factors can be cancelled, never single terms of a sum.';
      this.say('Factor the top and the denominator', words, before, fractionTex(all));
    } else if (parts.length > 2 || isTurned) {
      const words = 'Multiply top by top and bottom by bottom, and cancel if you can.';
      this.say('Multiply the fractions', words, before, fractionTex(all));
    }
    return this.cancel(all);
  }

  private powerOf(base: Expression, exponent?: Rational): Fraction {
    if (!exponent?.isWhole || Math.abs(exponent.toNumber()) > MAX_POWER) throw new Declined();
    const value = this.valueOf(base);
    if (exponent.isZero) {
      this.turned(value);
      this.say('Work out the power', 'Any number but zero to the power $0$ is $1$.', `${inPower(base)}^{0}`, '1');
      return { top: UNIT, bottom: UNIT };
    }
    const { top, bottom } = exponent.isNegative ? this.turned(value) : value;
    const size = exponent.abs().toNumber();
    const raised = (product: Product) => Array.from({ length: size }, () => product).reduce(multiplied);
    const result = cancelled({ top: raised(top), bottom: raised(bottom) });
    const words = exponent.isNegative
      ? 'A negative exponent means one over the power.'
      : 'The exponent says how many times the number is taken as a factor.';
    this.say('Work out the power', words, `${inPower(base)}^{${exponent.tex()}}`, fractionTex(result));
    return result;
  }

  private sumOf(node: Expression): Fraction {
    const terms = termsIn(node).map(({ node: term, isNegative }) => ({ isNegative, value: this.valueOf(term) }));
    const bottom = terms.map(({ value }) => value.bottom).reduce(commonMultiple);
    const tops = terms.map(({ isNegative, value }) => {
      const front = bottom.front.over(value.bottom.front);
      if (!front) throw new Declined();
      const top = multiplied(value.top, { front, factors: without(bottom, value.bottom) });
      return isNegative ? { ...top, front: top.front.negated() } : top;
    });
    const sum = tops.map(expanded).reduce((a, b) => a.plus(b));
    const below = productTex(bottom);
    const top = factoredAlong(sum, bottom.factors);
    const words = `Write all with the denominator ${inline(below)}, and add up the tops.`;
    const over = (above: string) => (isUnit(bottom) ? above : `\\frac{${above}}{${below}}`);
    this.say('Add over a common denominator', words, texOf(node), over(sumTex(tops.map(productTex))), over(sum.tex()));
    return this.cancel({ top, bottom });
  }
}

/** Only what stands below can be cancelled. Whatever else a sum holds may stay in one bracket. */
function factoredAlong(sum: Polynomial, factors: Polynomial[]): Product {
  const found: Polynomial[] = [];
  let rest = sum;
  for (const factor of factors) {
    const share = rest.isZero ? undefined : rest.over(factor);
    if (!share) continue;
    found.push(factor);
    rest = share;
  }
  const factored = attempt(() => factorise(rest));
  const { front, factors: others } = factored instanceof Declined ? takeOut(rest) : factored;
  return { front, factors: [...found, ...others] };
}

const inPower = (base: Expression) => (base.kind === 'letter' ? base.name : `\\left(${texOf(bare(base))}\\right)`);

function commonMultiple(a: Product, b: Product): Product {
  const powers = mapPowers([...a.front.terms, ...b.front.terms], (letter) =>
    Math.max(a.front.degree(letter), b.front.degree(letter)),
  );
  const number = lcm(a.front.leading.top, b.front.leading.top);
  return {
    front: Polynomial.of(whole(number < 0n ? -number : number), powers),
    factors: [...a.factors, ...without(b, a)],
  };
}

/** Of a product or a quotient. */
function factorsIn(written: Expression, isBelow = false): { node: Expression; isBelow: boolean }[] {
  const node = written.kind === 'brackets' && !['plus', 'minus'].includes(bare(written).kind) ? bare(written) : written;
  switch (node.kind) {
    case 'times':
    case 'beside':
    case 'of':
      return [...factorsIn(node.left, isBelow), ...factorsIn(node.right, isBelow)];
    case 'over':
    case 'divided':
      return [...factorsIn(node.left, isBelow), ...factorsIn(node.right, !isBelow)];
    default:
      return [{ node, isBelow }];
  }
}

function termsIn(written: Expression, isNegative = false): { node: Expression; isNegative: boolean }[] {
  const node = bare(written);
  if (node.kind !== 'plus' && node.kind !== 'minus') return [{ node, isNegative }];
  return [...termsIn(node.left, isNegative), ...termsIn(node.right, isNegative !== (node.kind === 'minus'))];
}

const isQuotient = ({ kind }: Expression) => kind === 'over' || kind === 'divided';

function hasPowerBelow(node: Expression) {
  if (node.kind !== 'power' || lettersOf(node.left).length === 0) return false;
  const exponent = constantOf(node.right);
  return exponent !== undefined && (exponent.isNegative || exponent.isZero);
}

/** Whether a letter stands above or below a fraction bar, or has a power that isn't positive. */
const isFractional = (expression: Expression) =>
  nodesOf(expression).some((node) => (isQuotient(node) && lettersOf(node).length > 0) || hasPowerBelow(node));

/** Whether something with a letter divides. */
export const hasLetterBelow = (expression: Expression) =>
  nodesOf(expression).some(
    (node) => (isQuotient(node) && 'right' in node && lettersOf(node.right).length > 0) || hasPowerBelow(node),
  );

export function workOutFraction(expression: Expression): Working {
  const work = new Work();
  const value = work.valueOf(expression);
  const factored = fractionTex(value);
  const tex = isUnit(value.bottom) ? expanded(value.top).tex() : factored;
  if (tex !== factored) {
    const words = 'Multiply every term inside a bracket by every term that it stands beside.';
    work.steps.push(step('Open the brackets with the distributive law', words, `${factored} = ${tex}`));
  }
  const conditions = [...new Set([...work.divisors.values()].map(conditionFor))];
  if (conditions.length > 0) {
    const words = 'The original fraction has no value where its bottom is zero, and cancelling does not change that.';
    work.steps.push(step('Note where the denominator is zero', words, ...conditions));
  }
  return { topic: 'cancelling', steps: work.steps, result: { kind: 'expression', value: { tex }, conditions } };
}
