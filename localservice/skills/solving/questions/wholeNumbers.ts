// Questions about whole numbers: prime numbers, factors and remainders.
import type { Problem } from '../problem.ts';

const N = String.raw`(\d{1,12})`;

const whole =
  (ask: 'prime' | 'factors' | 'remainder' | 'division' | 'divides' | 'factorial') =>
  (first: string, second: string): Problem => ({
    task: 'wholeNumbers',
    ask,
    numbers: [first, second].filter(Boolean).map(BigInt),
  });

const QUESTIONS: [question: string, read: (first: string, second: string) => Problem][] = [
  [
    `is ${N} (?:a )?prime(?: number)?|(?:determine|tell|say|decide) (?:if|whether) ${N} is (?:a )?prime(?: number)?(?: or(?: a)? composite(?: number)?)?|is ${N} prime or composite|ist ${N} eine primzahl|${N} est-il (?:un nombre )?premier|¿?es ${N} (?:un n[uú]mero )?primo`,
    whole('prime'),
  ],
  [
    `(?:(?:what are|find|list|give|name)(?: all)?(?: the)? )?(?:all )?(?:factors|divisors) of ${N}|(?:(?:nenne|bestimme|gib|finde|was sind|welches sind)(?: alle| die)* )?(?:alle )?teiler von ${N}(?: an)?|(?:(?:quels sont|donne|trouve|liste)(?: tous)? )?(?:les )?diviseurs de ${N}|¿?(?:(?:cu[aá]les son|escribe|halla|calcula)(?: todos)? )?(?:los )?divisores de ${N}`,
    whole('factors'),
  ],
  [`(?:what is |whats |calculate )?${N} (?:mod|modulo) ${N}`, whole('remainder')],
  [
    `(?:what is |calculate |find )?(?:the )?remainder (?:when|if) ${N} is divided by ${N}|(?:what is |calculate |find )?(?:the )?remainder of ${N} divided by ${N}`,
    whole('remainder'),
  ],
  [`(?:what is |calculate )?${N} (?:divided by|÷|:|/) ${N} with (?:a )?remainder`, whole('division')],
  [`(?:is|does) ${N} (?:a )?(?:factor|divisor) of ${N}|does ${N} divide ${N}`, whole('divides')],
  [`(?:what is |calculate |evaluate )?(?:(\\d{1,2}) ?!|(\\d{1,2}) factorial)`, whole('factorial')],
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
