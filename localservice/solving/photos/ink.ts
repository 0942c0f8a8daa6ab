// The marks on a photo, found without the recognition engine, so that what it reads can be held against them.
import sharp from 'sharp';

const SIDE = 1400;
const MAX_TILT_DEGREES = 10;
const TILT_STEP = 0.25;
/** Ink is at most this bright beside the paper around it. */
const DARKEST_PAPER = 0.82;
/** As parts of the usual height of a mark. */
const SPECK = 0.07;
const SURROUNDINGS = 3;

export type Box = { left: number; right: number; top: number; bottom: number };
/** Connected ink. `pixels` are places in the picture, row by row. */
export type Mark = Box & { pixels: number[] };
/** `size` is the usual height of a mark. */
export type Ink = { width: number; height: number; marks: Mark[]; size: number };

type Grey = { data: Uint8Array; width: number; height: number };

export const widthOf = ({ left, right }: Box) => right - left + 1;
export const heightOf = ({ top, bottom }: Box) => bottom - top + 1;
export const between = (value: number, least: number, most: number) => value >= least && value <= most;
export const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;

const open = ({ data, width, height }: Grey) => sharp(data, { raw: { width, height, channels: 1 } });

async function pixelsOf(picture: ReturnType<typeof sharp>): Promise<Grey> {
  const { data, info } = await picture.greyscale().raw().toBuffer({ resolveWithObject: true });
  return { data, width: info.width, height: info.height };
}

/** The photo's marks with its lines level. `isCut` says that writing runs over its edge. */
export async function findInk(photo: Uint8Array): Promise<Ink & { isCut: boolean }> {
  const source = sharp(photo, { autoOrient: true }).flatten({ background: 'white' });
  const grey = await pixelsOf(source.resize(SIDE, SIDE, { fit: 'inside' }).blur(1));
  const found = inkOf(await blackAndWhite(grey));

  const touchesEdge = ({ left, right, top, bottom }: Box) =>
    left === 0 || top === 0 || right === found.width - 1 || bottom === found.height - 1;
  // The edge of a page or a desk is far larger than any sign.
  const isSurrounding = (mark: Mark) =>
    touchesEdge(mark) && Math.max(widthOf(mark), heightOf(mark)) > SURROUNDINGS * found.size;
  const writing = { ...found, marks: found.marks.filter((mark) => !isSurrounding(mark)) };

  const level = await pixelsOf(open(drawing(writing)).rotate(-tiltOf(writing), { background: 'white' }));
  return { ...inkOf(level), isCut: writing.marks.some(touchesEdge) };
}

/** Each pixel is held against its neighbourhood, so that a shadow is not ink. */
async function blackAndWhite(photo: Grey): Promise<Grey> {
  const sample = Array.from({ length: 2000 }, (_, index) => photo.data[(index * 7919) % photo.data.length] ?? 0);
  const isLightOnDark =
    median(sample) < 70 && sample.reduce((sum, value) => sum + value) / sample.length > median(sample);
  const grey = isLightOnDark ? { ...photo, data: photo.data.map((value) => 255 - value) } : photo;

  const coarse = await pixelsOf(open(grey).resize(64, 64, { fit: 'inside' }).blur(4));
  const paper = await pixelsOf(open(coarse).resize(grey.width, grey.height, { fit: 'fill' }));
  const brightness = Float32Array.from(grey.data, (value, at) => value / Math.max(1, paper.data[at] ?? 1));
  const dark = brightness.filter((value) => value < DARKEST_PAPER).sort();
  const threshold = Math.min(DARKEST_PAPER, ((dark[Math.floor(dark.length / 4)] ?? 0) + 1) / 2);
  return { ...grey, data: Uint8Array.from(brightness, (value) => (value < threshold ? 0 : 255)) };
}

function inkOf({ data, width, height }: Grey): Ink {
  const unseen = data.map((value) => Number(value < 128));
  const marks: Mark[] = [];
  for (let start = unseen.indexOf(1); start >= 0; start = unseen.indexOf(1, start)) {
    const mark = { left: width, right: 0, top: height, bottom: 0, pixels: [start] };
    unseen[start] = 0;
    for (const at of mark.pixels) {
      const [x, y] = [at % width, Math.floor(at / width)];
      [mark.left, mark.right] = [Math.min(mark.left, x), Math.max(mark.right, x)];
      [mark.top, mark.bottom] = [Math.min(mark.top, y), Math.max(mark.bottom, y)];
      for (const row of [at - width, at, at + width]) {
        for (let next = row - Number(x > 0); next <= row + Number(x < width - 1); next++) {
          if (unseen[next] !== 1) continue;
          unseen[next] = 0;
          mark.pixels.push(next);
        }
      }
    }
    marks.push(mark);
  }
  const size = median(marks.filter((mark) => heightOf(mark) >= 10 && heightOf(mark) > widthOf(mark) / 2).map(heightOf));
  const isSpeck = (mark: Mark) => Math.max(widthOf(mark), heightOf(mark)) < SPECK * size;
  return { width, height, size, marks: size === 0 ? [] : marks.filter((mark) => !isSpeck(mark)) };
}

function drawing({ width, height, marks }: Ink): Grey {
  const data = new Uint8Array(width * height).fill(255);
  for (const { pixels } of marks) for (const at of pixels) data[at] = 0;
  return { data, width, height };
}

/**
 * The angle at which the most letters stand, or end, at one height. Their ink would not tell: short lines hold more bars
 * than letters, and those of "2x + y = 7" meet in one row when it leans.
 */
function tiltOf({ size, marks }: Ink) {
  const letters = marks.filter((mark) => between(heightOf(mark), 0.5 * size, 2 * size));
  const ends = letters.flatMap((mark) => [mark.top, mark.bottom].map((y) => ({ x: (mark.left + mark.right) / 2, y })));
  const near = 0.1 * size;
  let best = { degrees: 0, score: 0 };
  for (let step = 0; step <= MAX_TILT_DEGREES / TILT_STEP; step++) {
    for (const degrees of [step * TILT_STEP, -step * TILT_STEP]) {
      const slope = Math.tan((degrees * Math.PI) / 180);
      const heights = ends.map(({ x, y }) => y - x * slope).sort((a, b) => a - b);
      // How close each is to the next one says more than whether they share a row.
      const score = heights.reduce(
        (sum, height, index) => sum + Math.max(0, 1 - (height - (heights[index - 1] ?? -Infinity)) / near),
        0,
      );
      if (score > best.score + 0.05) best = { degrees, score };
    }
  }
  return best.degrees;
}

const MARGIN = 30;

/** The ink as a clean PNG whose marks are usually `size` high, and the way from a column of it back to the ink's. */
export async function printInk(ink: Ink, size: number) {
  const scale = Math.min(size / ink.size, 2);
  const margins = { top: MARGIN, bottom: MARGIN, left: MARGIN, right: MARGIN, background: 'white' };
  const png = await open(drawing(ink))
    .resize(Math.ceil(ink.width * scale))
    .extend(margins)
    .png()
    .toBuffer();
  return { png, columnOf: (x: number) => (x - MARGIN) / scale };
}

/** Boxes that overlap between these two edges, group by group. */
export function overlapping<Item extends Box>(boxes: Item[], from: 'left' | 'top', to: 'right' | 'bottom') {
  const groups: Item[][] = [];
  let end = -1;
  for (const box of boxes.toSorted((a, b) => a[from] - b[from])) {
    if (box[from] > end) groups.push([]);
    groups.at(-1)?.push(box);
    end = Math.max(end, box[to]);
  }
  return groups;
}
