import { polynomialOf } from '../algebra/multiplyOut.ts';
import type { Polynomial } from '../algebra/polynomial.ts';
import { ONE, whole, type NumberStyle, type Rational } from '../algebra/rational.ts';
import { Surd } from '../algebra/surd.ts';
import { Declined } from '../declined.ts';
import { bare, type Equation } from '../notation/expression.ts';
import { inline } from '../notation/tex.ts';
import { step, type ProblemOf, type Step, type Working } from '../problem.ts';
import { factorise } from './factoring.ts';
import { checkStep, sidesTex, takingAway, valueOf, type Sides } from './sides.ts';

type Found = { steps: Step[]; roots: Surd[] };

const signed = (value: Rational) => (value.isNegative ? `(${value.tex()})` : value.tex());

/** The two factors of "(x - 2)(x + 3) = 0", which nobody would multiply out. */
export function givenFactors({ left, right }: Equation) {
  const product = bare(left);
  if ((product.kind !== 'beside' && product.kind !== 'times') || !polynomialOf(right).isZero) return undefined;
  const factors = [polynomialOf(product.left), polynomialOf(product.right)];
  return factors.every((factor) => factor.degree() === 1) ? factors : undefined;
}

export function solveFactored(problem: ProblemOf<'solve'>, factors: Polynomial[], style: NumberStyle) {
  return conclude(problem, byZeroProduct(factors, problem.letter, style), style);
}

/** Goes on from tidy sides. */
export function solveQuadratic(problem: ProblemOf<'solve'>, sides: Sides, style: NumberStyle): Working {
  const { letter } = problem;
  const difference = sides.left.minus(sides.right);
  if (difference.letters.length > 1) throw new Declined();
  const { steps, roots } = difference.coefficient(letter, 1).isZero
    ? bySquareRoot(difference, sides, letter)
    : fromStandardForm(difference, sides, letter, style);
  return conclude(problem, { steps, roots }, style);
}

function conclude({ equation, letter }: ProblemOf<'solve'>, { steps, roots }: Found, style: NumberStyle): Working {
  if (roots.length === 0) return { topic: 'quadratic', steps, result: { kind: 'noneReal' } };
  const distinct = new Map(roots.map((root) => [root.tex(), root]));
  const ascending = [...distinct.values()].sort((a, b) =>
    a.rational && b.rational ? a.rational.minus(b.rational).toNumber() : 0,
  );
  const values = ascending.map((root) => valueOf(root, style));
  const check = checkStep(
    [equation],
    values.map((value) => ({ [letter]: value })),
    style,
  );
  return { topic: 'quadratic', steps: [...steps, check], result: { kind: 'roots', letter, values } };
}

function bySquareRoot(difference: Polynomial, sides: Sides, letter: string): Found {
  const square = difference.coefficient(letter, 0).leading.negated().over(difference.leading);
  const alone = `${letter}^{2} = ${square.tex()}`;
  const words = `There is no term with ${inline(letter)} alone. Gather the squares on the left and the numbers on the right, and divide by the coefficient.`;
  const steps = alone === sidesTex(sides) ? [] : [step('Get the square on its own', words, alone)];
  if (square.isNegative) {
    const complex = `${letter} = \\pm ${imaginaryTex(Surd.root(square.abs()))}`;
    const verdict = `The square of a real number is never negative. If you have met complex numbers, they give ${inline(complex)}.`;
    return { steps: [...steps, step('Look at the sign', verdict)], roots: [] };
  }
  const root = Surd.root(square);
  const both = square.isZero
    ? step('Take the square root', 'Only zero has the square zero.', `${letter} = 0`)
    : step(
        'Take the square root',
        'A number and its opposite have the same square, so there are two solutions.',
        [...new Set([letter, `\\pm\\sqrt{${square.tex()}}`, `\\pm${root.tex()}`])].join(' = '),
      );
  return { steps: [...steps, both], roots: [root.negated(), root] };
}

const imaginaryTex = (size: Surd) => (size.rational?.isOne ? 'i' : `${size.tex()}\\,i`);

function fromStandardForm(difference: Polynomial, sides: Sides, letter: string, style: NumberStyle): Found {
  const steps: Step[] = [];
  if (!sides.right.isZero) {
    steps.push(
      step(
        'Bring it into standard form',
        `${takingAway(sides.right)}, so that one side is zero.`,
        `${difference.tex()} = 0`,
      ),
    );
  }
  const common = difference.commonFactor().leading;
  const standard = difference.scaled(ONE.over(common));
  if (!common.isOne) {
    const words = `Divide both sides by ${inline(common.tex())}. The numbers get simpler, and zero stays zero.`;
    steps.push(step('Divide by the common factor', words, `${standard.tex()} = 0`));
  }

  const [a, b, c] = [
    standard.leading,
    standard.coefficient(letter, 1).leading,
    standard.coefficient(letter, 0).leading,
  ];
  const discriminant = b.times(b).minus(whole(4).times(a).times(c));
  if (discriminant.root(2n)) {
    const { steps: factoring, front, factors } = factorise(standard);
    const found = byZeroProduct(front.constant ? factors : [front, ...factors], letter, style);
    return { steps: [...steps, ...factoring, ...found.steps], roots: found.roots };
  }

  const named = `Here ${inline(`a = ${a.tex()}`)}, ${inline(`b = ${b.tex()}`)} and ${inline(`c = ${c.tex()}`)}.`;
  const work = `b^{2} - 4ac = ${signed(b)}^{2} - 4 \\times ${a.tex()} \\times ${signed(c)} = ${discriminant.tex()}`;
  steps.push(step('Work out the discriminant', `It does not factor with whole numbers. ${named}`, work));

  const twiceA = a.times(whole(2));
  const [middle, spread] = [Surd.of(b.negated().over(twiceA)), Surd.root(discriminant.abs()).over(Surd.of(twiceA))];
  if (discriminant.isNegative) {
    const complex = `${letter} = ${middle.tex()} \\pm ${imaginaryTex(spread)}`;
    const words = `The discriminant is negative, and no real number is its square root. If you have met complex numbers, they give ${inline(complex)}.`;
    return { steps: [...steps, step('Look at the sign', words)], roots: [] };
  }
  const roots = [middle.minus(spread), middle.plus(spread)];
  const formula = `${letter} = \\frac{-b \\pm \\sqrt{b^{2} - 4ac}}{2a} = \\frac{${b.negated().tex()} \\pm \\sqrt{${discriminant.tex()}}}{${twiceA.tex()}}`;
  const words = 'The discriminant is positive, so there are two solutions: one with the minus and one with the plus.';
  return {
    steps: [
      ...steps,
      step('Use the quadratic formula', words, formula, ...roots.map((root) => `${letter} = ${root.tex()}`)),
    ],
    roots,
  };
}

function byZeroProduct(factors: Polynomial[], letter: string, style: NumberStyle): Found {
  const solved = factors.map((factor) => {
    const root = factor.coefficient(letter, 0).leading.negated().over(factor.leading);
    const forms = new Set([`${factor.tex(style)} = 0`, `${letter} = ${root.tex(style)}`]);
    return { root: Surd.of(root), line: [...forms].join(' \\;\\Rightarrow\\; ') };
  });
  const words = 'A product is zero only if one of its factors is. Set each factor to zero and solve.';
  const lines = new Set(solved.map(({ line }) => line));
  return { steps: [step('Use the zero product rule', words, ...lines)], roots: solved.map(({ root }) => root) };
}
