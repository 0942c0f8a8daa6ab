// A line of print cut out of its photo and made straight, as the network reads it.
import type { Spot } from './spots.ts';

/** Red, green and blue, one after the other. */
export type Photo = { pixels: Uint8Array; width: number; height: number };

/** `xAt` leads from a place on the strip, from 0 to 1, back to the photo. */
export type Strip = { data: Float32Array; width: number; height: number; xAt: (share: number) => number };

export const STRIP_HEIGHT = 48;
const NARROWEST = 16;

export function stripOf({ pixels, width, height }: Photo, { left, right, high, middleAt }: Spot): Strip {
  const reach = high / 2;
  const [from, to] = [left - reach * 0.6, right + reach * 0.6];
  const length = Math.max(NARROWEST, Math.round(((to - from) * STRIP_HEIGHT) / (2 * reach)));
  const data = new Float32Array(3 * STRIP_HEIGHT * length);
  const within = (place: number, end: number) => Math.min(end - 1.001, Math.max(0, place));
  for (let column = 0; column < length; column++) {
    const along = from + ((column + 0.5) * (to - from)) / length;
    const middle = middleAt(Math.min(right, Math.max(left, along)));
    const x = within(along, width);
    for (let row = 0; row < STRIP_HEIGHT; row++) {
      const y = within(middle + ((row + 0.5) / STRIP_HEIGHT - 0.5) * 2 * reach, height);
      const [x0, y0] = [Math.floor(x), Math.floor(y)];
      const [dx, dy] = [x - x0, y - y0];
      const [above, below] = [(y0 * width + x0) * 3, ((y0 + 1) * width + x0) * 3];
      for (let colour = 0; colour < 3; colour++) {
        const value =
          (pixels[above + colour]! * (1 - dx) + pixels[above + 3 + colour]! * dx) * (1 - dy) +
          (pixels[below + colour]! * (1 - dx) + pixels[below + 3 + colour]! * dx) * dy;
        // Blue comes first.
        data[((2 - colour) * STRIP_HEIGHT + row) * length + column] = value / 127.5 - 1;
      }
    }
  }
  return { data, width: length, height: STRIP_HEIGHT, xAt: (share) => from + share * (to - from) };
}
