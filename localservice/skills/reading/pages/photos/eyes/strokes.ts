// What the ink on a strip tells besides its letters: how large they are, and how thick.
import { STRIP_HEIGHT, type Strip } from './strips.ts';

/** As a share of the darkest ink, what may still be paper. */
const FAINT = 0.25;
/** As a share of the darkest row, what still belongs to the small letters. */
const DENSE_ROW = 0.5;
/** In pixels to either side: how far to look for paper without print. */
const REACH = 24;

const LEVELS = 256;

/** The value, from 0 to 1, below which this share of all lies. To sort them all would take longer than to read them. */
function shareOf(values: Float32Array, share: number) {
  const counts = new Uint32Array(LEVELS);
  for (const value of values) counts[Math.min(LEVELS - 1, Math.max(0, Math.round(value * (LEVELS - 1))))]!++;
  let [level, below] = [0, counts[0]!];
  while (below <= (values.length - 1) * share) below += counts[++level]!;
  return level / (LEVELS - 1);
}

/** Of each pixel of the strip, how much of it is ink. Shadows are none. */
export function inkOn({ data, width }: Strip) {
  const size = width * STRIP_HEIGHT;
  const ink = new Float32Array(size);
  const [darkest, brightest, usual] = [
    new Float32Array(width).fill(1),
    new Float32Array(width),
    new Float32Array(width),
  ];
  for (let at = 0; at < size; at++) {
    const x = at % width;
    const light = (data[at]! + data[at + size]! + data[at + 2 * size]!) / 6 + 0.5;
    ink[at] = light;
    darkest[x] = Math.min(darkest[x]!, light);
    brightest[x] = Math.max(brightest[x]!, light);
    usual[x]! += light / STRIP_HEIGHT;
  }
  // Slides may have light print on a dark ground. Each column is weighed by itself, since a shadow may fall on the others.
  const balance = usual.reduce((sum, value, x) => sum + 2 * value - darkest[x]! - brightest[x]!, 0);
  const isLight = balance < 0;
  if (isLight) for (let at = 0; at < size; at++) ink[at] = 1 - ink[at]!;
  const columns = isLight ? darkest.map((value) => 1 - value) : brightest;

  const paper = columns.map((_, x) => {
    const around = columns.subarray(Math.max(0, x - REACH), x + REACH + 1).toSorted();
    return around[Math.floor((around.length - 1) / 2)] || 1;
  });
  for (let at = 0; at < size; at++) ink[at] = 1 - ink[at]! / paper[at % width]!;
  const full = shareOf(ink, 0.98) || 1;
  for (let at = 0; at < size; at++) ink[at] = Math.min(1, Math.max(0, (ink[at]! / full - FAINT) / (1 - FAINT)));
  return ink;
}

type Ink = ReturnType<typeof inkOn>;

/** How much of the strip's height the small letters take. */
export function letterHeight(ink: Ink) {
  const width = ink.length / STRIP_HEIGHT;
  const rows = Array.from({ length: STRIP_HEIGHT }, (_, row) =>
    ink.subarray(row * width, (row + 1) * width).reduce((sum, value) => sum + value, 0),
  );
  const isDense = rows.map((sum) => sum > Math.max(...rows) * DENSE_ROW);
  return (isDense.lastIndexOf(true) - isDense.indexOf(true) + 1) / STRIP_HEIGHT;
}

/**
 * A stroke's area over its outline, between two places on the strip from 0 to 1. Shades count in part, so that a blurred
 * stroke is no thicker than a sharp one.
 */
export function thicknessOf(ink: Ink, from: number, to: number) {
  const width = ink.length / STRIP_HEIGHT;
  let [area, outline] = [0, 0];
  for (let row = 1; row < STRIP_HEIGHT; row++) {
    for (let at = row * width + Math.max(1, Math.round(from * width)); at < (row + to) * width; at++) {
      area += ink[at]! ** 2;
      outline += Math.abs(ink[at]! - ink[at - 1]!) + Math.abs(ink[at]! - ink[at - width]!);
    }
  }
  return outline === 0 ? 0 : area / outline;
}
