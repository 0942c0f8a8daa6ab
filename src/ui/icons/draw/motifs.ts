// Pieces that recur across packs.
import { detail, face, group, inside, type Layers } from './layers.ts';
import { box, disc, ellipse, polygon, sparkle } from './outlines.ts';
import type { ArtColor, FaceColor } from './palette.ts';
import { move, scale, turn } from './path.ts';

// The flame at its largest: 37.2 high and centred on (24, 22.8).
const FLAME =
  'M27.7 4.2C28.4 9.6 32 13 35 17.2C37.4 20.4 38.9 23.4 38.9 27C38.9 35.4 32.4 41.4 24 41.4C15.6 41.4 9.1 35.4 9.1 27.2C9.1 21.8 12.4 17.4 16.1 14C16.2 17.8 17.8 21.2 20.75 22.8C19 15.6 21.4 8.2 27.7 4.2Z';
const TIP_BAND = 'M12.83 11.64C20.28 14.99 28.77 14.99 40.69 9.22V0.48H12.83Z';
const INNER_FLAME =
  'M22.2 26.1C24 28.6 29.8 29.6 29.8 33.8C29.8 37 27.2 39.1 24 39.1C20.8 39.1 18.2 37 18.2 33.8C18.2 31 21.4 29.6 22.2 26.1Z';

const FLAME_SCHEMES = {
  orange: { body: 'orange', tip: 'cream', core: 'gold' },
  gold: { body: 'trophyGold', tip: 'goldTip', core: 'orange' },
  blue: { body: 'brightBlue', tip: 'blueTip', core: 'lightBlue' },
  crimson: { body: 'crimson', tip: 'crimsonTip', core: 'gold' },
} as const;

function placeFlamePart(d: string, cx: number, cy: number, height: number, tilt: number) {
  return turn(move(scale(d, height / 37.2, 24, 22.8), cx - 24, cy - 22.8), tilt, cx, cy);
}

/** The bare flame, by the centre of its upright frame, which is 0.8 times as wide as high. */
export function flameOutline(cx: number, cy: number, height: number, tilt = 0) {
  return placeFlamePart(FLAME, cx, cy, height, tilt);
}

interface FlameOptions {
  scheme?: keyof typeof FLAME_SCHEMES;
  tilt?: number;
  /** The name of the tip band's clip. */
  word?: string;
  /** A flame behind glass or ice has no shade: it is a detail of what holds it. */
  enclosed?: boolean;
  gloss?: boolean;
}

/** The flame emblem: flame, pale tip and inner flame. */
export function flame(cx: number, cy: number, height: number, options: FlameOptions = {}): Layers {
  const { scheme = 'orange', tilt = 0, word = 'tip', enclosed = false, gloss } = options;
  const { body, tip, core } = FLAME_SCHEMES[scheme];
  const place = (d: string) => placeFlamePart(d, cx, cy, height, tilt);
  const outline = place(FLAME);
  return [
    enclosed ? detail(body, outline) : face(body, outline, { gloss }),
    inside(word, outline, detail(tip, place(TIP_BAND), { faint: !enclosed })),
    detail(core, place(INNER_FLAME)),
  ];
}

/** Two translucent discs of light about one centre. */
export function glow(color: ArtColor, cx: number, cy: number, radius: number, opacity: number) {
  return detail(color, [disc(cx, cy, radius), disc(cx, cy, radius * 0.79)], { opacity });
}

type HaloTier = 'rare' | 'epic' | 'legendary' | 'unlimited';

/** The light behind a trophy, as its tier wears it. */
export function halo(small: boolean, tier: HaloTier, color: ArtColor, cy: number, radius: number) {
  const discs = (opacity: number, ...shares: number[]) =>
    shares.map((share) => detail(color, disc(24, cy, radius * share), { opacity }));
  if (tier === 'epic') return small ? discs(0.14, 1, 0.79) : discs(0.14, 1, 0.86, 0.72);
  if (tier === 'legendary') return small ? discs(0.22, 0.923) : discs(0.18, 1, 0.79);
  return discs(0.15, 1, 0.79);
}

type SparkleSpot = readonly [cx: number, cy: number, width: number];

/** A trophy's corner accents, largest first. The small drawing keeps only that one, enlarged. */
export function cornerSparkles(small: boolean, color: FaceColor, ...spots: SparkleSpot[]) {
  const shown = small ? spots.slice(0, 1).map(([cx, cy, width]): SparkleSpot => [cx, cy, width * 1.15]) : spots;
  return group(
    shown.map(([cx, cy, width]) =>
      face(color, sparkle(cx, cy, width / 2), { gloss: false, depth: Math.max(1.2, 0.18 * width) }),
    ),
  );
}

/** What a scene stands on. */
export const groundShadow = (radius: number) => detail('creamShade', ellipse(80, 108, radius, 7.4), { opacity: 0.32 });

/** The back of a folder, its tab at the left. */
export const folderBack = () => polygon(3.6, 4.6, 6, 19.4, 6, 23.4, 10.6, 43.4, 10.6, 43.4, 34, 4.6, 34);

/** The front of that folder, from `top` down. */
export const folderPocket = (top: number) => box(4.6, top, 43.4, 41, 4.6);

/** A hanging ribbon with a notched end. */
export function bookmark(left: number, top: number, right: number, bottom: number) {
  const width = right - left;
  return polygon(0.7, left, top, right, top, right, bottom, left + width / 2, bottom - width * 0.42, left, bottom);
}
