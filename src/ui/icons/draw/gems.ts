// The trophies' crimson gems, all lit from the upper left.
import { detail, face, inside, type Layers } from './layers.ts';
import { polar, polygon } from './outlines.ts';
import { turn } from './path.ts';

/** A gem on its shade, with the facets cut to its outline. */
export function gem(outline: string, depth: number, ...facets: Layers[]): Layers {
  return [face('crimson', outline, { gloss: false, depth }), inside('gem', outline, facets)];
}

/** Flat on top, `across` between opposite sides. */
function octagon(cx: number, cy: number, across: number, cut: number) {
  const radius = across / 2 / Math.cos(Math.PI / 8);
  return polygon(cut, ...Array.from({ length: 8 }, (_, corner) => polar(cx, cy, radius, 22.5 + corner * 45)).flat());
}

/** An eight-sided gem with a triangular facet on each side; `plain` keeps only the lit ones. */
export function octagonGem(cx: number, cy: number, across: number, depth: number, plain = false) {
  const top = cy - across / 2;
  const halfSide = (across / 2) * Math.tan(Math.PI / 8);
  const topFacet = polygon(0, cx - halfSide, top, cx + halfSide, top, cx, top + halfSide);
  const facets = (...angles: number[]) => angles.map((angle) => turn(topFacet, angle, cx, cy)).join('');
  return gem(
    octagon(cx, cy, across, across * 0.065),
    depth,
    detail('lightCrimson', octagon(cx, cy, across * 0.54, 0), { opacity: 0.75 }),
    detail('lightCrimson', facets(-45, 0, 45)),
    !plain && [detail('crimson', facets(-90, 90)), detail('ruby', facets(135, 180, 225))],
  );
}
