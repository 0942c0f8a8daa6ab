/*
 * Expands an expression into a sum of terms, or declines what isn't a polynomial. multiplyOut and
 * polynomialOf call each other: factors are collected before they are multiplied, while the
 * resulting products stay separate for the caller. π is handled as a letter.
 */
import { Declined, divisionByZero } from '../declined.ts';
import { contains, lettersOf, type Expression } from '../notation/expression.ts';
import { rationalValue } from './exactValue.ts';
import { multiplyTerms, PI, Polynomial, type Term } from './polynomial.ts';
import { ONE } from './rational.ts';

export const polynomialOf = (node: Expression) => new Polynomial(multiplyOut(node));

const negated = (term: Term) => ({ ...term, coefficient: term.coefficient.negated() });
const eachByEach = (a: Polynomial, b: Polynomial) => a.terms.flatMap((x) => b.terms.map((y) => multiplyTerms(x, y)));

/** The terms that are left when the brackets are gone, before like ones are collected. */
export function multiplyOut(node: Expression): Term[] {
  // A part without letters becomes one number at once. π has to be kept out, as it has no rational
  // value.
  if (lettersOf(node).length === 0 && !contains(node, 'pi')) return [{ coefficient: rationalValue(node), powers: {} }];
  switch (node.kind) {
    case 'letter':
      return [{ coefficient: ONE, powers: { [node.name]: 1 } }];
    case 'pi':
      return [{ coefficient: ONE, powers: { [PI]: 1 } }];
    case 'brackets':
      return multiplyOut(node.inner);
    case 'negative':
      return multiplyOut(node.inner).map(negated);
    case 'plus':
      return [...multiplyOut(node.left), ...multiplyOut(node.right)];
    case 'minus':
      return [...multiplyOut(node.left), ...multiplyOut(node.right).map(negated)];
    case 'times':
    case 'beside':
    case 'of':
      // (x + 1)(x + 2) gives the four terms x², 2x, x and 2.
      return eachByEach(polynomialOf(node.left), polynomialOf(node.right));
    case 'divided':
    case 'over': {
      if (lettersOf(node.right).length > 0) throw new Declined('It has a letter in a denominator.');
      const divisor = rationalValue(node.right);
      if (divisor.isZero) throw divisionByZero();
      return polynomialOf(node.left).scaled(ONE.over(divisor)).terms;
    }
    case 'power': {
      const exponent = rationalValue(node.right);
      // A power of 0 is 1 only where its base isn't 0.
      if (!exponent.isWhole || exponent.top < 1n) throw new Declined();
      const base = polynomialOf(node.left);
      // A square keeps its single products, so (x + 1)² gives x², x, x and 1. Higher powers come
      // back collected.
      return exponent.top === 2n ? eachByEach(base, base) : base.power(exponent.toNumber()).terms;
    }
    default:
      throw new Declined();
  }
}
