import { sameFormula } from './formulas.ts';

/** "(2, 5]" goes from 2, which isn't in it, to 5, which is. */
type Interval = { ends: [string, string]; isOpen: [boolean, boolean] };

const INFINITY = /\\infty|\b(?:inf(?:inity|ty|ini|inito)?|unendlich)\b/gi;
const plain = (text: string) =>
  text
    .replace(/\$|\\(?:left|right)(?![a-z])|\\[,;:! ]/g, '')
    .replace(INFINITY, '∞')
    .replace(/\.$/, '')
    .trim();

function intervalIn(text: string): Interval | undefined {
  const [, opening, inside = '', closing] =
    /^(?:\p{L}\s*(?:∈|\\in|=)\s*)?([[(\]])([^[\]()]+)([\])[])$/u.exec(text) ?? [];
  const [from, to, more] = inside.split(inside.includes(';') ? ';' : ',').map((end) => end.trim());
  return from && to && more === undefined
    ? { ends: [from, to], isOpen: [opening !== '[', closing !== ']'] }
    : undefined;
}

function intervalsIn(text: string): Interval[] | undefined {
  const intervals = plain(text)
    .split(/\s*(?:∪|\\cup|\b(?:or|and|U|oder|ou|o)\b)\s*/)
    .map(intervalIn);
  return intervals.every((interval) => interval !== undefined) ? intervals : undefined;
}

const isSameEnd = (a: string, b: string) =>
  a.includes('∞') ? a.replace(/[+\s]/g, '') === b.replace(/[+\s]/g, '') : sameFormula(a, b) === true;
const isSame = (a: Interval, b: Interval) =>
  a.ends.every(
    (end, index) => isSameEnd(end, b.ends[index]!) && (end.includes('∞') || a.isOpen[index] === b.isOpen[index]),
  );

/** Whether both tell the same numbers, also as "]2; 5]". Nothing, if one of them is no interval: "(2, 5)" is a point. */
export function sameIntervals(model: string, typed: string): boolean | undefined {
  const [wanted, given] = [intervalsIn(model), intervalsIn(typed)];
  const isPoint = ({ ends, isOpen }: Interval) => isOpen.every(Boolean) && !ends.includes('∞');
  if (!wanted || !given || wanted.every(isPoint)) return undefined;
  return wanted.length === given.length && wanted.every((interval) => given.some((other) => isSame(interval, other)));
}
