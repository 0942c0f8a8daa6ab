// Questions about whole numbers and the order in them: prime numbers, remainders, and how a sequence goes on.
import type { Problem } from '../problem.ts';

const N = String.raw`(\d{1,12})`;
const TERM = String.raw`-?\d+(?:\.\d+)?`;
const TERMS = String.raw`(${TERM}(?:[,;] ?${TERM}){2,})`;
const OPEN = String.raw`[,;]? ?(?:\?|_+|\.\.\.|…)?`;
const OF_SEQUENCE = '(?: (?:in|of)(?: the| this)?(?: (?:sequence|series|pattern))?)?';

const whole =
  (ask: 'prime' | 'factors' | 'remainder' | 'division' | 'divides' | 'factorial') =>
  (first: string, second: string): Problem => ({
    task: 'wholeNumbers',
    ask,
    numbers: [first, second].filter(Boolean).map(BigInt),
  });
const sequence = (terms: string): Problem => ({ task: 'sequence', terms: terms.split(/[,;] ?/) });

const QUESTIONS: [question: string, read: (first: string, second: string) => Problem][] = [
  [`is ${N} (?:a )?prime(?: number)?|ist ${N} eine primzahl|¿?es ${N} (?:un n[uú]mero )?primo`, whole('prime')],
  [
    `(?:(?:what are|find|list|give|name)(?: all)?(?: the)? )?(?:all )?(?:factors|divisors) of ${N}|(?:alle )?teiler von ${N}`,
    whole('factors'),
  ],
  [`(?:what is |whats |calculate )?${N} (?:mod|modulo) ${N}`, whole('remainder')],
  [
    `(?:what is |calculate |find )?(?:the )?remainder (?:when|if) ${N} is divided by ${N}|(?:what is |calculate |find )?(?:the )?remainder of ${N} divided by ${N}`,
    whole('remainder'),
  ],
  [`(?:what is |calculate )?${N} (?:divided by|÷|:|/) ${N} with (?:a )?remainder`, whole('division')],
  [`(?:is|does) ${N} (?:a )?(?:factor|divisor) of ${N}|does ${N} divide ${N}`, whole('divides')],
  [`(?:what is |calculate )?(?:(\\d{1,2}) ?!|(\\d{1,2}) factorial)`, whole('factorial')],
  [
    `(?:what(?:'s| is) (?:the )?next(?: number| term)?|what comes next|(?:find )?(?:the )?next (?:number|term)|continue(?: the (?:sequence|pattern|series))?)${OF_SEQUENCE}:? ${TERMS}${OPEN}`,
    sequence,
  ],
  [`${TERMS}[,;] ?(?:\\?|_+)`, sequence],
];

export function wholeNumberQuestionFor(question: string): Problem | undefined {
  const text = question.replace(/[\s$]+/g, ' ').trim();
  for (const [pattern, read] of QUESTIONS) {
    const found = new RegExp(`^(?:${pattern})[ ?.]*$`, 'i').exec(text);
    if (!found) continue;
    const [first = '', second = ''] = found.slice(1).filter(Boolean);
    return read(first, second);
  }
  return undefined;
}
