// Where print stands on a photo: a spot for each line, which may be bent like the page of an open book.

export type Spot = {
  left: number;
  right: number;
  top: number;
  bottom: number;
  /** The height of the line, from the tips of its tall letters to those that hang down. */
  high: number;
  /** The middle of the print in this column. */
  middleAt: (x: number) => number;
};
export type Chances = { data: ArrayLike<number>; width: number; height: number };

const IS_PRINT = 0.3;
const LEAST = { sure: 0.5, width: 4, height: 3 };
/** From so many heights on, a line may lean or bend. */
const LONG = { slanted: 1, bent: 3 };

/** `chances` tell of each pixel how likely it belongs to print. */
export function spotsIn({ data, width, height }: Chances): Spot[] {
  const seen = new Uint8Array(width * height);
  const spots: Spot[] = [];
  for (let start = 0; start < seen.length; start++) {
    if (seen[start] || data[start]! < IS_PRINT) continue;
    const pixels = [start];
    seen[start] = 1;
    let sum = 0;
    let [left, right, top, bottom] = [width, 0, height, 0];
    const columns = new Map<number, [top: number, bottom: number]>();
    // It grows while it is read.
    for (const at of pixels) {
      const [x, y] = [at % width, Math.floor(at / width)];
      sum += data[at]!;
      [left, right] = [Math.min(left, x), Math.max(right, x)];
      [top, bottom] = [Math.min(top, y), Math.max(bottom, y)];
      const column = columns.get(x);
      if (!column) columns.set(x, [y, y]);
      else [column[0], column[1]] = [Math.min(column[0], y), Math.max(column[1], y)];
      const around = [x > 0 ? at - 1 : at, x < width - 1 ? at + 1 : at, at - width, at + width];
      for (const next of around) {
        if (seen[next] !== 0 || data[next]! < IS_PRINT) continue;
        seen[next] = 1;
        pixels.push(next);
      }
    }
    const isSure = sum / pixels.length >= LEAST.sure;
    if (!isSure || right - left < LEAST.width || bottom - top < LEAST.height) continue;
    const high = heightOf(right - left + 1, pixels.length / (right - left + 1));
    spots.push({ left, right, top, bottom, high, middleAt: middleOf(columns, { left, right, high }) });
  }
  return spots;
}

/** The network draws each spot smaller than its print, so that two lines never touch: a short one less than a long one. */
const SHRUNK = 0.62;

function heightOf(width: number, height: number) {
  let full = height;
  for (let tries = 0; tries < 10; tries++) {
    const length = width + full - height;
    full = height / (1 - (SHRUNK * length) / (length + full));
  }
  return full;
}

type Extent = Pick<Spot, 'left' | 'right' | 'high'>;

function middleOf(columns: Map<number, [number, number]>, { left, right, high }: Extent) {
  const span = right - left;
  const terms = span > LONG.bent * high ? 3 : span > LONG.slanted * high ? 2 : 1;
  const points = Array.from(columns, ([x, [top, bottom]]) => ({ x: (x - left) / span, y: (top + bottom) / 2 }));
  const curve = curveThrough(points, terms);
  return (x: number) => curve.reduce((sum, factor, power) => sum + factor * ((x - left) / span) ** power, 0);
}

/** The factors of 1, x, x² … whose sum comes nearest to all points (least squares). */
export function curveThrough(points: { x: number; y: number }[], terms: number) {
  const powers = Array.from({ length: terms }, (_, power) => power);
  const sumOf = (value: (point: { x: number; y: number }) => number) =>
    points.reduce((sum, point) => sum + value(point), 0);
  const rows = powers.map((row) => [
    ...powers.map((column) => sumOf(({ x }) => x ** (row + column))),
    sumOf(({ x, y }) => y * x ** row),
  ]);
  for (const [at, pivot] of rows.entries()) {
    for (const other of rows) {
      if (other === pivot) continue;
      const factor = other[at]! / (pivot[at] || 1e-9);
      for (let column = at; column <= terms; column++) other[column]! -= factor * pivot[column]!;
    }
  }
  return rows.map((row, at) => row[terms]! / (row[at] || 1e-9));
}
