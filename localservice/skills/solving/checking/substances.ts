import type { ProblemOf, Result } from '../problem.ts';
import { atomsIn, massOf } from '../substances/formula.ts';
import { isClose } from './measure.ts';

const SIDE = /(\d*)((?:\\text\{[^{}]*\}|_\{\d+\})+)/g;

/** Reads the equation back, and counts its atoms one by one. */
export function isBalanced({ left, right }: ProblemOf<'balance'>, result: Result) {
  if (result.kind !== 'expression') return false;
  const sides = result.value.tex.split(' \\rightarrow ').map((side) =>
    [...side.matchAll(SIDE)].map(([, factor, tex = '']) => ({
      factor: Number(factor || 1),
      formula: tex.replace(/\\text|[{}_]/g, ''),
    })),
  );
  const written = sides.map((side) => side.map(({ formula }) => formula).join());
  const atoms = sides.map((side) =>
    side
      .flatMap(({ factor, formula }) =>
        [...(atomsIn(formula) ?? [])].map(([element, count]) => [element, factor * count] as const),
      )
      .reduce((sum, [element, count]) => sum.set(element, (sum.get(element) ?? 0) + count), new Map<string, number>()),
  );
  const [before = new Map<string, number>(), after = new Map<string, number>()] = atoms;
  const isSame = before.size === after.size && [...before].every(([element, count]) => after.get(element) === count);
  return written[0] === left.join() && written[1] === right.join() && isSame;
}

export function weighs({ formula, masses }: ProblemOf<'molarMass'>, result: Result) {
  const mass = [...(atomsIn(formula) ?? [])].reduce(
    (sum, [element, count]) => sum + count * Number(masses?.[element] ?? massOf(element)),
    0,
  );
  return result.kind === 'expression' && isClose(Number(result.value.tex), mass);
}
