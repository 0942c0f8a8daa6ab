// Short questions in words, as the sums that they ask for. Each pattern fits the whole question or not at all.
import type { Sum } from './leadIns.ts';
import { measurementFor } from './measurements.ts';
import { conversionFor } from './units.ts';

const N = String.raw`(\d+(?:\.\d+)?)`;
const LIST = String.raw`((?:\d+(?:\.\d+)?(?:, and |, ?| and | (?=\d)))+\d+(?:\.\d+)?)`;
const PERCENTAGE = '(?:percentage|percent|%)';

const numbersIn = (list: string) => list.match(/[\d.]+/g) ?? [];
const percentageOf = (part: string, all: string): Sum => ({ sum: `${part}/${all}`, form: 'percentage' });
const less = (price: string, percent: string): Sum => ({
  sum: `${price} * (100% - ${percent}%)`,
  rule: `Taking $${percent}\\%$ off leaves the rest of the $100\\%$.`,
});
const more = (price: string, percent: string): Sum => ({
  sum: `${price} * (100% + ${percent}%)`,
  rule: `Adding $${percent}\\%$ to the $100\\%$ gives the new amount.`,
});

const WORDINGS: [question: string, sum: (...found: string[]) => Sum | undefined][] = [
  [`increase ${N} by ${N} ?%`, more],
  [`${N} increased by ${N} ?%`, more],
  [`${N} ?% (?:more|higher|greater) than ${N}`, (percent = '', price = '') => more(price, percent)],
  [`(?:decrease|reduce) ${N} by ${N} ?%`, less],
  [`${N} (?:decreased|reduced) by ${N} ?%`, less],
  [`${N} (?:with|at|after) (?:an? )?${N} ?% (?:off|discount)`, less],
  [`${N} ?% (?:off(?: of)?|less than|lower than) ${N}`, (percent = '', price = '') => less(price, percent)],
  [`${N} is ${N} ?% of what(?: number)?`, (part, percent) => ({ sum: `${part} ÷ ${percent}%` })],
  [`${N} ?% of what(?: number)? is ${N}`, (percent, part) => ({ sum: `${part} ÷ ${percent}%` })],
  [`${N} (?:as an? ${PERCENTAGE} of|is what ?${PERCENTAGE} of) ${N}`, percentageOf],
  [`${N} out of ${N}`, (part, all) => ({ sum: `${part}/${all}` })],
  [`what ?${PERCENTAGE} of ${N} is ${N}`, (all = '', part = '') => percentageOf(part, all)],
  [`what ?${PERCENTAGE} is ${N} (?:out )?of ${N}`, percentageOf],
  [`${PERCENTAGE} (change|increase|decrease) from ${N} to ${N}`, percentageChange],
  [
    `(?:mean|average)(?: value)?(?: of|:)? ${LIST}`,
    (list = '') => ({
      sum: `(${numbersIn(list).join(' + ')})/${numbersIn(list).length}`,
      rule: 'The mean is the sum of the numbers, divided by how many there are.',
    }),
  ],
];

function percentageChange(change: string, from: string, to: string): Sum | undefined {
  const isRight = change === 'change' || (change === 'increase') === Number(to) > Number(from);
  const difference = change === 'decrease' ? `${from} - ${to}` : `${to} - ${from}`;
  const rule = 'Compare the difference with the first number, since that is where it started.';
  return isRight ? { sum: `(${difference})/${from}`, form: 'percentage', rule } : undefined;
}

/** Nothing, if the question is of no kind that is known here. */
export function sumFor(text: string): Sum | undefined {
  for (const [question, sum] of WORDINGS) {
    const found = new RegExp(`^(?:the )?${question}$`, 'i').exec(text);
    if (found) return sum(...found.slice(1).map((each) => each.toLowerCase()));
  }
  return conversionFor(text) ?? measurementFor(text);
}
