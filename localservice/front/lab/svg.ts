// The few words that the drawings are written in. Shapes take the colour of their group unless given one.
import { createHash } from 'node:crypto';

export type Point = readonly [x: number, y: number];
export type Paint = { face: string; shade: string };
export type Place = { at?: Point; turn?: number; scale?: number | Point };

const INHERITED = 'currentColor';

export const mix = (from: number, to: number, share: number) => from + (to - from) * share;
export const between = (from: Point, to: Point, share: number): Point => [
  mix(from[0], to[0], share),
  mix(from[1], to[1], share),
];

export const path = (d: string, fill = INHERITED) => `<path d="${d}" fill="${fill}"/>`;

export const line = (d: string, width: number, stroke = INHERITED) =>
  `<path d="${d}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

/** A filled outline whose corners are rounded outwards by `radius`. */
export const soft = (d: string, radius: number, fill = INHERITED) => path(d, fill) + line(d, radius * 2, fill);

export const oval = (x: number, y: number, rx: number, ry: number, fill = INHERITED) =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}"/>`;

export const disc = (x: number, y: number, radius: number, fill = INHERITED) => oval(x, y, radius, radius, fill);

export const box = (x: number, y: number, width: number, height: number, radius: number, fill = INHERITED) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`;

export function place({ at = [0, 0], turn = 0, scale = 1 }: Place, ...parts: string[]) {
  return `<g transform="translate(${at.join(' ')}) rotate(${turn}) scale(${String(scale)})">${parts.join('')}</g>`;
}

/** Turns and scales about `pivot`, and then moves by `at`. */
export function hinge([x, y]: Point, { at = [0, 0], ...rest }: Place, ...parts: string[]) {
  return place({ ...rest, at: [x + at[0], y + at[1]] }, place({ at: [-x, -y] }, ...parts));
}

export const mirrored = (...parts: string[]) => place({ scale: [-1, 1] }, ...parts);
export const pair = (...parts: string[]) => parts.join('') + mirrored(...parts);
export const faded = (opacity: number, ...parts: string[]) => `<g opacity="${opacity}">${parts.join('')}</g>`;
export const coloured = (colour: string, ...parts: string[]) => `<g color="${colour}">${parts.join('')}</g>`;

/** The icons' look: a flat face on a darker copy of itself, a little lower. */
export function raised({ face, shade }: Paint, shape: string, depth = 3.4) {
  return place({ at: [0, depth] }, coloured(shade, shape)) + coloured(face, shape);
}

const idOf = (markup: string) => `s${createHash('sha1').update(markup).digest('hex').slice(0, 10)}`;

/** Shows `parts` only inside `outline`, which is one or more filled shapes without a group. */
export function inside(outline: string, ...parts: string[]) {
  const id = idOf(outline);
  return `<clipPath id="${id}">${outline}</clipPath><g clip-path="url(#${id})">${parts.join('')}</g>`;
}

/** Paints where `stencil` is white, and leaves holes where it is black. */
export function stencilled(stencil: string, colour: string) {
  const id = idOf(stencil);
  return `<mask id="${id}">${stencil}</mask><g mask="url(#${id})">${box(-200, -200, 400, 400, 0, colour)}</g>`;
}

export const gloss = (outline: string, [x, y]: Point, rx: number, ry: number, opacity = 0.2) =>
  inside(outline, faded(opacity, oval(x, y, rx, ry, '#FFFFFF')));

export function picture(viewBox: string, width: number, height: number, ...parts: string[]) {
  const size = `width="${width}" height="${height}" viewBox="${viewBox}"`;
  return Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" ${size}>${parts.join('')}</svg>`);
}
