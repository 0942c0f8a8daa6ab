import { Declined, divisionByZero, tooLarge } from '../declined.ts';
import { inline } from '../notation/tex.ts';
import { step, type ProblemOf, type Result, type Working } from '../problem.ts';
import { primesOf, productTex } from './divisors.ts';

const MAX_FACTORIAL = 60;

export function workWithWholeNumbers({ ask, numbers }: ProblemOf<'wholeNumbers'>): Working {
  const [first = 0n, second = 0n] = numbers;
  const working = (steps: Working['steps'], result: Result): Working => ({ topic: 'divisors', steps, result });
  switch (ask) {
    case 'prime': {
      if (first < 2n) {
        const reason = 'The smallest prime number is $2$.';
        return working([step('Remember what a prime number is', reason)], { kind: 'verdict', isTrue: false, reason });
      }
      const primes = primesOf(first);
      const isTrue = primes.has(Number(first));
      const limit = Math.floor(Math.sqrt(Number(first)));
      const [smallest = first] = primes.keys();
      const words = isTrue
        ? `No prime number up to ${inline(String(limit))} divides it. Beyond the root ${inline(`\\sqrt{${first}} \\approx ${Math.sqrt(Number(first)).toFixed(1)}`)} there is no need to look.`
        : 'Try the prime numbers from the smallest. This one divides it:';
      const lines = isTrue ? [] : [`${first} \\div ${smallest} = ${first / BigInt(smallest)}`];
      const reason = isTrue
        ? `only $1$ and ${inline(String(first))} divide it.`
        : `${inline(`${first} = ${productTex(primes)}`)}.`;
      return working([step('Look for a number that divides it', words, ...lines)], { kind: 'verdict', isTrue, reason });
    }
    case 'factors': {
      if (first === 0n) throw new Declined();
      if (first > 10n ** 8n) throw tooLarge();
      const small = Array.from({ length: Math.floor(Math.sqrt(Number(first))) }, (_, at) => BigInt(at + 1)).filter(
        (each) => first % each === 0n,
      );
      const pairs = small.map((each) => `${first} = ${each} \\times ${first / each}`);
      const all = [...new Set([...small, ...small.map((each) => first / each)])].sort((a, b) => Number(a - b));
      const words = 'Each number that divides it has a partner. Go on until the partners meet.';
      return working([step('Find the pairs', words, ...pairs)], {
        kind: 'list',
        values: all.map((each) => ({ tex: String(each) })),
      });
    }
    case 'divides': {
      if (first === 0n) throw divisionByZero();
      const [quotient, rest] = [second / first, second % first];
      const line = `${second} = ${quotient} \\times ${first}${rest ? ` + ${rest}` : ''}`;
      const reason = rest ? `${inline(String(rest))} is left over.` : `${inline(line)}.`;
      return working([step('Divide', '', line)], { kind: 'verdict', isTrue: rest === 0n, reason });
    }
    case 'factorial': {
      if (first > MAX_FACTORIAL) throw tooLarge();
      const factors = Array.from({ length: Number(first) }, (_, at) => BigInt(Number(first) - at));
      const value = String(factors.reduce((product, each) => product * each, 1n));
      const line = [`${first}!`, factors.join(' \\times ') || '1', value].filter(
        (each, at, all) => each !== all[at - 1],
      );
      const words = 'The factorial is the product of all whole numbers from $1$ to this one.';
      return working([step('Multiply', words, line.join(' = '))], { kind: 'expression', value: { tex: value } });
    }
    default: {
      if (second === 0n) throw divisionByZero();
      const [quotient, rest] = [first / second, first % second];
      const words = `${inline(String(second))} goes into ${inline(String(first))} ${quotient === 1n ? 'once' : `${quotient} times`}. What is left over is the remainder.`;
      const steps = [step('Divide', words, `${first} = ${quotient} \\times ${second} + ${rest}`)];
      return ask === 'remainder'
        ? working(steps, { kind: 'expression', value: { tex: String(rest) } })
        : working(steps, {
            kind: 'expression',
            value: { tex: String(quotient) },
            remark: `remainder ${inline(String(rest))}`,
          });
    }
  }
}
