// What the worlds' drawings have in common.
import { disc, faded, gloss, inside, type Paint, type Point } from './svg.ts';

export const WHITE = '#FFFFFF';

export const PAINTS = {
  red: { face: '#F4534D', shade: '#BE2F35' },
  orange: { face: '#FF8A4C', shade: '#D65A22' },
  honey: { face: '#FFC247', shade: '#DB9412' },
  mint: { face: '#4BD9A0', shade: '#1AA371' },
  sky: { face: '#5DBBFA', shade: '#2686D1' },
  grape: { face: '#A48BFF', shade: '#7455E6' },
  pink: { face: '#FF9DBB', shade: '#E06892' },
  bone: { face: '#FFF6E6', shade: '#D5C5AC' },
} satisfies Record<string, Paint>;

export const ring = (x: number, y: number, radius: number, width: number, stroke: string) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="none" stroke="${stroke}" stroke-width="${width}"/>`;

/** A row of round dots along an outline. */
export const beads = (d: string, size: number, step: number, stroke: string) =>
  `<path d="${d}" fill="none" stroke="${stroke}" stroke-width="${size}" stroke-linecap="round" stroke-dasharray="0.01 ${step}"/>`;

export const label = (x: number, y: number, size: number, fill: string, text: string) =>
  `<text x="${x}" y="${y + size * 0.36}" text-anchor="middle" font-family="system-ui, sans-serif" font-size="${size}" font-weight="700" fill="${fill}">${text}</text>`;

/** A ball that is lit from the upper left. */
export function ball(x: number, y: number, radius: number, { face, shade }: Paint) {
  const outline = disc(x, y, radius);
  return (
    disc(x, y, radius, shade) +
    inside(outline, disc(x - radius * 0.14, y - radius * 0.18, radius, face)) +
    gloss(outline, [x - radius * 0.35, y - radius * 0.45], radius * 0.3, radius * 0.2, 0.45)
  );
}

/** Soft rings of light around a point. */
export const halo = ([x, y]: Point, radii: number[], colour = WHITE, opacity = 0.05) =>
  radii.map((radius) => faded(opacity, disc(x, y, radius, colour))).join('');

/** Angles are in degrees, anticlockwise from the right. */
export function around([x, y]: Point, radius: number, angle: number): Point {
  const radians = (angle * Math.PI) / 180;
  return [Math.round(x + radius * Math.cos(radians)), Math.round(y - radius * Math.sin(radians))];
}

/** A number from 0 to 1 that looks random, and is the same in every drawing. */
export const scatter = (seed: number) => Math.abs(Math.sin(seed * 12.9898) * 43758.5453) % 1;

/** Specks all over the backdrop. */
export function specks(count: number, largest: number, opacity: number) {
  const speck = (_: unknown, index: number) =>
    disc(
      Math.round(scatter(index + 1) * 800 - 400),
      Math.round(scatter(index + 500) * 520 - 260),
      Number((largest * (0.3 + 0.7 * scatter(index + 900))).toFixed(1)),
      WHITE,
    );
  return faded(opacity, ...Array.from({ length: count }, speck));
}
