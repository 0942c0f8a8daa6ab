/*
 * Evaluates an expression tree exactly, from the leaves up, with no rounding in the result. Values
 * travel as Surd; where a step needs a plain fraction, as under a root or in an exponent,
 * rationalValue narrows them or declines. Letters and natural logarithms are declined too.
 */
import { Declined } from '../declined.ts';
import type { Expression } from '../notation/expression.ts';
import { exactLogarithm } from './logarithm.ts';
import { Rational, whole } from './rational.ts';
import { valueAtAngle } from './specialAngles.ts';
import { Surd } from './surd.ts';

/** The value of an expression without letters. */
export function exactValue(node: Expression): Surd {
  switch (node.kind) {
    case 'number':
      return Surd.of(Rational.fromDecimal(node.digits));
    case 'mixed':
      // 2 3/4 becomes (2 · 4 + 3) / 4 = 11/4.
      return Surd.of(new Rational(node.whole * node.bottom + node.top, node.bottom));
    case 'brackets':
      return exactValue(node.inner);
    case 'negative':
      return exactValue(node.inner).negated();
    case 'percent':
      return exactValue(node.inner).over(Surd.of(whole(100)));
    case 'root':
      return Surd.root(rationalValue(node.inner), BigInt(node.index));
    case 'plus':
      return exactValue(node.left).plus(exactValue(node.right));
    case 'minus':
      return exactValue(node.left).minus(exactValue(node.right));
    case 'times':
    case 'beside':
    case 'of':
      return exactValue(node.left).times(exactValue(node.right));
    case 'divided':
    case 'over':
      return exactValue(node.left).over(exactValue(node.right));
    case 'power':
      // The base goes over unevaluated, since raise treats it differently for whole and fractional
      // exponents.
      return raise(node.left, rationalValue(node.right));
    case 'pi':
      return Surd.pi;
    case 'absolute': {
      const value = exactValue(node.inner);
      // The rounded number decides only the sign; the value returned stays exact.
      return value.toNumber() < 0 ? value.negated() : value;
    }
    case 'degrees':
      // Turned into radians: 90 degrees give 90 · π / 180 = π/2.
      return exactValue(node.inner)
        .times(Surd.pi)
        .over(Surd.of(whole(180)));
    case 'log':
      return Surd.of(exactLogarithm(rationalValue(node.left), rationalValue(node.right)));
    case 'call':
      if (node.name === 'ln') throw new Declined();
      return valueAtAngle(node.name, exactValue(node.inner));
    case 'letter':
      throw new Declined();
  }
}

export function rationalValue(node: Expression) {
  const { rational } = exactValue(node);
  if (!rational) throw new Declined();
  return rational;
}

function raise(base: Expression, exponent: Rational) {
  if (exponent.isWhole) return exactValue(base).power(exponent.top);
  const value = rationalValue(base);
  if (value.isNegative) throw new Declined('Books disagree about fractional powers of negative numbers.');
  // The root comes first: 8^(2/3) is the cube root 2, squared to 4. The bottom is positive, so a
  // negative exponent keeps its sign in the power.
  return Surd.root(value, exponent.bottom).power(exponent.top);
}
