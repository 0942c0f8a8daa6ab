// What the ink on a strip tells besides its letters: how large they are, and how thick.
import { STRIP_HEIGHT, type Strip } from './strips.ts';

/** As a share of the darkest ink, what may still be paper. */
const FAINT = 0.25;
/** As a share of the darkest row, what still belongs to the small letters. */
const DENSE_ROW = 0.5;
/** In pixels to either side: how far to look for paper without print. */
const REACH = 24;

const shareOf = (values: Float32Array, share: number) => values.toSorted()[Math.floor((values.length - 1) * share)]!;

/** Of each pixel of the strip, how much of it is ink. Shadows are none. */
export function inkOn({ data, width }: Strip) {
  const size = width * STRIP_HEIGHT;
  const light = Float32Array.from(
    { length: size },
    (_, at) => (data[at]! + data[at + size]! + data[at + 2 * size]!) / 6 + 0.5,
  );
  const [dark, middle, bright] = [0.02, 0.5, 0.98].map((share) => shareOf(light, share)) as [number, number, number];
  // Slides may have light print on a dark ground.
  const seen = bright - middle > middle - dark ? light.map((value) => 1 - value) : light;

  const columns = Float32Array.from({ length: width }, (_, x) => {
    let most = 0;
    for (let at = x; at < size; at += width) most = Math.max(most, seen[at]!);
    return most;
  });
  const paper = columns.map((_, x) => shareOf(columns.subarray(Math.max(0, x - REACH), x + REACH + 1), 0.5));
  const shade = seen.map((value, at) => 1 - value / (paper[at % width]! || 1));
  const darkest = shareOf(shade, 0.98) || 1;
  return shade.map((value) => Math.min(1, Math.max(0, (value / darkest - FAINT) / (1 - FAINT))));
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
      area += ink[at]!;
      outline += Math.abs(ink[at]! - ink[at - 1]!) + Math.abs(ink[at]! - ink[at - width]!);
    }
  }
  return outline === 0 ? 0 : area / outline;
}
