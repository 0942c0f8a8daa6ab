import type { ProblemOf, Result } from '../problem.ts';

export function fitsWholeNumbers({ ask, numbers }: ProblemOf<'wholeNumbers'>, result: Result): boolean {
  const [first = 0, second = 0] = numbers.map(Number);
  if (!Number.isSafeInteger(first) || !Number.isSafeInteger(second)) return false;
  const claimed = result.kind === 'expression' ? Number(result.value.tex) : NaN;
  const divisorsUpTo = (limit: number) => {
    const found: number[] = [];
    for (let each = 1; each <= limit; each++) if (first % each === 0) found.push(each);
    return found;
  };
  switch (ask) {
    case 'prime':
      return result.kind === 'verdict' && result.isTrue === (first > 1 && divisorsUpTo(Math.sqrt(first)).length === 1);
    case 'factors': {
      const values = result.kind === 'list' ? result.values.map(({ tex }) => Number(tex)) : [];
      const small = divisorsUpTo(Math.sqrt(first));
      const count = 2 * small.length - Number(Number.isInteger(Math.sqrt(first)));
      return values.length === count && new Set(values).size === count && values.every((each) => first % each === 0);
    }
    case 'divides':
      return result.kind === 'verdict' && result.isTrue === Number.isInteger(second / first);
    case 'remainder':
      return claimed >= 0 && claimed < second && (first - claimed) % second === 0;
    case 'division':
      return claimed * second <= first && (claimed + 1) * second > first;
    case 'factorial': {
      let rest = claimed;
      for (let each = first; each > 1; each--) rest /= each;
      return Math.abs(rest - 1) < 1e-9;
    }
  }
}
