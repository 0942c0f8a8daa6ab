import { Polynomial } from '../algebra/polynomial.ts';
import { ONE, Rational, whole } from '../algebra/rational.ts';
import { Declined, tooLarge } from '../declined.ts';
import { inBrackets, inline } from '../notation/tex.ts';
import { step, type ProblemOf, type Step, type Working } from '../problem.ts';

const MAX_PLACE = 1000;

/** How a sequence goes on. `formula` gives the term at any place, if one is taught at school. */
type Rule = {
  steps: Step[];
  next: { sum: string; value: Rational };
  formula?: { steps: Step[]; tex: string; at: (place: bigint) => { tex: string; value: Rational } };
  /** The first terms together, without adding them one by one. */
  sumUpTo?: (place: bigint) => { words: string; tex: string; value: Rational };
};

/** The differences or quotients of neighbours. */
const between = (terms: Rational[], by: (a: Rational, b: Rational) => Rational) =>
  terms.slice(1).map((term, at) => by(term, terms[at] ?? term));
const areEqual = ([first, ...others]: Rational[]) => first !== undefined && others.every((each) => each.equals(first));

const texOf = (value: Rational) => value.tex('decimal');
const signed = (value: Rational) => `${value.isNegative ? '-' : '+'} ${texOf(value.abs())}`;
const factorTex = (value: Rational) => (/^\d+$/.test(value.tex()) ? value.tex() : inBrackets(value.tex()));
const COMPARE = 'Compare each term with the one before it';

export function workWithSequence(problem: ProblemOf<'sequence'>): Working {
  const terms = problem.terms.map((term) =>
    term.startsWith('-') ? Rational.fromDecimal(term.slice(1)).negated() : Rational.fromDecimal(term),
  );
  const { steps, next, formula, sumUpTo } = ruleOf(terms);
  const working = (more: Step[], tex: string): Working => ({
    topic: 'sequences',
    steps: [...steps, ...more],
    result: { kind: 'expression', value: { tex } },
  });
  if (problem.ask === 'next')
    return working([step('Go on in the same way', '', `${next.sum} = ${texOf(next.value)}`)], texOf(next.value));
  if (!formula) throw new Declined();
  if (problem.ask === 'formula') return working(formula.steps, formula.tex);
  if (problem.at > MAX_PLACE) throw tooLarge();

  const place = BigInt(problem.at);
  if (problem.ask === 'term') {
    const { tex, value } = formula.at(place);
    const put = step('Put in the place', `${inline(`n = ${place}`)}.`, `${tex} = ${texOf(value)}`);
    return working([...formula.steps, put], texOf(value));
  }
  const sum = sumUpTo?.(place);
  if (!sum) throw new Declined();
  return working(
    [...formula.steps, step('Add up the terms', sum.words, `${sum.tex} = ${texOf(sum.value)}`)],
    texOf(sum.value),
  );
}

/** A rule counts only if more terms follow it than it takes to make it up. */
function ruleOf(terms: Rational[]): Rule {
  const last = terms.at(-1) ?? whole(0);
  const gaps = between(terms, (a, b) => a.minus(b));
  const ratios = terms.every((term) => !term.isZero) ? between(terms, (a, b) => a.over(b)) : [];
  const second = between(gaps, (a, b) => a.minus(b));
  const [gap = whole(0)] = gaps;
  if (areEqual(gaps)) return arithmetic(terms, gap);
  if (terms.length >= 4 && areEqual(ratios)) return geometric(terms, ratios[0] ?? ONE);
  if (terms.length >= 4 && areEqual(second)) return quadratic(terms, gaps, second[0] ?? ONE);

  const isSumOfTwo = terms.slice(2).every((term, at) => term.equals((terms[at] ?? term).plus(terms[at + 1] ?? term)));
  if (terms.length < 5 || !isSumOfTwo) throw new Declined();
  const before = terms.at(-2) ?? whole(0);
  return {
    steps: [step(COMPARE, 'Each term is the sum of the two before it.')],
    next: { sum: `${texOf(before)} + ${texOf(last)}`, value: last.plus(before) },
  };
}

const gapLine = (gaps: Rational[]) => gaps.map((gap) => signed(gap)).join(',\\; ');

function arithmetic(terms: Rational[], gap: Rational): Rule {
  const [first = gap, last = gap] = [terms[0], terms.at(-1)];
  const start = first.minus(gap);
  const sum = Polynomial.of(gap, { n: 1 }).plus(Polynomial.of(start));
  const valueAt = (place: bigint) => gap.times(whole(place)).plus(start);
  return {
    steps: [step(COMPARE, 'Every step is the same.', gapLine(terms.slice(1).map(() => gap)))],
    next: { sum: `${texOf(last)} ${signed(gap)}`, value: last.plus(gap) },
    formula: {
      tex: sum.tex('decimal'),
      steps: [
        step(
          'Write the formula',
          `Each place adds ${inline(texOf(gap))}, so take that times ${inline('n')}. The first term has to be ${inline(texOf(first))}, which tells what to add.`,
          sum.tex('decimal'),
        ),
      ],
      at: (place) => ({ tex: `${factorTex(gap)} \\times ${place} ${signed(start)}`, value: valueAt(place) }),
    },
    sumUpTo: (place) => ({
      words: `The last of them is ${inline(texOf(valueAt(place)))}. Pair the first with the last, the second with the last but one and so on: each pair has the same sum.`,
      tex: `\\frac{${place}}{2} \\times (${texOf(first)} ${signed(valueAt(place))})`,
      value: first.plus(valueAt(place)).times(new Rational(place, 2n)),
    }),
  };
}

function geometric(terms: Rational[], ratio: Rational): Rule {
  const [first = ratio, last = ratio] = [terms[0], terms.at(-1)];
  const power = (exponent: string) => `${factorTex(ratio)}^{${exponent}}`;
  const front = first.isOne ? '' : `${texOf(first)} \\times `;
  return {
    steps: [step(COMPARE, `Each term is the one before it times ${inline(ratio.tex())}.`)],
    next: { sum: `${texOf(last)} \\times ${factorTex(ratio)}`, value: last.times(ratio) },
    formula: {
      tex: `${front}${power('n - 1')}`,
      steps: [
        step(
          'Write the formula',
          `To come to place ${inline('n')}, one multiplies ${inline('n - 1')} times by ${inline(ratio.tex())}.`,
          `${front}${power('n - 1')}`,
        ),
      ],
      at: (place) => ({ tex: `${front}${power(String(place - 1n))}`, value: first.times(ratio.power(place - 1n)) }),
    },
    sumUpTo: (place) => {
      const growth = ratio.minus(ONE);
      return {
        words: 'The sum of a geometric sequence has a formula of its own.',
        tex: `${front}\\frac{${power(String(place))} - 1}{${ratio.tex()} - 1}`,
        value: first.times(ratio.power(place).minus(ONE)).over(growth),
      };
    },
  };
}

function quadratic(terms: Rational[], gaps: Rational[], second: Rational): Rule {
  const [first = second, last = second] = [terms[0], terms.at(-1)];
  const nextGap = (gaps.at(-1) ?? whole(0)).plus(second);
  const square = second.over(whole(2));
  const linear = (gaps[0] ?? second).minus(square.times(whole(3)));
  const start = first.minus(square).minus(linear);
  const formula = Polynomial.of(square, { n: 2 })
    .plus(Polynomial.of(linear, { n: 1 }))
    .plus(Polynomial.of(start));
  const rest = terms.map((term, at) => term.minus(square.times(whole((at + 1) ** 2))));
  return {
    steps: [step(COMPARE, `The steps themselves change by ${inline(texOf(second))} each time.`, gapLine(gaps))],
    next: { sum: `${texOf(last)} ${signed(nextGap)}`, value: last.plus(nextGap) },
    formula: {
      tex: formula.tex('decimal'),
      steps: [
        step(
          'Find the square part',
          `Half of that change stands before ${inline('n^{2}')}. Take ${inline(Polynomial.of(square, { n: 2 }).tex('decimal'))} away from each term, which leaves a sequence with equal steps.`,
          rest.map(texOf).join(', '),
        ),
        step('Write the formula', 'Add the formula of what is left.', formula.tex('decimal')),
      ],
      at: (place) => ({
        tex: formula.tex('decimal').replaceAll('n', `(${place})`),
        value: [square, linear, start].reduce((value, part) => value.times(whole(place)).plus(part)),
      }),
    },
  };
}
