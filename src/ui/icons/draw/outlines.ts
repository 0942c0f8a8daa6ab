// Path data for common shapes. Closed ones run clockwise; angles are degrees, clockwise from straight up.
import { path, round, turn, type Point } from './path.ts';

type CornerRadii = readonly [topLeft: number, topRight: number, bottomRight: number, bottomLeft: number];

/** The point at a distance and an angle from (cx, cy). */
export function polar(cx: number, cy: number, radius: number, degrees: number): Point {
  const angle = (degrees * Math.PI) / 180;
  return [cx + radius * Math.sin(angle), cy - radius * Math.cos(angle)];
}

function toPoints(coordinates: number[]) {
  return coordinates.flatMap((x, index): Point[] => (index % 2 ? [] : [[x, coordinates[index + 1] ?? 0]]));
}

/** A rectangle from its upper left to its lower right corner. */
export function box(left: number, top: number, right: number, bottom: number, radius: number | CornerRadii = 0) {
  const [a, b, c, d] = typeof radius === 'number' ? [radius, radius, radius, radius] : radius;
  const corner = (r: number, x: number, y: number) => (r ? path`A${r} ${r} 0 0 1 ${x} ${y}` : '');
  return [
    path`M${left + a} ${top}H${right - b}` + corner(b, right, top + b),
    path`V${bottom - c}` + corner(c, right - c, bottom),
    path`H${left + d}` + corner(d, left, bottom - d),
    path`V${top + a}` + corner(a, left + a, top),
    'Z',
  ].join('');
}

/** A rectangle by its centre and size, turned about that centre. */
export function boxAt(cx: number, cy: number, width: number, height: number, radius: number | CornerRadii, tilt = 0) {
  return turn(box(cx - width / 2, cy - height / 2, cx + width / 2, cy + height / 2, radius), tilt, cx, cy);
}

/** A bar with fully rounded ends, lying or standing. */
export function pill(left: number, top: number, right: number, bottom: number) {
  return box(left, top, right, bottom, Math.min(right - left, bottom - top) / 2);
}

export function ellipse(cx: number, cy: number, rx: number, ry: number, tilt = 0) {
  const upright = path`M${cx} ${cy - ry}A${rx} ${ry} 0 1 1 ${cx} ${cy + ry}A${rx} ${ry} 0 1 1 ${cx} ${cy - ry}Z`;
  if (!tilt) return upright;
  // Half arcs bulge when rounding brings their ends closer together; quarter arcs keep their shape.
  const quarter = (x: number, y: number) => path`A${rx} ${ry} 0 0 1 ${x} ${y}`;
  const quarters = quarter(cx + rx, cy) + quarter(cx, cy + ry) + quarter(cx - rx, cy) + quarter(cx, cy - ry);
  return turn(`${path`M${cx} ${cy - ry}`}${quarters}Z`, tilt, cx, cy);
}

export const disc = (cx: number, cy: number, radius: number) => ellipse(cx, cy, round(radius), round(radius));

/** An open arc, clockwise from one angle to a greater one. */
export function arc(cx: number, cy: number, radius: number, from: number, to: number) {
  const large = to - from > 180 ? 1 : 0;
  return path`M${polar(cx, cy, radius, from)}A${radius} ${radius} 0 ${large} 1 ${polar(cx, cy, radius, to)}`;
}

/** An open line through x, y, x, y, … */
export function line(...coordinates: number[]) {
  return toPoints(coordinates)
    .map((point, index) => (index ? path`L${point}` : path`M${point}`))
    .join('');
}

/** A closed outline through x, y, x, y, … whose corners curve off `cut` before they are reached. */
export function polygon(cut: number, ...coordinates: number[]) {
  if (!cut) return `${line(...coordinates)}Z`;
  const towards = ([x, y]: Point, [toX, toY]: Point): Point => {
    const share = Math.min(cut / Math.hypot(toX - x, toY - y), 0.5);
    return [x + (toX - x) * share, y + (toY - y) * share];
  };
  const corners = toPoints(coordinates).map((corner, index, all) => {
    const before = towards(corner, all.at(index - 1) ?? corner);
    const after = towards(corner, all[(index + 1) % all.length] ?? corner);
    return (index ? 'L' : 'M') + path`${before}Q${corner} ${after}`;
  });
  return `${corners.join('')}Z`;
}

function starCorners(cx: number, cy: number, outer: number, inner: number, points: number) {
  const corner = (index: number) => polar(cx, cy, index % 2 ? inner : outer, (index * 180) / points);
  return Array.from({ length: points * 2 }, (_, index) => corner(index)).flat();
}

/** A star with one point straight up and all corners rounded. */
export function star(cx: number, cy: number, outer: number, inner: number, cut = outer * 0.18, points = 5) {
  return polygon(cut, ...starCorners(cx, cy, outer, inner, points));
}

/** A four-pointed star with pinched sides, twice `radius` across. */
export function sparkle(cx: number, cy: number, radius: number) {
  const sides = [0, 90, 180, 270].map((angle) => {
    const pinch = polar(cx, cy, 0.12 * Math.SQRT2 * radius, angle + 45);
    return path`C${pinch} ${pinch} ${polar(cx, cy, radius, angle + 90)}`;
  });
  return `${path`M${cx} ${cy - radius}`}${sides.join('')}Z`;
}

/** Twelve half-round scallops whose ends lie on a circle. */
export function rosette(cx: number, cy: number, radius: number) {
  // A shade under half the chord: an arc too small for its ends grows to an exact half circle.
  const scallop = radius * 0.25;
  const scallops = Array.from(
    { length: 12 },
    (_, index) => path`A${scallop} ${scallop} 0 0 1 ${polar(cx, cy, radius, (index + 1) * 30)}`,
  );
  return `${path`M${cx} ${cy - radius}`}${scallops.join('')}Z`;
}

/** An open line through x, y, x, y, … that takes each corner in an arc of the radius. */
export function roundedLine(radius: number, ...coordinates: number[]) {
  return toPoints(coordinates)
    .map((corner, index, all) => {
      const [before, after] = [all[index - 1], all[index + 1]];
      if (!before || !after) return before ? path`L${corner}` : path`M${corner}`;
      const [coming, going] = [bearing(before, corner), bearing(corner, after)];
      const bend = ((going - coming + 540) % 360) - 180;
      const cut = radius * Math.tan((Math.abs(bend) * Math.PI) / 360);
      const [from, to] = [polar(...corner, -cut, coming), polar(...corner, cut, going)];
      return path`L${from}A${radius} ${radius} 0 0 ${bend > 0 ? 1 : 0} ${to}`;
    })
    .join('');
}

/** The same, closed. Its points are blunter than those of `polygon`, so they don't double above a shade. */
export function roundedPolygon(radius: number, ...coordinates: number[]) {
  const [x = 0, y = 0] = coordinates;
  const [lastX = 0, lastY = 0] = coordinates.slice(-2);
  const seam = [(x + lastX) / 2, (y + lastY) / 2];
  return `${roundedLine(radius, ...seam, ...coordinates, ...seam)}Z`;
}

/** A star whose points, blunted by `radius`, would reach `outer`. */
export function bluntStar(cx: number, cy: number, outer: number, inner: number, radius: number, points = 5) {
  return roundedPolygon(radius, ...starCorners(cx, cy, outer, inner, points));
}

/** The angle at which one point sees another. */
export function bearing([x, y]: Point, [toX, toY]: Point) {
  return (Math.atan2(toX - x, y - toY) * 180) / Math.PI;
}

/** What a round pen paints between two points, as an outline that can take the gloss. */
export function rod(x: number, y: number, toX: number, toY: number, width: number) {
  const top = y - Math.hypot(toX - x, toY - y);
  const half = width / 2;
  return turn(pill(x - half, top - half, x + half, y + half), bearing([x, y], [toX, toY]), x, y);
}

/** The same along an arc. */
export function curvedRod(cx: number, cy: number, radius: number, from: number, to: number, width: number) {
  const [outer, inner] = [radius + width / 2, radius - width / 2];
  // A hair too small, so that each end grows to an exact half circle.
  const cap = (end: Point) => path`A${width / 2 - 0.02} ${width / 2 - 0.02} 0 0 1 ${end}`;
  const back = path`A${inner} ${inner} 0 ${to - from > 180 ? 1 : 0} 0 ${polar(cx, cy, inner, from)}`;
  return `${arc(cx, cy, outer, from, to)}${cap(polar(cx, cy, inner, to))}${back}${cap(polar(cx, cy, outer, from))}Z`;
}

/** Eight rounded teeth, one of them straight up. */
export function gear(cx: number, cy: number, outer: number, inner: number) {
  const corners = Array.from({ length: 8 }, (_, tooth) => tooth * 45).flatMap((angle) => [
    polar(cx, cy, inner, angle - 15),
    polar(cx, cy, outer, angle - 10),
    polar(cx, cy, outer, angle + 10),
    polar(cx, cy, inner, angle + 15),
  ]);
  return polygon(outer * 0.09, ...corners.flat());
}

/** A drop, by the circle that its belly lies on. Its point is 1.8 radii above the centre. */
export function drop(cx: number, cy: number, radius: number) {
  const flank = (side: number): Point => [cx + side * radius * 0.6, cy - radius * 1.15];
  const sides = path`Q${flank(-1)} ${cx} ${cy - radius * 1.8}Q${flank(1)} ${polar(cx, cy, radius, 66)}`;
  return `${arc(cx, cy, radius, 66, 294)}${sides}Z`;
}
