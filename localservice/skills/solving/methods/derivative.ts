import { exactValue } from '../algebra/exactValue.ts';
import { ONE, type NumberStyle } from '../algebra/rational.ts';
import { constantOf, productsOf, sumOf, tidy } from '../algebra/tidy.ts';
import { Declined } from '../declined.ts';
import {
  bare,
  lettersOf,
  numeral,
  operation,
  substitute,
  type Expression,
  type FunctionName,
} from '../notation/expression.ts';
import { parse } from '../notation/parse.ts';
import { inline, texOf } from '../notation/tex.ts';
import { step, valueTex, type ProblemOf, type Step, type Working } from '../problem.ts';
import type { Topic } from '../topics.ts';
import { styleOf, valueOf } from './sides.ts';

const MAX_STEPS = 24;
const KNOWN: Record<FunctionName, string> = { sin: 'cos(u)', cos: '-sin(u)', tan: '1/cos(u)^2', ln: '1/u' };

/** A function of u, with its derivative, and what stands for u. */
type Composition = { outer: Expression; slope: Expression; inner: Expression };

export function differentiate({ expression, letter, isSecond, at }: ProblemOf<'differentiate'>): Working {
  const style = styleOf(expression);
  const writer = new Derivation(letter, style);
  const first = writer.derive(expression);
  const slope = isSecond ? writer.derive(first) : first;
  if (writer.steps.length > MAX_STEPS) throw new Declined('It has too many parts. Send them one by one.');
  const { topic, steps } = writer;
  if (!at) return { topic, steps, result: { kind: 'expression', value: { tex: texOf(slope) } } };

  const value = valueOf(exactValue(substitute(slope, { [letter]: { kind: 'brackets', inner: at } })), style);
  const place = inline(`${letter} = ${texOf(at)}`);
  const last = step('Put in the number', `Put ${place} into ${inline(texOf(slope))}.`, valueTex(value));
  return { topic, steps: [...steps, last], result: { kind: 'expression', value } };
}

function summandsOf(written: Expression): Expression[] {
  const node = bare(written);
  return node.kind === 'plus' || node.kind === 'minus' ? [...summandsOf(node.left), bare(node.right)] : [node];
}

/** Writes a step for each rule that it uses, the inner parts before what is built from them. */
class Derivation {
  readonly steps: Step[] = [];
  /** The outermost rule beyond the basic ones. */
  topic: Topic = 'derivative';
  private readonly letter: string;
  private readonly style: NumberStyle;

  constructor(letter: string, style: NumberStyle) {
    this.letter = letter;
    this.style = style;
  }

  derive(written: Expression): Expression {
    const node = bare(written);
    if (!this.varies(node)) {
      return this.note(
        'Differentiate the constant',
        'A constant never changes, so its derivative is zero.',
        node,
        numeral(0),
      );
    }
    if (node.kind === 'plus' || node.kind === 'minus') return this.sum(node);
    const rule = this.powerRule(node);
    if (rule) return this.note('Use the power rule', rule.words, node, rule.slope);

    const multiple = this.asMultiple(node);
    if (multiple) {
      const slope = operation(multiple.factor, 'times', this.derive(multiple.rest));
      return this.note(
        'Keep the constant factor',
        `The factor ${inline(texOf(multiple.factor))} stays as it is.`,
        node,
        slope,
      );
    }
    if (node.kind === 'times' || node.kind === 'beside') return this.productRule(node, node.left, node.right);
    if (node.kind === 'over' || node.kind === 'divided') return this.quotientRule(node, node.left, node.right);
    return this.chainRule(node, compositionOf(node, this.varies));
  }

  private varies = (node: Expression) => lettersOf(node).includes(this.letter);

  private note(title: string, words: string, node: Expression, slope: Expression, isShownRaw = false) {
    const tidied = tidy(slope, this.style);
    const forms = new Set([...(isShownRaw ? [texOf(slope)] : []), texOf(tidied)]);
    this.steps.push(
      step(title, words, `\\frac{d}{d${this.letter}}\\left(${texOf(node)}\\right) = ${[...forms].join(' = ')}`),
    );
    return tidied;
  }

  /** The derivative of a part. One that the power rule alone gives needs no steps of its own. */
  private part(node: Expression) {
    const isPlain = summandsOf(node).every((each) => !this.varies(each) || this.powerRule(each));
    return (isPlain ? new Derivation(this.letter, this.style) : this).derive(node);
  }

  private sum(node: Expression) {
    const termByTerm = (each: Expression): Expression =>
      each.kind === 'plus' || each.kind === 'minus'
        ? operation(termByTerm(each.left), each.kind, this.derive(each.right))
        : this.derive(each);
    const words = 'The derivative of a sum is the sum of the derivatives, so put the parts together with their signs.';
    return this.note('Use the sum rule', words, node, termByTerm(node));
  }

  private powerRule(node: Expression) {
    const [only, more] = productsOf(node);
    const [factor, another] = only?.factors ?? [];
    if (!only || more || !factor || another || texOf(factor.base) !== this.letter) return undefined;

    const { base, exponent } = factor;
    const lowered = exponent.minus(ONE);
    const slope = sumOf([
      { coefficient: only.coefficient.times(exponent), factors: lowered.isZero ? [] : [{ base, exponent: lowered }] },
    ]);
    if (exponent.isOne)
      return { slope, words: `${inline(this.letter)} has the derivative $1$, so only its coefficient is left.` };
    const asPower = `${only.coefficient.tex(this.style).replace(/^(-?)1$/, '$1')}${this.letter}^{${exponent.tex()}}`;
    const rewriting = asPower === texOf(node) ? '' : `Write it as ${inline(asPower)}. `;
    return {
      slope,
      words: `${rewriting}Multiply by the exponent ${inline(exponent.tex())}, then lower the exponent by one.`,
    };
  }

  private asMultiple(node: Expression) {
    if (node.kind === 'negative') return { factor: parse('-1'), rest: node.inner };
    if (node.kind === 'over' || node.kind === 'divided') {
      return this.varies(node.right)
        ? undefined
        : { factor: operation(numeral(1), 'over', node.right), rest: node.left };
    }
    if (node.kind !== 'times' && node.kind !== 'beside') return undefined;
    if (!this.varies(node.left)) return { factor: node.left, rest: node.right };
    return this.varies(node.right) ? undefined : { factor: node.right, rest: node.left };
  }

  private named(u: Expression, v: Expression) {
    const [du, dv] = [this.part(u), this.part(v)];
    const is = (name: string, value: Expression) => inline(`${name} = ${texOf(bare(value))}`);
    return { du, dv, words: `Take ${is('u', u)} and ${is('v', v)}. Then ${is("u'", du)} and ${is("v'", dv)}.` };
  }

  private productRule(node: Expression, u: Expression, v: Expression) {
    const { du, dv, words } = this.named(u, v);
    this.topic = 'productRule';
    const slope = operation(operation(du, 'times', v), 'plus', operation(u, 'times', dv));
    return this.note('Use the product rule', `${words} The rule is $u'v + uv'$.`, node, slope, true);
  }

  private quotientRule(node: Expression, u: Expression, v: Expression) {
    const { du, dv, words } = this.named(u, v);
    this.topic = 'quotientRule';
    const top = operation(operation(du, 'times', bare(v)), 'minus', operation(bare(u), 'times', dv));
    const slope = operation(top, 'over', operation(v, 'power', numeral(2)));
    return this.note('Use the quotient rule', `${words} The rule is $\\frac{u'v - uv'}{v^2}$.`, node, slope, true);
  }

  private chainRule(node: Expression, { outer, slope, inner }: Composition) {
    const outerSlope = substitute(slope, { u: inner });
    if (inner.kind === 'letter') {
      return this.note('Use a standard derivative', 'This one is worth knowing by heart.', node, outerSlope);
    }
    const innerSlope = this.part(inner);
    this.topic = 'chainRule';
    const words = [
      `The outer function is ${inline(texOf(outer))}, with the derivative ${inline(texOf(tidy(slope)))}.`,
      `The inner one is ${inline(`u = ${texOf(inner)}`)}, with the derivative ${inline(texOf(innerSlope))}. Multiply the two.`,
    ].join(' ');
    return this.note('Use the chain rule', words, node, operation(outerSlope, 'times', innerSlope), true);
  }
}

function compositionOf(node: Expression, varies: (node: Expression) => boolean): Composition {
  const u: Expression = { kind: 'letter', name: 'u' };
  if (node.kind === 'call')
    return { outer: { ...node, inner: u }, slope: parse(KNOWN[node.name]), inner: bare(node.inner) };
  if (node.kind === 'root') {
    const slope = tidy(parse(`(1/${node.index}) * u^(1/${node.index} - 1)`));
    return { outer: { ...node, inner: u }, slope, inner: bare(node.inner) };
  }
  if (node.kind !== 'power') throw new Declined();

  const exponent = constantOf(node.right);
  if (exponent) {
    const slope = tidy(parse(`(${exponent.tex()}) * u^(${exponent.minus(ONE).tex()})`));
    return { outer: { ...node, left: u }, slope, inner: bare(node.left) };
  }
  if (varies(node.left)) throw new Declined();
  const base = bare(node.left);
  const outer = operation(base, 'power', u);
  if (texOf(base) === 'e') return { outer, slope: outer, inner: bare(node.right) };
  if (exactValue(base).rational?.isNegative !== false) throw new Declined();
  return {
    outer,
    slope: operation(outer, 'beside', { kind: 'call', name: 'ln', inner: base }),
    inner: bare(node.right),
  };
}
