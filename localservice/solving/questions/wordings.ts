// Short questions in words, as the sums that they ask for. Each pattern fits the whole question or not at all.
import type { Sum } from './leadIns.ts';
import { measurementFor } from './measurements.ts';
import { conversionFor, unitNamed, unitTex } from './units.ts';

const N = String.raw`(\d+(?:\.\d+)?)`;
const LIST = String.raw`((?:\d+(?:\.\d+)?(?:, and |, ?| and | (?=\d)))+\d+(?:\.\d+)?)`;
const PERCENTAGE = '(?:percentage|percent|%)';

const SOMETHING = '(?:an?|the) [a-z ]+?';
const NEW_PRICE = '[.,]? (?:what is|find) the (?:sale|new|final|discounted|reduced) price';
const SPEED = '(?:what is|find|calculate) (?:its|the|his|her|their) (?:average )?speed';

const numbersIn = (list: string) => list.match(/[\d.]+/g) ?? [];
const percentageOf = (part: string, all: string): Sum => ({ sum: `${part}/${all}`, form: 'percentage' });
function less(price: string, percent: string): Sum | undefined {
  if (Number(percent) > 100) return undefined;
  const rule = `Taking $${percent}\\%$ off leaves the rest of the $100\\%$.`;
  return { sum: `${price} * (100% - ${percent}%)`, rule };
}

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
  [`${SOMETHING} costs ${N}(?: and|, and|\\.)(?: it)? is ${N} ?% off${NEW_PRICE}`, less],
  [`an? ${N} [a-z ]+ is ${N} ?% off(?:${NEW_PRICE})?`, less],
  [`${N} ?% (?:tip|tax|vat|discount|interest) on ${N}`, (percent, price) => ({ sum: `${percent}% of ${price}` })],
  [`${N} more than ${N}`, (more, than) => ({ sum: `${than} + ${more}` })],
  [`${N} less than ${N}`, (less, than) => ({ sum: `${than} - ${less}` })],
  [`${N} is what fraction of ${N}`, (part, all) => ({ sum: `${part}/${all}` })],
  [
    `(?:if )?${N} ([a-z ]+?)s? costs? ${N}[.,]? (?:then )?(?:how much|what) (?:do|does|will|would) ${N} \\2s? cost`,
    (count, thing, price, wanted) => ({
      sum: `${price} ÷ ${count} * ${wanted}`,
      rule: 'Work out what one costs first, then take as many as are asked for.',
    }),
  ],
  [
    `${SOMETHING} (?:travels|drives|goes|runs|covers|cycles|walks|flies) ${N} ?(\\S+) in ${N} ?(\\S+?)[.,]? ${SPEED}`,
    (distance = '', length = '', time = '', duration = '') => speed(distance, length, time, duration),
  ],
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

function speed(distance: string, length: string, time: string, duration: string): Sum | undefined {
  const [way, period] = [unitNamed(length), unitNamed(duration)];
  if (way?.kind !== 'length' || period?.kind !== 'time') return undefined;
  const rule = 'Speed is the distance divided by the time.';
  return { sum: `${distance} ÷ ${time}`, rule, unit: `\\,${unitTex(`${way.name}/${period.name}`)}` };
}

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
