// "x > 2", "2 < x", "-2 < x ≤ 5" and "]2; 5[" as the numbers that they mean.
import { valueAt } from '../checking/measure.ts';
import { attempt, Declined } from '../declined.ts';
import { parse } from '../notation/parse.ts';
import type { Result, Value } from '../problem.ts';

/** Who says "between 2 and 5" leaves open whether these belong to it. */
type Range = { from: number; to: number; isOpen?: [from: boolean, to: boolean] };

const SIGNS: [spelling: RegExp, sign: string][] = [
  [/<=|=<|⩽|\\le(?:q(?:slant)?)?(?![a-z])/g, '≤'],
  [/>=|=>|⩾|\\ge(?:q(?:slant)?)?(?![a-z])/g, '≥'],
  [/\\lt(?![a-z])/g, '<'],
  [/\\gt(?![a-z])/g, '>'],
  [
    / ?(?:(?:is|ist|est|es) )?(?:(?:greater|bigger|larger|more|higher) than|over|above|größer als|mehr als|(?:plus grand|sup[eé]rieur|plus) (?:que|[aà])|(?:mayor|m[aá]s) (?:que|a)) (?:or equal to|(oder gleich)) ?/gi,
    '≥',
  ],
  [/ ?(?:(?:is|ist|est|es) )?(?:at least|mindestens|au moins|al menos) /gi, '≥'],
  [/ ?(?:(?:is|ist|est|es) )?(?:at most|höchstens|au plus|como m[aá]ximo) /gi, '≤'],
  [
    / ?(?:(?:is|ist|est|es) )?(?:(?:greater|bigger|larger|more|higher) than|over|above|größer als|mehr als|plus grand que|sup[eé]rieur [aà]|mayor que|m[aá]s que) /gi,
    '>',
  ],
  [
    / ?(?:(?:is|ist|est|es) )?(?:(?:less|smaller|lower|fewer) than|under|below|kleiner als|weniger als|plus petit que|inf[eé]rieur [aà]|menor que|menos que) /gi,
    '<',
  ],
];

const numberIn = (text: string) => {
  if (/∞|infinity|unendlich|infini/i.test(text)) return text.trim().startsWith('-') ? -Infinity : Infinity;
  const value = attempt(() => valueAt(parse(text), {}));
  return value instanceof Declined || Number.isNaN(value) ? undefined : value;
};

const BETWEEN = /^(?:[a-z] ?=? ?)?(?:between|zwischen|entre) (.+?) (?:and|und|et|y) (.+)$/i;
const INTERVAL = /^(?:[a-z] ?(?:∈|in) ?)?([[\](])([^[\]()]+)([\])[])$/i;

function rangeIn(text: string): Range | undefined {
  const [, opening, inside = '', closing] = INTERVAL.exec(text) ?? [];
  if (opening) {
    const [from, to, more] = inside.split(inside.includes(';') ? ';' : ',').map(numberIn);
    if (from === undefined || to === undefined || more !== undefined) return undefined;
    return { from, to, isOpen: [opening !== '[' || from === -Infinity, closing !== ']' || to === Infinity] };
  }
  const signs = text.match(/[<>≤≥]/g) ?? [];
  const parts = text.split(/[<>≤≥]/).map((part) => part.trim());
  const at = parts.findIndex((part) => /^(?:[a-z]|everything|anything|alles|tout|todo)?$/i.test(part));
  if (signs.length === 0 || signs.length !== parts.length - 1 || at < 0 || signs.length > 2) return undefined;
  const range: Required<Range> = { from: -Infinity, to: Infinity, isOpen: [true, true] };
  for (const [index, sign] of signs.entries()) {
    const isAfter = index === at;
    const bound = numberIn(parts[isAfter ? index + 1 : index] ?? '');
    if (bound === undefined || (!isAfter && index + 1 !== at)) return undefined;
    const isLower = isAfter === '>≥'.includes(sign);
    const isOpen = '<>'.includes(sign);
    if (isLower) Object.assign(range, { from: bound, isOpen: [isOpen, range.isOpen[1]] });
    else Object.assign(range, { to: bound, isOpen: [range.isOpen[0], isOpen] });
  }
  return range;
}

/** Nothing, if it says no range. */
export function rangesIn(claim: string): Range[] | undefined {
  const [from, to] = BETWEEN.exec(claim)?.slice(1).map(numberIn) ?? [];
  if (from !== undefined && to !== undefined) return [{ from, to }];
  const text = SIGNS.reduce((result, [spelling, sign]) => result.replace(spelling, sign), claim);
  if (!/[<>≤≥]|^\W*[[\](].*[;,].*[[\])]$/.test(text)) return undefined;
  const parts = text.split(
    /\s*(?:∪|\b(?:or|and|oder|und|ou|et|o|y|u)\b(?!\s*[<>≤≥]\s*[a-z])|,(?=\s*[a-z]\s*[<>≤≥]))\s*/i,
  );
  const ranges = parts.map((part) => rangeIn(part.trim()));
  return ranges.every((range) => range !== undefined) ? ranges : undefined;
}

const sizeOf = (value: Value | undefined, without: number) => (value ? valueAt(parse(value.tex), {}) : without);

export function rangesOf(result: Result): Range[] | undefined {
  if (result.kind === 'ranges') {
    const { isStrict } = result;
    return result.ranges.map(({ from, to }) => ({
      from: sizeOf(from, -Infinity),
      to: sizeOf(to, Infinity),
      isOpen: [isStrict || !from, isStrict || !to],
    }));
  }
  if (result.kind !== 'interval') return undefined;
  const [from, to] = [sizeOf(result.from, NaN), sizeOf(result.to, NaN)];
  const isOpen = result.signs.map((sign) => sign === '<' || sign === '>') as [boolean, boolean];
  return [from < to ? { from, to, isOpen } : { from: to, to: from, isOpen: [isOpen[1], isOpen[0]] }];
}

export const isWithin = (size: number, { from, to }: Range) => !(size < from || size > to);

export const isSameRange = (a: Range, b: Range) =>
  isNear(a.from, b.from) && isNear(a.to, b.to) && (!a.isOpen || a.isOpen.join() === b.isOpen?.join());
const isNear = (a: number, b: number) => a === b || Math.abs(a - b) < (1e-3 * Math.max(1, Math.abs(a))) / 2;
