import { boundsOf, type Rect, type Size } from '@/platform/media/imageSize';
import { groupNeighbours } from '@/platform/media/textRecognition/groupNeighbours';

/** Four bytes a pixel: red, green, blue and alpha. */
export type Pixels = Size & { data: Uint8ClampedArray };

/** Ink is this much darker than what surrounds it, so that a shadow across the page is none. */
const INK_SHARE = 0.72;
/** What surrounds ink is at least this share of the picture's brightest area, which the grain of a desk is not. */
const PAPER_SHARE = 0.45;
/** In heights of the taller of two marks: how far apart they may be within one block. */
const REACH = { across: 1.5, down: 0.7 };
const MIN_TEXT_HEIGHT = 6;
/** More than a full page has letters: that is a carpet or noise, and would take seconds to group. */
const MAX_MARKS = 8000;

/** Finds the lines and paragraphs of dark writing on a light ground, from top to bottom. */
export function findDarkText(pixels: Pixels): Rect[] {
  const marks = findMarks(findInk(pixels), pixels).filter((mark) => couldBeWriting(mark, pixels));
  if (marks.length > MAX_MARKS) return [];
  return groupNeighbours(marks, areNeighbours)
    .filter((group) => group.length > 1)
    .map(boundsOf)
    .filter(({ height }) => height >= MIN_TEXT_HEIGHT);
}

/** The mean of the square around each pixel, by a table of running sums. */
function surroundings(light: Float32Array, { width, height }: Size): Float32Array {
  const radius = Math.ceil(Math.max(width, height) / 24);
  const stride = width + 1;
  const sums = new Float64Array(stride * (height + 1));
  for (let y = 0; y < height; y++) {
    for (let x = 0, row = 0; x < width; x++) {
      row += light[y * width + x]!;
      sums[(y + 1) * stride + x + 1] = sums[y * stride + x + 1]! + row;
    }
  }

  return light.map((_, pixel) => {
    const x = pixel % width;
    const y = (pixel - x) / width;
    const left = Math.max(0, x - radius);
    const right = Math.min(width, x + radius + 1);
    const top = Math.max(0, y - radius);
    const bottom = Math.min(height, y + radius + 1);
    const above = sums[top * stride + right]! - sums[top * stride + left]!;
    const total = sums[bottom * stride + right]! - sums[bottom * stride + left]! - above;
    return total / ((right - left) * (bottom - top));
  });
}

function findInk({ data, width, height }: Pixels): Uint8Array {
  const light = new Float32Array(width * height).map(
    (_, pixel) => 0.3 * data[4 * pixel]! + 0.59 * data[4 * pixel + 1]! + 0.11 * data[4 * pixel + 2]!,
  );
  const around = surroundings(light, { width, height });
  const dimmestPaper = PAPER_SHARE * around.reduce((most, each) => Math.max(most, each), 0);
  return new Uint8Array(light.length).map((_, pixel) =>
    Number(around[pixel]! >= dimmestPaper && light[pixel]! < INK_SHARE * around[pixel]!),
  );
}

/** The box of each patch of ink, from top to bottom. It uses the ink up. */
function findMarks(ink: Uint8Array, { width, height }: Size): Rect[] {
  const marks: Rect[] = [];
  for (let start = ink.indexOf(1); start >= 0; start = ink.indexOf(1, start)) {
    const top = Math.floor(start / width);
    let [left, right, bottom] = [width, 0, top];
    const waiting = [start];
    for (let pixel = waiting.pop(); pixel !== undefined; pixel = waiting.pop()) {
      if (!ink[pixel]) continue;
      ink[pixel] = 0;
      const x = pixel % width;
      const y = (pixel - x) / width;
      left = Math.min(left, x);
      right = Math.max(right, x);
      bottom = Math.max(bottom, y);
      if (x > 0) waiting.push(pixel - 1);
      if (x < width - 1) waiting.push(pixel + 1);
      if (y > 0) waiting.push(pixel - width);
      if (y < height - 1) waiting.push(pixel + width);
    }
    marks.push({ x: left, y: top, width: right - left + 1, height: bottom - top + 1 });
  }
  return marks;
}

/** Neither a speck, nor the page's edge, nor a ruled line. */
function couldBeWriting({ width, height }: Rect, picture: Size): boolean {
  return width + height > 4 && width < 0.6 * picture.width && height < 0.3 * picture.height;
}

function areNeighbours(first: Rect, second: Rect): boolean {
  const size = Math.max(first.height, second.height);
  const across = Math.max(first.x - second.x - second.width, second.x - first.x - first.width);
  const down = Math.max(first.y - second.y - second.height, second.y - first.y - first.height);
  return across < REACH.across * size && down < REACH.down * size;
}
