import { Rational, whole } from '../algebra/rational.ts';
import { Surd } from '../algebra/surd.ts';
import { Declined } from '../declined.ts';
import { inline, sumTex } from '../notation/tex.ts';
import { step, type ProblemOf, type Result, type Statistic, type Step, type Working } from '../problem.ts';
import { valueOf } from './sides.ts';

type Found = { steps: Step[]; values: Rational[] };

const add = (numbers: Rational[]) => numbers.reduce((sum, each) => sum.plus(each), whole(0));

export function describeNumbers({ ask, numbers }: ProblemOf<'statistic'>): Working {
  const style = numbers.some((each) => each.includes('.')) ? 'decimal' : 'fraction';
  const texOf = (value: Rational) => value.tex(style);
  const ascending = numbers.map(Rational.fromWritten).sort((a, b) => a.toNumber() - b.toNumber());
  const inOrder = () =>
    step('Put the numbers in order', 'From the smallest to the largest.', ascending.map(texOf).join(', '));

  function meanOf(values: Rational[]) {
    const sum = add(values);
    const mean = sum.over(whole(values.length));
    return {
      mean,
      sumLine: `${sumTex(values.map(texOf))} = ${texOf(sum)}`,
      line: `\\frac{${texOf(sum)}}{${values.length}} = ${texOf(mean)}`,
      wholeLine: `\\frac{${sumTex(values.map(texOf))}}{${values.length}} = ${texOf(mean)}`,
    };
  }

  const ways: Record<Statistic, () => Found> = {
    mean() {
      const { mean, sumLine, line } = meanOf(numbers.map(Rational.fromWritten));
      const words = `There are ${inline(String(numbers.length))} numbers.`;
      return {
        steps: [
          step('Add up the numbers', 'The mean shares the sum out evenly.', sumLine),
          step('Divide by how many there are', words, line),
        ],
        values: [mean],
      };
    },
    median() {
      const half = ascending.length / 2;
      const middle = ascending.slice(Math.ceil(half) - 1, Math.floor(half) + 1);
      const { mean, wholeLine } = meanOf(middle);
      const words =
        middle.length > 1
          ? `With ${inline(String(numbers.length))} numbers, two are in the middle: ${middle.map(texOf).map(inline).join(' and ')}. Take their mean.`
          : `As many numbers are below ${inline(texOf(mean))} as above it.`;
      return {
        steps: [inOrder(), step('Take the median from the middle', words, middle.length > 1 ? wholeLine : texOf(mean))],
        values: [mean],
      };
    },
    mode() {
      const groups = [...Map.groupBy(ascending, texOf).values()];
      const most = Math.max(...groups.map(({ length }) => length));
      const modes = groups.filter(({ length }) => length === most).flatMap(([first]) => first ?? []);
      const isShared = modes.length === groups.length && groups.length > 1;
      if (isShared && most > 1)
        throw new Declined('Books disagree about the mode when all numbers occur equally often.');
      const words = isShared
        ? 'Each number occurs only once, so none stands out.'
        : `${modes.map(texOf).map(inline).join(' and ')} occurs most often: ${inline(String(most))} times.`;
      return { steps: [inOrder(), step('Look for the mode', words)], values: isShared ? [] : modes };
    },
    range() {
      const [least = whole(0), greatest = least] = [ascending[0], ascending.at(-1)];
      const range = greatest.minus(least);
      const line = `${sumTex([texOf(greatest), texOf(least.negated())])} = ${texOf(range)}`;
      return {
        steps: [inOrder(), step('Find the range', 'Subtract the smallest number from the largest.', line)],
        values: [range],
      };
    },
  };

  const { steps, values } = ways[ask]();
  const shown = values.map((value) => valueOf(Surd.of(value), style));
  const result: Result = shown.length > 0 ? { kind: 'list', values: shown } : { kind: 'noMode' };
  return { topic: 'statistics', steps, result };
}
