// The marks of line icons: one 2-unit pen in the caller's colour, on a square of 24.
import type { IconAttributes, IconNode } from '../iconFormat.ts';
import { penAttributes } from './nodes.ts';
import { disc } from './outlines.ts';

const INK = 'currentColor';

function penPath(d: string, more?: IconAttributes): IconNode {
  return ['path', { d, ...penAttributes(INK, { width: 2 }), ...more }];
}

/** All the given outlines as one stroked path. */
export const lines = (...outlines: string[]) => penPath(outlines.join(''));

export const dimLines = (...outlines: string[]) => penPath(outlines.join(''), { opacity: '0.4' });

export const dashedLine = (d: string, dash: string) => penPath(d, { strokeDasharray: dash });

export const dot = (cx: number, cy: number, radius: number): IconNode => [
  'path',
  { d: disc(cx, cy, radius), fill: INK },
];

/** Filled and stroked, so that it is as large as its hollow twin. */
export function solid(d: string): IconNode {
  return ['path', { d, fill: INK, stroke: INK, strokeWidth: '2', strokeLinejoin: 'round' }];
}
