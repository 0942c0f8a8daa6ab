// The network is sure of itself when it reads 2ˣ as 2×. So each sign that it reads must have a mark of the right shape in
// the right place, and no mark may be left over.
import { between, heightOf, median, middleOf, widthOf, type Box, type Ink, type Mark } from './ink.ts';

/** The marks of one sign, such as the two bars of "=". `wasRead` is how it was read while it touched another. */
export type Glyph = Box & { marks: Mark[]; wasRead?: string };

/** A glyph in digit heights, upwards from the line that the digits stand on. */
type Shape = { glyph: Glyph; width: number; low: number; high: number; rowLength: number };

const HOLES: Record<string, number[]> = { 0: [1, 2], 4: [0, 1], 6: [1], 8: [2], 9: [1] };
/** In digit heights: the most that parts a number from its letter or its decimals, and two digits' middles. */
const NEAR = { times: 0.4, factor: 0.7, digits: 1.02 };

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

/** `breaks` are the glyphs before which something else stands, such as a fraction. */
type Setting = { unit: number; base: number; breaks: Set<Glyph>; ink: Ink };

/** The sign of each glyph as the network reads them, if the glyphs bear it out. */
export async function signsOf(
  glyphs: Glyph[],
  read: (glyphs: Glyph[]) => Promise<string[]>,
  { unit, base, breaks, ink }: Setting,
): Promise<string[] | undefined> {
  // These tell by their ink, and the network stutters on them ("—=").
  const plain = glyphs.map((glyph) => plainSignOf(glyph, ink.width, { unit, base }));
  const needsReading = plain.includes(undefined);
  const reading = needsReading ? await read(glyphs) : [];
  const others = reading.filter((sign) => !/[-−=().·•]/.test(sign));
  const signs = plain.map((sign) => sign ?? others.shift() ?? '?');
  if (others.length > 0) return undefined;

  const gapBefore = (at: number) => ((glyphs[at]?.left ?? 0) - (glyphs[at - 1]?.right ?? 0)) / unit;
  const fits = glyphs.every((glyph, at) => {
    const [sign, before, previous] = [signs[at]!, signs[at - 1] ?? '', glyphs[at - 1]];
    const [low, high] = [(base - glyph.bottom) / unit, (base - glyph.top + 1) / unit];
    if (glyph.wasRead && glyph.wasRead !== sign) return false;
    if (!hasShape(sign, { glyph, rowLength: ink.width, width: widthOf(glyph) / unit, low, high })) return false;
    if (!previous || breaks.has(glyph)) return true;
    // A gap turns "11/2" into a mixed number, and the "x" of "3 x 4" is a times sign.
    if (/\d/.test(sign) && /\d/.test(before)) return middleOf(glyph) - middleOf(previous) <= NEAR.digits * unit;
    // The power of "x2" was lost.
    if (/\d/.test(sign) && /\p{L}/u.test(before)) return false;
    const isTimes = [sign, before].includes('x');
    const gap = isTimes ? NEAR.times : NEAR.factor;
    return !/[\p{L}\d).,]/u.test(before) || !/[\p{L}\d(.,]/u.test(sign) || gapBefore(at) <= gap;
  });
  return fits ? signs : undefined;
}

/** The signs that their ink tells by itself. */
function plainSignOf({ marks, top, bottom }: Glyph, rowLength: number, { unit, base }: Pick<Setting, 'unit' | 'base'>) {
  if (marks.every(isBar)) return ['-', '='][marks.length - 1];
  const [mark, second] = marks;
  // The network passes over some dots. Their place tells decimals from products.
  const isDot = mark && !second && Math.max(widthOf(mark), heightOf(mark)) < 0.3 * unit;
  if (isDot && bottom - base < 0.13 * unit) return base - (top + bottom) / 2 > 0.25 * unit ? '·' : '.';
  if (!mark || second || widthOf(mark) > 0.42 * heightOf(mark) || heightOf(mark) < unit) return undefined;

  const columnAt = (depth: number) => {
    const row = Math.round(mark.top + depth * heightOf(mark));
    return median(mark.pixels.filter((at) => Math.floor(at / rowLength) === row).map((at) => at % rowLength));
  };
  const bends = [0.04, 0.96].map((end) => (columnAt(end) - columnAt(0.5)) / widthOf(mark));
  if (bends.every((bend) => bend > 0.3)) return '(';
  return bends.every((bend) => bend < -0.3) ? ')' : undefined;
}

const HIGHEST_BRACKET = 4;

function hasShape(sign: string, shape: Shape) {
  const { glyph, width, low, high, rowLength } = shape;
  const [mark, second, third] = glyph.marks;
  if (sign === '=') return isCentred(shape) && width < 1.5;
  if (sign === '÷') return third !== undefined && isCentred(shape) && glyph.marks.some(isBar);
  if (sign === ':') return second !== undefined && !third && stands(shape) && between(high, 0.4, 0.8) && width < 0.3;
  if (/[≤≥]/.test(sign)) return second !== undefined && !third && glyph.marks.some(isBar) && width < 1.5;
  if (sign === 'i' || sign === 'j') return second !== undefined && !third && high > 0.75;
  if (/\d/.test(sign)) return hasDigitShape(sign, shape);
  if (!mark || second) return false;
  if (/[acemnorsuvwxz]/.test(sign))
    return stands(shape) && between(high, 0.55, 0.86) && width < (/[mw]/.test(sign) ? 1.5 : 0.95);
  if (/[gpqy]/.test(sign)) return between(low, -0.45, -0.15) && between(high, 0.55, 0.86);
  if (/[bdfhklt]/.test(sign)) return stands(shape) && between(high, 0.75, 1.2) && width < 0.9;
  if (sign === '/') return low < 0.05 && high > 0.9 && high - low < 1.8 && width < 0.75;
  if (/[()[\]]/.test(sign)) return low < -0.05 && high > 0.9 && high - low < HIGHEST_BRACKET && width < 0.75;
  if (sign === '+') return isCentred(shape) && between(width / (high - low), 0.75, 1.35) && isCross(mark, rowLength);
  if (sign === '×')
    return between(low, -0.08, 0.3) && between(high, 0.5, 0.95) && between(width / (high - low), 0.8, 1.25);
  if (sign === '-') return between(low, 0.2, 0.6) && high - low < 0.25 && width < 1.45;
  // Without a roof it holds but the number behind it.
  if (sign === '√') return low < 0.1 && between(high - low, 0.9, 1.8) && between(width, 0.4, 1.4);
  if (/[<>]/.test(sign)) return isCentred(shape) && between(width, 0.6, 1.4);
  if (sign === '·') return isCentred(shape) && high - low < 0.3 && width < 0.3;
  if (sign === ',') return between(low, -0.35, -0.05) && high < 0.3 && width < 0.3;
  return sign === '.' && stands(shape) && high < 0.3 && width < 0.3;
}

/** In heights of a digit. A thin stroke may break on a photo. */
const BROKEN = 0.1;

function hasDigitShape(sign: string, shape: Shape) {
  const { glyph, width, high, low, rowLength } = shape;
  const parts = glyph.marks.toSorted((a, b) => a.top - b.top);
  const isWhole = parts.every(
    (part, at) => at === 0 || part.top - parts[at - 1]!.bottom < (heightOf(glyph) / (high - low)) * BROKEN,
  );
  const pixels = parts.flatMap((part) => part.pixels);
  const holes = HOLES[sign] ?? [0];
  const hasHoles = (ink: number[]) => holes.includes(holesOf(ink, rowLength) + parts.length - 1);
  return (
    isWhole &&
    stands(shape) &&
    between(high, 0.87, 1.13) &&
    width < 0.95 &&
    (hasHoles(pixels) || (holes.includes(1) && hasHoles(thickened(pixels, rowLength))))
  );
}

/** So that a thin stroke holds. */
const thickened = (pixels: number[], rowLength: number) => [
  ...new Set(pixels.flatMap((at) => [at, at - 1, at + 1, at - rowLength, at + rowLength])),
];

/** Ink along both middle lines, and none in the corners. */
function isCross(mark: Mark, rowLength: number) {
  const offsets = mark.pixels.map((at) => ({
    x: Math.abs((at % rowLength) - middleOf(mark)) / widthOf(mark),
    y: Math.abs(Math.floor(at / rowLength) - (mark.top + mark.bottom) / 2) / heightOf(mark),
  }));
  return offsets.every(({ x, y }) => x < 0.22 || y < 0.22);
}

/** By Euler's formula, with pixels as squares: corners − edges + squares = 1 − holes. */
function holesOf(pixels: number[], rowLength: number) {
  const count = (offsets: number[]) => new Set(pixels.flatMap((at) => offsets.map((offset) => at + offset))).size;
  return 1 - (count([0, 1, rowLength, rowLength + 1]) - count([0, 1]) - count([0, rowLength]) + pixels.length);
}

/** "₹" has a second bar at a quarter of its height. The network takes it for a "7", or passes over it. */
export function isRupee(mark: Mark, { width }: Ink) {
  const high = heightOf(mark) / 10;
  const rows = Array.from({ length: 10 }, () => 0);
  for (const at of mark.pixels) {
    const row = Math.min(9, Math.floor((Math.floor(at / width) - mark.top) / high));
    rows[row]! += 1 / (high * widthOf(mark));
  }
  const [top = 0, gap = 0, third = 0, fourth = 0, below = 0] = rows;
  const bar = Math.max(third, fourth);
  return top > 0.8 && bar > 0.6 && gap < bar - 0.15 && below < bar - 0.15 && Math.max(...rows.slice(6)) < 0.5;
}
