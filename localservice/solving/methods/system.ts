import { polynomialOf } from '../algebra/multiplyOut.ts';
import { Polynomial } from '../algebra/polynomial.ts';
import { lcm, magnitude, whole, type Rational } from '../algebra/rational.ts';
import { Surd } from '../algebra/surd.ts';
import { Declined } from '../declined.ts';
import { substitute, type Equation } from '../notation/expression.ts';
import { parse } from '../notation/parse.ts';
import { equationTex, inline, texOf } from '../notation/tex.ts';
import { step, type ProblemOf, type Step, type Working } from '../problem.ts';
import { checkStep, onBothSides, sidesTex, styleOf, valueOf, type Sides } from './sides.ts';

type Pair = [Sides, Sides];

const countOf = (letter: string, { left }: Sides) => left.coefficient(letter, 1).leading;

/** Letters on the left and the number on the right, all whole. */
function standardForm({ left, right }: Equation): Sides {
  const difference = polynomialOf(left).minus(polynomialOf(right));
  if (difference.degree() !== 1) throw new Declined('I solve two equations together only when both are linear.');
  const { terms } = difference.scaled(whole(difference.commonDenominator()));
  const isNumber = ({ powers }: (typeof terms)[number]) => Object.keys(powers).length === 0;
  return {
    left: new Polynomial(terms.filter((term) => !isNumber(term))),
    right: new Polynomial(terms.filter(isNumber)).negated(),
  };
}

export function solveSystem({ equations, letters: [x, y] }: ProblemOf<'system'>): Working {
  const style = styleOf(...equations.flatMap(({ left, right }) => [left, right]));
  const pair: Pair = [standardForm(equations[0]), standardForm(equations[1])];
  const steps: Step[] = [];
  const lines = pair.map((sides) => sidesTex(sides));
  if (lines.join() !== equations.map(equationTex).join()) {
    const words =
      'Open any brackets, clear any fractions, and put the letters on the left and the numbers on the right.';
    steps.push(step('Write both in standard form', words, ...lines));
  }

  const effort = (letter: string) =>
    magnitude(countOf(letter, pair[0]).over(countOf(letter, pair[1])).top) +
    countOf(letter, pair[0]).over(countOf(letter, pair[1])).bottom;
  const ready = pair.find(({ left }) => left.letters.length === 1);
  const remaining = ready ?? eliminate(pair, effort(y) <= effort(x) ? y : x, steps);
  const [kept] = remaining.left.letters;
  if (!kept) {
    const isTrue = remaining.right.isZero;
    const words = isTrue
      ? 'What is left is always true: the two equations say the same, so every point of their line solves both.'
      : 'What is left is false: the two lines are parallel and never meet.';
    steps.push(step('Both letters have dropped out', words));
    return { topic: 'system', steps, result: { kind: isTrue ? 'wholeLine' : 'none' } };
  }

  const other = kept === x ? y : x;
  const keptValue = remaining.right.leading.over(remaining.left.leading);
  if (!remaining.left.leading.isOne) {
    const words = `Divide both sides of ${inline(sidesTex(remaining))} by ${inline(remaining.left.leading.tex())}.`;
    steps.push(step('Solve for the first unknown', words, `${kept} = ${keptValue.tex(style)}`));
  }

  const source = pair.find((sides) => !countOf(other, sides).isZero);
  if (!source) throw new Declined();
  const rest = source.right.leading.minus(countOf(kept, source).times(keptValue));
  const otherValue = rest.over(countOf(other, source));
  const forms = new Set([
    `${texOf(substitute(parse(source.left.tex()), { [kept]: parse(keptValue.tex(style)) }))} = ${source.right.tex()}`,
    `${Polynomial.of(countOf(other, source), { [other]: 1 }).tex()} = ${rest.tex(style)}`,
    `${other} = ${otherValue.tex(style)}`,
  ]);
  const words = `Put ${inline(`${kept} = ${keptValue.tex(style)}`)} into ${inline(sidesTex(source))}, and solve for ${inline(other)}.`;
  steps.push(step('Find the other by substitution', words, ...forms));

  const shown = (value: Rational) => valueOf(Surd.of(value), style);
  const values = { [x]: shown(kept === x ? keptValue : otherValue), [y]: shown(kept === y ? keptValue : otherValue) };
  return {
    topic: 'system',
    steps: [...steps, checkStep(equations, [values], style)],
    result: { kind: 'point', values },
  };
}

/** Adds its steps, and gives the equation that is left without the letter. */
function eliminate([first, second]: Pair, letter: string, steps: Step[]): Sides {
  const [a, b] = [countOf(letter, first), countOf(letter, second)];
  const common = whole(lcm(a.abs().top, b.abs().top));
  const [forFirst, forSecond] = [common.over(a.abs()), common.over(b.abs())];
  const [top, bottom] = [
    onBothSides(first, (side) => side.scaled(forFirst)),
    onBothSides(second, (side) => side.scaled(forSecond)),
  ];

  const changes = Object.entries({ first: forFirst, second: forSecond })
    .filter(([, factor]) => !factor.isOne)
    .map(([which, factor]) => `the ${which} equation by ${inline(factor.tex())}`);
  if (changes.length > 0) {
    const words = `Multiply ${changes.join(' and ')}, so that both have the same amount of ${inline(letter)}, apart from its sign.`;
    steps.push(step('Match one coefficient', words, sidesTex(top), sidesTex(bottom)));
  }

  const isOpposite = a.isNegative !== b.isNegative;
  const added = isOpposite ? bottom : onBothSides(bottom, (side) => side.negated());
  const remaining = { left: top.left.plus(added.left), right: top.right.plus(added.right) };
  const action = isOpposite ? 'Add the two equations' : 'Subtract the second equation from the first';
  steps.push(
    step('Remove a letter by elimination', `${action}. The terms with ${inline(letter)} cancel.`, sidesTex(remaining)),
  );
  return remaining;
}
