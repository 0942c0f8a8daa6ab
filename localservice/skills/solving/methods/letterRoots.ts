// Simplifies roots with letters in them, and powers of letters whose exponents are fractions.
import { conjugateOf, product, rootTermsOf, rootTermsTex, type Look, type RootTerm } from '../algebra/rootTerms.ts';
import { isClose, pointsFor, valueAt } from '../checking/measure.ts';
import { Declined } from '../declined.ts';
import { bare, contains, lettersOf, nodesOf, replace, type Expression } from '../notation/expression.ts';
import { parse } from '../notation/parse.ts';
import { inline, texOf } from '../notation/tex.ts';
import { step, type Step, type Working } from '../problem.ts';

const isRootOfLetters = (node: Expression) => node.kind === 'root' && lettersOf(node).length > 0;
const isFractionalPower = (node: Expression) => node.kind === 'power' && contains(node.right, 'over');

export const hasLetterRoots = (expression: Expression) =>
  nodesOf(expression).some((node) => isRootOfLetters(node) || (isFractionalPower(node) && lettersOf(node).length > 0));

/** Whether two formulas are worth the same wherever the first has a value. */
function isAlways(expression: Expression, tex: string) {
  const claimed = parse(tex);
  return pointsFor(lettersOf(expression)).every((point) => {
    const value = valueAt(expression, point);
    return !Number.isFinite(value) || isClose(value, valueAt(claimed, point));
  });
}

/** √(x²) is x for positive numbers only, and |x| for all. Only the letters that need them get bars. */
function faithful(expression: Expression, look: Look, texWith: (look: Look) => string) {
  const isRight = (barred: string[]) => isAlways(expression, texWith({ ...look, barred }));
  const letters = lettersOf(expression);
  if (isRight([])) return texWith(look);
  if (!isRight(letters)) return undefined;
  const needed = letters.reduce((barred, letter) => {
    const others = barred.filter((each) => each !== letter);
    return isRight(others) ? others : barred;
  }, letters);
  return texWith({ ...look, barred: needed });
}

/** Of a quotient whose bottom keeps a root, after both sides are multiplied by what removes it. */
function withoutRootBelow(expression: Expression): { top: RootTerm[]; bottom: RootTerm[]; by: RootTerm[] } | undefined {
  if (expression.kind !== 'over' && expression.kind !== 'divided') return undefined;
  const bottom = rootTermsOf(expression.right);
  const by = conjugateOf(bottom);
  const hasRoots = bottom.some(({ powers }) => Object.values(powers).some((power) => !power.isWhole));
  return by && hasRoots
    ? { top: product(rootTermsOf(expression.left), by), bottom: product(bottom, by), by }
    : undefined;
}

export function simplifyRoots(written: Expression): Working {
  const expression = bare(written);
  const look: Look = { hasPowers: !contains(expression, 'root') };
  const steps: Step[] = [];
  const roots = [
    ...new Map(
      nodesOf(expression)
        .filter(isRootOfLetters)
        .map((node) => [texOf(node), node]),
    ).values(),
  ];
  const inner = new Map<string, string>();
  for (const root of roots) {
    const tex = faithful(root, look, (each) => rootTermsTex(rootTermsOf(root), each));
    if (!tex || tex === texOf(root)) continue;
    inner.set(texOf(root), tex);
    const words = 'Split off the largest power whose root comes out. The rest stays inside.';
    const bars = tex.includes('|') ? ' A root is never negative, so a letter that may be gets bars.' : '';
    steps.push(step('Simplify the root', words + bars, `${texOf(root)} = ${tex}`));
  }

  const fraction = withoutRootBelow(expression);
  const texWith = (each: Look) =>
    fraction
      ? `\\frac{${rootTermsTex(fraction.top, each)}}{${rootTermsTex(fraction.bottom, each)}}`
      : rootTermsTex(rootTermsOf(expression), each);
  const always = faithful(expression, look, texWith);
  const tex = always ?? texWith(look);
  const rest = replace(expression, (node) => {
    const simpler = inner.get(texOf(node));
    return simpler === undefined ? undefined : parse(simpler);
  });
  if (fraction) {
    const words = `Multiply top and bottom by ${inline(rootTermsTex(fraction.by, look))}, which leaves no root below.`;
    steps.push(step('Clear the root from the denominator', words, `${texOf(expression)} = ${tex}`));
  } else if (texOf(bare(rest)) !== tex) {
    const isSum = expression.kind === 'plus' || expression.kind === 'minus';
    const [title, words] = isSum
      ? ['Collect like terms', 'Only multiples of the same root can be put together.']
      : look.hasPowers
        ? [
            'Use the laws of exponents',
            'Multiplying adds exponents, dividing subtracts them, and a power of a power multiplies them.',
          ]
        : ['Multiply', 'Multiply each part by each part. Roots go together as $\\sqrt{a}\\sqrt{b} = \\sqrt{ab}$.'];
    const withoutBars = !always && texOf(rest).includes('|') ? ' For positive letters the bars can go.' : '';
    steps.push(step(title, words + withoutBars, `${texOf(bare(rest))} = ${tex}`));
  }
  if (steps.length === 0) throw new Declined();
  const conditions = always ? [] : lettersOf(expression).map((letter) => `${letter} > 0`);
  return { topic: 'roots', steps, result: { kind: 'expression', value: { tex }, conditions } };
}
