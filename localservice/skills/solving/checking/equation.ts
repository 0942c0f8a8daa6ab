import { lettersOf, nodesOf, replace, type Equation, type Expression } from '../notation/expression.ts';
import { parse } from '../notation/parse.ts';
import { texOf } from '../notation/tex.ts';
import type { ProblemOf, Result } from '../problem.ts';
import { gapAt, isClose, pointsFor, TOLERANCE, valueAt, type Point } from './measure.ts';
import { parabolaOf } from './parabola.ts';

const bottomsOf = ({ left, right }: Equation, letter: string) =>
  [left, right]
    .flatMap(nodesOf)
    .flatMap((node) => (node.kind === 'over' || node.kind === 'divided' ? node.right : []))
    .filter((bottom) => lettersOf(bottom).includes(letter));

const productOf = (nodes: Expression[], point: Point) =>
  nodes.reduce((product, node) => product * valueAt(node, point), 1);

/** All of them first. Of x - 1, x + 1 and their product, the last alone clears every fraction. */
const choicesOf = (nodes: Expression[]) => [nodes, ...nodes.map((node) => [node])];

/** The root, the bars, the logarithm or the power that hides the unknown. */
function hiderIn({ left, right }: Equation, letter: string) {
  return [left, right].flatMap(nodesOf).find((node) => {
    const hidden = node.kind === 'power' ? node.right : node;
    return ['root', 'absolute', 'log', 'power'].includes(node.kind) && lettersOf(hidden).includes(letter);
  });
}

/** How far the hidden part is from what would give its hider this value. Zero at least where it does. */
function hiddenGap(hider: Expression, value: number, point: Point) {
  switch (hider.kind) {
    case 'absolute':
      return valueAt(hider.inner, point) ** 2 - value ** 2;
    case 'root':
      return valueAt(hider.inner, point) - value ** hider.index;
    case 'log':
      return valueAt(hider.right, point) - valueAt(hider.left, point) ** value;
    case 'power': {
      const base = valueAt(hider.left, point);
      if (!(base > 0)) return NaN;
      return value > 0 ? valueAt(hider.right, point) - Math.log(value) / Math.log(base) : 1;
    }
    default:
      return NaN;
  }
}

/** The gap between the sides, or else one without the hider that is zero at least where they are equal. */
function openGapOf(equation: Equation, hider?: Expression) {
  if (!hider) return (point: Point) => gapAt(equation, point);
  const withName = (side: Expression) =>
    replace(side, (node) => (texOf(node) === texOf(hider) ? { kind: 'letter', name: '?' } : undefined));
  const named = { left: withName(equation.left), right: withName(equation.right) };
  return (point: Point) => {
    const [at0, at1, at2] = [0, 1, 2].map((value) => gapAt(named, { ...point, '?': value })) as [
      number,
      number,
      number,
    ];
    return isClose(at2 - at1, at1 - at0) ? hiddenGap(hider, at0 / (at0 - at1), point) : NaN;
  };
}

/** Each root must fit, and none may be missing: divided by its roots, the equation leaves at most a parabola. */
export function solvesEquation({ equation, letter }: ProblemOf<'solve'>, result: Result) {
  const bottoms = bottomsOf(equation, letter);
  const hider = hiderIn(equation, letter);
  const openGap = openGapOf(equation, hider);
  return pointsFor(lettersOf(equation.left, equation.right)).every((point) => {
    const at = (x: number) => ({ ...point, [letter]: x });
    const roots = result.kind === 'roots' ? result.values.map(({ tex }) => valueAt(parse(tex), point)) : [];
    const without = (clearing: Expression[]) => (x: number) =>
      roots.reduce((value, root) => value / (x - root), openGap(at(x)) * productOf(clearing, at(x)));
    const rest = choicesOf(bottoms)
      .map((clearing) => parabolaOf(without(clearing), roots))
      .find(Boolean);
    if (!rest) return false;
    if (result.kind === 'everyNumber') return rest.roots === 'all' && !hider;
    if (rest.roots === 'all' || (result.kind === 'roots' && result.letter !== letter)) return false;
    if (result.kind !== 'roots' && result.kind !== 'none' && result.kind !== 'noneReal') return false;

    const areDifferent = new Set(roots).size === roots.length;
    const below = (x: number) => productOf(bottoms, at(x));
    const isAllowed = (x: number) => Math.abs(below(x)) > TOLERANCE;
    const isTrue = (x: number) => isClose(gapAt(equation, at(x)), 0, 1e5);
    const isKnown = (x: number) =>
      roots.some((root) => isClose(x, root, 1e4)) || isClose(below(x), 0, 1e4) || (hider !== undefined && !isTrue(x));
    return (
      areDifferent &&
      roots.every((x) => isAllowed(x) && (hider === undefined || isTrue(x))) &&
      rest.roots.every(isKnown)
    );
  });
}
