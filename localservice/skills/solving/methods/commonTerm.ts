// What divides several terms with letters, and what all of them divide.
import { polynomialOf } from '../algebra/multiplyOut.ts';
import { mapPowers, Polynomial } from '../algebra/polynomial.ts';
import { gcd, lcm, whole } from '../algebra/rational.ts';
import { Declined } from '../declined.ts';
import { step, type ProblemOf, type Working } from '../problem.ts';

export function findCommonTerm({ ask, terms: written }: ProblemOf<'commonTerm'>): Working {
  const terms = written.flatMap((each) => {
    const [only, another] = polynomialOf(each).terms;
    if (!only || another || !only.coefficient.isWhole) throw new Declined();
    return only;
  });
  const isDivisor = ask === 'greatest common divisor';
  const number = terms.map(({ coefficient }) => coefficient.abs().top).reduce(isDivisor ? gcd : lcm);
  const powers = mapPowers(terms, (letter) =>
    Math[isDivisor ? 'min' : 'max'](...terms.map((term) => term.powers[letter] ?? 0)),
  );
  const tex = Polynomial.of(whole(number), powers).tex();
  const words = isDivisor
    ? 'Take the greatest number that divides all the numbers, and of each letter the lowest power that stands in every term.'
    : 'Take the smallest number that all the numbers divide, and of each letter the highest power that stands in any term.';
  return {
    topic: 'divisors',
    steps: [step('Look at the numbers and the letters', words, tex)],
    result: { kind: 'expression', value: { tex } },
  };
}
