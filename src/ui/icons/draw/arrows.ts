// Arrows run from (x, y) to their point at (toX, toY).
import { bearing, curvedRod, line, polar, rod, roundedPolygon } from './outlines.ts';
import { turn } from './path.ts';

/** Of a filled head, as a share of its width. */
const HEAD_LENGTH = 0.56;

/** Two lines that meet at (x, y), each ending `reach` back and `reach` aside. */
export function arrowhead(x: number, y: number, degrees: number, reach: number) {
  return turn(line(x - reach, y + reach, x, y, x + reach, y + reach), degrees, x, y);
}

export function lineArrow(x: number, y: number, toX: number, toY: number, reach: number) {
  return line(x, y, toX, toY) + arrowhead(toX, toY, bearing([x, y], [toX, toY]), reach);
}

/** A rounded triangle on the middle of its base. */
function blockHead(x: number, y: number, degrees: number, width: number) {
  const upright = roundedPolygon(width * 0.07, x - width / 2, y, x, y - width * HEAD_LENGTH, x + width / 2, y);
  return turn(upright, degrees, x, y);
}

/** A filled arrow, by the widths of its shaft and its head. */
export function blockArrow(x: number, y: number, toX: number, toY: number, shaft: number, head: number) {
  const angle = bearing([x, y], [toX, toY]);
  const base = polar(toX, toY, -head * HEAD_LENGTH, angle);
  return rod(x, y, ...base, shaft) + blockHead(...base, angle, head);
}

/** A filled arrow that runs clockwise along an arc. Its head begins where the arc ends. */
export function loopArrow(cx: number, cy: number, radius: number, from: number, to: number, shaft: number) {
  return curvedRod(cx, cy, radius, from, to, shaft) + blockHead(...polar(cx, cy, radius, to), to + 100, shaft * 3.2);
}
