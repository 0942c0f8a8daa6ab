import type { ProblemOf, Result } from '../problem.ts';

const DAY = 24 * 60;

/** Goes round the clock by what is claimed, and must come out where the problem says. */
export function fitsClock(problem: ProblemOf<'clock'>, result: Result): boolean {
  if (result.kind !== 'expression') return false;
  const { tex } = result.value;
  const numberBefore = (unit: string) => Number(new RegExp(String.raw`(\d+)\\,\\text\{${unit}\}`).exec(tex)?.[1] ?? 0);
  const [, hours, minutes] = /^(\d+)\{:\}(\d\d)$/.exec(tex) ?? [];
  const claimed = hours ? Number(hours) * 60 + Number(minutes) : numberBefore('h') * 60 + numberBefore('min');
  const { start, end, duration } = { start: claimed, end: claimed, duration: claimed, ...problem };
  return claimed >= 0 && claimed < DAY && (end - start - duration) % DAY === 0;
}
