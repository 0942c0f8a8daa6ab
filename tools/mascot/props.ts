// What Zub holds, wears and is surrounded by. Each prop is drawn about its own origin.
import {
  box,
  disc,
  faded,
  gloss,
  inside,
  line,
  mix,
  oval,
  pair,
  path,
  place,
  raised,
  soft,
  type Paint,
  type Point,
} from '../../localservice/front/lab/svg.ts';
import * as C from './colours.ts';
import { EYE } from './head.ts';

/**
 * Strings paint in the order they are joined, so the highlight has to follow the raised shape to
 * lie over it.
 */
const glossy = (paint: Paint, shape: string, at: Point, rx: number, ry: number) =>
  raised(paint, shape) + gloss(shape, at, rx, ry);

/**
 * The star's tips lie about 10 from its origin, so dividing by 10 makes `radius` the reach of a
 * tip: a radius of 5 gives a scale of 0.5.
 */
export const sparkle = (at: Point, radius: number, paint = C.GOLD) =>
  place(
    { at, scale: radius / 10 },
    raised(paint, soft('M0-10Q1.5-1.5 10 0Q1.5 1.5 0 10Q-1.5 1.5-10 0Q-1.5-1.5 0-10Z', 0.8), 1.8),
  );

export const heart = (paint = C.CRIMSON) =>
  glossy(
    paint,
    path('M0-13C6-27 29-25 29-6C29 8 13 19 3 25Q0 27-3 25C-13 19-29 8-29-6C-29-25-6-27 0-13Z'),
    [-12, -24],
    34,
    18,
  );

export const drop = raised(
  { face: '#8FD4FB', shade: C.SKY.face },
  path('M0-9C3-4 6 0 6 3A6 6 0 0 1-6 3C-6 0-3-4 0-9Z'),
  1.6,
);

/**
 * Hook and dot are joined before `raised`, so both get the same edge. The hook's line ends at y =
 * 5 and the dot starts at 18 - 4.8 = 13.2, which keeps them apart despite the thick stroke.
 */
export const questionMark = raised(C.GOLD, line('M-10-11C-10-24 11-24 11-11C11-3 0-4 0 5', 8) + disc(0, 18, 4.8), 2.6);

export const musicNote = (paint: Paint) => raised(paint, oval(-5, 9, 6.5, 5.2) + line('M-0.5 8V-12Q3-6 9-5', 4), 2);

/**
 * Painted from back to front. The paper lies 3 lower and further right than the cover, so its edge
 * shows on those two sides, and the rings come last because they reach over the spine.
 */
export const notebook = [
  raised(C.PAPER, box(-27, -31, 59, 66, 6)),
  glossy(C.GOLD, box(-30, -34, 58, 66, 6), [-14, -36], 48, 22),
  box(-13, -24, 31, 16, 4, C.PAPER.face),
  line('M-7-18.5H12M-7-13.5H4', 2.2, C.GOLD.shade),
  ...[-24, -12, 0, 12, 24].map((y) => line(`M-34 ${y}H-24`, 4, C.WHITE)),
].join('');

/** A list of three tasks on a board; `ticked` is how much of the last one's tick is there. */
export function clipboard(ticked: number) {
  // The tick is placed at the middle of its box, so it grows from there: `done` at 0 shows
  // nothing, 0.5 a tick of half size.
  const row = (y: number, done: number) =>
    box(-21, y - 6, 12, 12, 3.5, '#E9DDCB') +
    line(`M-1 ${y}H19`, 4, C.FUR.face) +
    place({ at: [-15, y], scale: done }, line('M-5.5-0.5L-1.5 4L7-6', 4, C.MINT.face));
  return [
    raised(C.TAN, box(-32, -42, 64, 84, 8)),
    box(-26.5, -35, 53, 71, 4, C.PAPER.face),
    raised(C.SKY, box(-14, -45, 28, 12, 5) + disc(0, -46, 6), 2),
    row(-16, 1),
    row(3, 1),
    row(22, ticked),
  ].join('');
}

/** Seen from its cover. `turned` carries one page from our left to our right. */
export function openBook(turned: number) {
  // Zero at both ends of the turn and 1 halfway, so the page's outer corner travels from x = -43
  // to 43 and rises from y = -29 to -41 in between. The page's opacity hangs on it too: it is
  // clear at either end and solid once `lift` passes a third, so a loop can start again without a
  // jump.
  const lift = Math.sin(turned * Math.PI);
  const [x, y] = [-43 * Math.cos(turned * Math.PI), -29 - 12 * lift];
  const page = `M0-17Q${x / 2 - 14 * lift} ${y - 2} ${x} ${y}Q${x + 8 * lift} -20 ${x} 0L0 10Z`;
  // The right half alone. The gloss below needs both halves in one shape, so the left half is
  // written out there with its x values negated; change the two together.
  const cover = 'M0-16Q22-26 49-24V22Q22 20 0 30Z';
  return [
    pair(soft('M0-18Q20-33 44-30V0H0Z', 2, C.PAPER.face)),
    faded(Math.min(1, lift * 3), soft(page, 2.2, C.PAPER.shade), soft(page, 0.8, C.WHITE)),
    raised(C.CRIMSON, pair(soft(cover, 2.5))),
    gloss(path(cover) + path('M0-16Q-22-26-49-24V22Q-22 20 0 30Z'), [-18, -28], 66, 24),
    line('M0-15V30', 4, C.CRIMSON.shade),
    line('M13-6Q23-10 34-10M13 3Q19 0.5 26 0', 3.4, C.PAPER.face),
  ].join('');
}

/** Stands on its point. */
export const pencil = [
  box(-8.5, -92, 17, 20, 6, C.ROSE.face),
  soft('M-7.5-19L0-1L7.5-19Z', 1, C.TAN.face),
  soft('M-2.4-7L0-1L2.4-7Z', 1, C.INK),
  box(-8.5, -76, 17, 58, 1, C.GOLD.face),
  box(3, -76, 5.5, 58, 0, '#E99A12'),
  box(-9, -80, 18, 7, 1.5, C.BELLY),
].join('');

/**
 * Each `t` mirrors the curve before it, so the writing waves up and down in steps of 6: five steps
 * in the upper line, ten in the lower.
 */
export const writingPad = [
  raised(C.SKY, soft('M-60-17H60L72 17H-72Z', 4)),
  raised(C.PAPER, soft('M-56-19H56L66 11H-66Z', 2.5), 2.6),
  line('M-22-9q3-5 6 0t6 0t6 0t6 0t6 0M-48 3q3-5 6 0t6 0t6 0t6 0t6 0t6 0t6 0t6 0t6 0', 2.4, C.SKY.shade),
].join('');

/** The lens shows `beneath` enlarged; the handle points down and to our right. */
export function magnifier([x, y]: Point, beneath: string) {
  const lens = disc(x, y, 27);
  // Scaling alone would push the picture away from the lens. Moving it by x * (1 - zoom) holds the
  // lens's centre still: for x = 20, 20 * 1.5 - 10 = 20. So `beneath` must use the same
  // coordinates as the centre.
  const zoom = 1.5;
  return [
    raised(C.BROWN, line(`M${x + 20} ${y + 24}l22 30`, 10)),
    inside(
      lens,
      place({ at: [x * (1 - zoom), y * (1 - zoom)], scale: zoom }, beneath),
      faded(0.16, disc(x, y, 27, C.FROST.face)),
    ),
    raised(C.GOLD, line(`M${x - 28} ${y}a28 28 0 0 0 56 0a28 28 0 0 0-56 0`, 6.5), 2.4),
    faded(0.7, line(`M${x - 20} ${y - 6}q2-9 10-13`, 2.6, C.WHITE)),
  ].join('');
}

/**
 * The rims are circles of radius 19 about `EYE`, so they follow the eyes; the bridge and side arms
 * have fixed numbers and must be matched by hand.
 */
export const spectacles = raised(
  C.GOLD,
  pair(line(`M${EYE[0] - 19} ${EYE[1]}a19 19 0 0 0 38 0a19 19 0 0 0-38 0h-1M48-3l12-4`, 3.2)) +
    line('M-10-2Q0-8 10-2', 3.2),
  1.4,
);

export const headphones = [
  raised(C.PURPLE, line('M-68-4C-66-66 66-66 68-4', 10)),
  pair(raised(C.PAW, box(56, -22, 16, 50, 8)), glossy(C.PURPLE, box(65, -18, 19, 42, 9.5), [70, -20], 22, 16)),
].join('');

/**
 * The knot comes last, to cover the place where the tails and the band meet.
 */
export const headband = [
  raised(C.CRIMSON, soft('M56-30Q70-50 88-46Q80-30 56-28ZM56-28Q76-30 86-14Q68-10 56-26Z', 2), 2.4),
  raised(C.CRIMSON, line('M-51-32Q0-50 51-32', 11), 2.4),
  raised(C.CRIMSON, disc(57, -30, 7), 2.4),
].join('');

/**
 * The stripes run out past the cone and are cut off at its outline, so the same `cone` has to
 * serve for both.
 */
export const partyHat = (() => {
  const cone = path('M0-44L22 0Q0 10-22 0Z');
  return (
    raised(C.PURPLE, cone) +
    inside(cone, line('M-24-4L20-18M-20-22L14-33', 5.5, C.GOLD.face)) +
    raised(C.ROSE, disc(0, -44, 6), 2)
  );
})();

/** `glow` from 0 to 1 stretches the rays. */
export function lightbulb(glow: number) {
  const glass = path('M0-21A20 20 0 0 1 13 14Q9 18 9 22H-9Q-9 18-13 14A20 20 0 0 1 0-21Z');
  // Each ray is drawn pointing up and then turned about the bulb's origin. It runs from 27 to 31
  // at a glow of 0 and from 29 to 37 at 1, so it moves outwards as it doubles in length.
  const rays = [-100, -50, 0, 50, 100].map((turn) =>
    place({ turn }, line(`M0 ${-mix(27, 29, glow)}V${-mix(31, 37, glow)}`, 4, C.GOLD.face)),
  );
  return [
    ...rays,
    raised(C.FUR, box(-8, 20, 16, 11, 4), 2.4),
    glossy({ face: '#FFD23F', shade: C.GOLD.shade }, glass, [-8, -20], 26, 18),
    line('M0 20V7L-5.5 1M0 7L5.5 1', 2.6, C.GOLD.shade),
  ].join('');
}

export const trophy = (() => {
  const cup = path('M-27-38H27C28-8 18 4 5 8V20H-5V8C-18 4-28-8-27-38Z');
  const star = 'M0-27L3-20.5L10-19.5L5-14.5L6-7.5L0-11L-6-7.5L-5-14.5L-10-19.5L-3-20.5Z';
  return [
    raised(C.GOLD, pair(line('M26-30C46-34 44-6 18-4', 6)), 2.6),
    raised(C.BROWN, box(-22, 24, 44, 14, 4)),
    raised(C.GOLD, box(-14, 17, 28, 8, 4), 2),
    glossy(C.GOLD, cup, [-22, -30], 18, 44),
    raised(C.GOLD, box(-31, -42, 62, 8, 4), 2.4),
    soft(star, 1, C.PAPER.face),
  ].join('');
})();

export const cloth = raised(C.SKY, soft('M-12-14Q2-20 17-12Q14 2 20 16Q8 14 2 23Q-6 14-15 16Z', 2.5), 2.6);

/**
 * The two outer discs and the box all end at y = 13, which gives the cloud its flat base.
 */
export const rainCloud =
  raised(C.FUR, disc(-14, 2, 11) + disc(1, -5, 15) + disc(17, 3, 10) + box(-16, 0, 34, 13, 5)) +
  line('M-10 23l-2 6M3 25l-2 6M16 23l-2 6', 3.6, C.SKY.face);

/**
 * The stalk's end is the origin, so `turn` swings the leaf about the point where it is attached.
 */
const leaf = (at: Point, turn: number) =>
  place({ at, turn }, raised(C.MINT, path('M0 0C-10-8-8-22 0-28C8-22 10-8 0 0Z'), 2));

export const branch = [
  leaf([92, -22], 8),
  leaf([96, 0], 150),
  leaf([-92, 2], -25),
  raised(C.BROWN, line('M-108 6Q0 8 108-6', 13) + line('M78-2Q88-10 92-22', 6)),
].join('');

/**
 * Colour, shape and turn follow from a piece's index alone, so a piece keeps its look from frame
 * to frame as long as the list keeps its order. Index 4 is a purple disc turned by 268 degrees.
 */
export function confetti(pieces: readonly Point[]) {
  const paints = [C.GOLD, C.SKY, C.ROSE, C.MINT, C.PURPLE];
  const shapes = [box(-6, -3, 12, 6, 2), disc(0, 0, 4), line('M-8 0q4-7 8 0t8 0', 3.6)];
  return pieces
    .map((at, index) => {
      // Turned before it is raised, so that the raised edge does not turn with the piece.
      const shape = place({ turn: index * 67 }, shapes[index % shapes.length] ?? '');
      return place({ at }, raised(paints[index % paints.length] ?? C.GOLD, shape, 1.6));
    })
    .join('');
}
