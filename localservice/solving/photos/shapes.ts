// The engine is sure of itself when it reads x² as x2 and ÷ as +. So each sign that it reads must have a mark of the
// right shape in the right place, and no mark may be left over.
import { between, heightOf, median, widthOf, type Box, type Mark } from './ink.ts';

/** The marks of one sign, such as the two bars of "=". */
type Glyph = Box & { marks: Mark[] };

/** A glyph in digit heights, upwards from the line that the digits stand on. */
type Shape = { glyph: Glyph; width: number; low: number; high: number; rowLength: number };

const HOLES: Record<string, number[]> = { 0: [1, 2], 4: [0, 1], 6: [1], 8: [2], 9: [1] };
/** In digit heights: the most that parts a number from its letter or its decimals, and two digits' middles. */
const NEAR = { gap: 0.4, digits: 1.02 };

/** How much wider the gap after the point is in "1. 5x" than the gap before it. */
const LABEL_SPACE = 0.2;

const middleOf = ({ left, right }: Box) => (left + right) / 2;
export const isBar = (mark: Mark) =>
  widthOf(mark) > 1.8 * heightOf(mark) && mark.pixels.length > 0.55 * widthOf(mark) * heightOf(mark);
const stands = ({ low }: Shape) => between(low, -0.13, 0.13);
const isCentred = ({ low, high }: Shape) => between((low + high) / 2, 0.25, 0.65);

/** From left to right. Marks are one glyph where one lies mostly above the other. */
export function glyphsOf(marks: Mark[]): Glyph[] {
  const glyphs: Glyph[] = [];
  for (const mark of marks.toSorted((a, b) => middleOf(a) - middleOf(b))) {
    const last = glyphs.at(-1);
    const shared = last ? Math.min(last.right, mark.right) - Math.max(last.left, mark.left) : 0;
    if (last && shared > 0.6 * Math.min(widthOf(last), widthOf(mark))) {
      const [left, right] = [Math.min(last.left, mark.left), Math.max(last.right, mark.right)];
      const [top, bottom] = [Math.min(last.top, mark.top), Math.max(last.bottom, mark.bottom)];
      Object.assign(last, { left, right, top, bottom, marks: [...last.marks, mark] });
    } else glyphs.push({ ...mark, marks: [mark] });
  }
  return glyphs;
}

/** What the engine read, if the glyphs bear it out. `rowLength` is the width of the picture. */
export function formulaIn(glyphs: Glyph[], reading: string, rowLength: number) {
  // The engine drops brackets, and stutters on bars ("—=") and on letters that look like their capitals ("Xx").
  const others = [
    ...reading.replace(/[-—–−=()]/g, '').replace(/([cuvwxyz])\1?/gi, (same) => same.charAt(0).toLowerCase()),
  ];
  const text = glyphs.map((glyph) => plainSignOf(glyph, rowLength) ?? others.shift() ?? '?').join('');
  const digits = glyphs.filter((_, index) => /\d/.test(text.charAt(index)));
  // A times sign is read as an x, so a letter may not stand before another factor.
  const mayHideProduct = /[a-z][a-z(\d]/.test(text);
  if (others.length > 0 || digits.length === 0 || mayHideProduct || text.includes('=') !== reading.includes('='))
    return undefined;

  const [unit, line] = [median(digits.map(heightOf)), median(digits.map(({ bottom }) => bottom))];
  const gapBefore = (index: number) => ((glyphs[index]?.left ?? 0) - (glyphs[index - 1]?.right ?? 0)) / unit;
  const afterPoint = /^\d{1,2}\./.exec(text)?.[0].length;
  const isNumbered = afterPoint && gapBefore(afterPoint) > Math.max(NEAR.gap, gapBefore(afterPoint - 1) + LABEL_SPACE);

  const fits = glyphs.every((glyph, index) => {
    const [pair, previous] = [text.slice(index - 1, index + 1), glyphs[index - 1]];
    const [low, high] = [(line - glyph.bottom) / unit, (line - glyph.top + 1) / unit];
    if (!hasShape(text.charAt(index), { glyph, rowLength, width: widthOf(glyph) / unit, low, high })) return false;
    if (!previous || (isNumbered && index === afterPoint)) return true;
    // A gap turns "11/2" into a mixed number and "3x" into "3 times".
    if (/\d\d/.test(pair)) return middleOf(glyph) - middleOf(previous) <= NEAR.digits * unit;
    return !/[\d)][a-z]|\../.test(pair) || gapBefore(index) <= NEAR.gap;
  });
  if (!fits) return undefined;
  return isNumbered ? text.replace('.', '. ') : text;
}

/** The signs that their ink tells by itself. */
function plainSignOf({ marks }: Glyph, rowLength: number) {
  if (marks.every(isBar)) return ['-', '='][marks.length - 1];
  const [mark, second] = marks;
  if (!mark || second || widthOf(mark) > 0.42 * heightOf(mark)) return undefined;

  const columnAt = (depth: number) => {
    const row = Math.round(mark.top + depth * heightOf(mark));
    return median(mark.pixels.filter((at) => Math.floor(at / rowLength) === row).map((at) => at % rowLength));
  };
  const bends = [0.04, 0.96].map((end) => (columnAt(end) - columnAt(0.5)) / widthOf(mark));
  if (bends.every((bend) => bend > 0.3)) return '(';
  return bends.every((bend) => bend < -0.3) ? ')' : undefined;
}

function hasShape(sign: string, shape: Shape) {
  const { glyph, width, low, high, rowLength } = shape;
  const [mark, second] = glyph.marks;
  if (sign === '=') return isCentred(shape) && width < 1.3;
  if (!mark || second) return false;

  if (/\d/.test(sign)) {
    return (
      stands(shape) &&
      between(high, 0.87, 1.13) &&
      width < 0.95 &&
      (HOLES[sign] ?? [0]).includes(holesOf(mark, rowLength))
    );
  }
  if (/[acmnruvwxz]/.test(sign))
    return stands(shape) && between(high, 0.55, 0.86) && width < (/[mw]/.test(sign) ? 1.4 : 0.95);
  if (/[py]/.test(sign)) return between(low, -0.45, -0.15) && between(high, 0.55, 0.86);
  if (/[dhkt]/.test(sign)) return stands(shape) && between(high, 0.75, 1.15) && width < 0.9;
  if (/[()/]/.test(sign))
    return low < 0.05 && high > 0.9 && high - low < 1.6 && width < 0.75 && (sign === '/' || low < -0.1);
  if (sign === '+') return isCentred(shape) && between(width / (high - low), 0.75, 1.35) && isCross(mark, rowLength);
  if (sign === '-') return between(low, 0.2, 0.6) && high - low < 0.25 && width < 1.15;
  return sign === '.' && stands(shape) && high < 0.3 && width < 0.3;
}

/** Ink along both middle lines, and none in the corners. */
function isCross(mark: Mark, rowLength: number) {
  const offsets = mark.pixels.map((at) => ({
    x: Math.abs((at % rowLength) - middleOf(mark)) / widthOf(mark),
    y: Math.abs(Math.floor(at / rowLength) - (mark.top + mark.bottom) / 2) / heightOf(mark),
  }));
  return offsets.every(({ x, y }) => x < 0.22 || y < 0.22);
}

/** By Euler's formula, with pixels as squares: corners − edges + squares = 1 − holes. */
function holesOf({ pixels }: Mark, rowLength: number) {
  const count = (offsets: number[]) => new Set(pixels.flatMap((at) => offsets.map((offset) => at + offset))).size;
  return 1 - (count([0, 1, rowLength, rowLength + 1]) - count([0, 1]) - count([0, rowLength]) + pixels.length);
}
