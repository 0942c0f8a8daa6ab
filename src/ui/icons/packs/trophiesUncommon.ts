/*
 * Draws five trophies as back-to-front lists of layers, with small local builders for the parts
 * that repeat. The builders return lists of their own, which sit nested in a trophy's list beside
 * single layers and the false left by `!small && ...`. Tilted objects are drawn upright and turned
 * as a whole through one local function, while their flames are placed by hand with a matching
 * tilt.
 */
import { detail, face, inside, stroke, strokedFace } from '../draw/layers.ts';
import { cornerSparkles, flame, glow } from '../draw/motifs.ts';
import { arc, box, boxAt, disc, ellipse, line, pill, polygon } from '../draw/outlines.ts';
import { trophyPack } from '../draw/pack.ts';
import { mirrored, move, turn } from '../draw/path.ts';

/** The three discs of a light that fades softly. */
const softLight = (cx: number, cy: number, radius: number) =>
  [1, 0.86, 0.72].map((share) => disc(cx, cy, radius * share));

/**
 * Built upright round (0, 0), then turned, then moved; moving first would swing it round the
 * origin. With heading -35 at (18.3, 22.6), the dark disc 3.1 above the middle lands near (16.5,
 * 20.1), so a negative heading leans left.
 */
function firefly(small: boolean, cx: number, cy: number, heading: number) {
  const place = (d: string) => move(turn(d, heading, 0, 0), cx, cy);
  return [
    detail('gold', softLight(0, -1.2, small ? 4.6 : 5.2).map(place), { opacity: 0.34 }),
    detail('gold', place(ellipse(0, 0, 2, 2.6))),
    detail('paleGlow', place(disc(0, 0.6, 1.2))),
    detail('brickShade', place(disc(0, -3.1, 1))),
    !small && detail('white', mirrored(ellipse(1.9, -0.8, 0.9, 2.1, -38), 0).map(place), { opacity: 0.8 }),
  ];
}

/**
 * The stripe shares the strap's centre, length and tilt, which keeps it down the middle. The two
 * calls mirror each other about x 24 and cross near y 22, behind the medal.
 */
function medalStrap(small: boolean, cx: number, tilt: number) {
  return [
    face('brick', boxAt(cx, 15.2, 8, 19.4, 2, tilt)),
    !small && detail('gold', boxAt(cx, 15.2, 2.4, 19.4, 0, tilt)),
  ];
}

/** A wedge of light from the lamp to `edgeX`, where it is `spread` high about `edgeY`. */
function beam(lampY: number, edgeX: number, edgeY: number, spread: number) {
  // `beam(14.6, 4.6, 13.2, 12.8)` runs from (24, 14.6) to the left edge between y 6.8 and 19.6.
  return polygon(1, 24, lampY, edgeX, edgeY - spread / 2, edgeX, edgeY + spread / 2);
}

export const trophiesUncommonArt = trophyPack({
  // A glowing jar with a flame and three fireflies.
  'trophy-firefly-jar': (small) => {
    // Glass, lid and vents all turn about the glass's centre, so they stay aligned. The flame does
    // not pass through here: its (24.22, 31.98) is the point 4 below that centre after the same
    // turn of -6, and must be worked out again if the lean changes.
    const lean = (d: string) => turn(d, -6, 23.8, 28);
    const glass = lean(boxAt(23.8, 28, 22.8, 26.8, 6.4));
    const vents = [19.8, 23.8, 27.8].map((x) => lean(boxAt(x, 11.7, 2.4, 4.8, 1.2)));
    return [
      face('ice', glass),
      inside(
        'glow',
        glass,
        detail('glow', softLight(24, 30, 13), { opacity: 0.36 }),
        glow('paleGlow', 24, 33, 7.4, 0.8),
        flame(24.22, 31.98, 15.2, { tilt: -6, word: 'flame', enclosed: true }),
        firefly(small, 18.3, 22.6, -35),
        firefly(small, 30, 24.3, 40),
        firefly(small, 17.5, 32.8, -70),
      ),
      face('sky', lean(boxAt(23.8, 11.7, 18.8, 7.4, 2.4))),
      !small && detail('skyShade', vents, { opacity: 0.45 }),
      cornerSparkles(small, 'gold', [39.6, 9.4, 8.4]),
    ];
  },
  // A bronze medal with a flame, on two crossed straps.
  'trophy-bronze-medal': (small) => {
    const medal = disc(24, 28.4, 13);
    const clasp = boxAt(22.2, 15.8, 6.8, 4.6, 2, -8);
    // The darker disc sits 0.7 right and down, leaving a light crescent about 1.6 wide at the
    // upper left.
    const litRim = [detail('lightBronze', medal), detail('bronze', disc(24.7, 29.1, 12.4))];
    // Shifted the opposite way, so the light edge falls at the lower right and the field looks
    // pressed in.
    const sunkenField = [detail('lightBronze', disc(24, 28.4, 9.8)), detail('bronzeShade', disc(23.4, 27.8, 9.4))];
    return [
      medalStrap(small, 27.6, 28),
      medalStrap(small, 20.4, -28),
      face('bronze', clasp, { gloss: false }),
      face('bronze', medal),
      litRim,
      sunkenField,
      flame(23.83, 26.98, 16.8, { tilt: -8 }),
      cornerSparkles(small, 'gold', [39.4, 13.4, 8.4]),
    ];
  },
  // A green and cream hot-air balloon over its burner flame.
  'trophy-balloon': (small) => {
    // Drawn upright about the envelope's centre.
    const place = (d: string) => move(turn(d, -8, 0, 0), 22.8, 17.7);
    // The arc ends at (13.4, 0), and the curve carries on from there without a new move, so the
    // outline stays one closed path.
    const envelope = place(`${arc(0, 0, 13.4, -90, 90)}C13.4 6.4 8.4 10.4 4.8 13.8H-4.8C-8.4 10.4 -13.4 6.4 -13.4 0Z`);
    // Taller than the envelope, which clips the ends. Cream at half-width 9.2 with mint at 4 on
    // top gives five bands.
    const gore = (halfWidth: number) => place(ellipse(0, 0, halfWidth, 19));
    const ropes = place(mirrored(line(9.4, 9.8, 5.2, 17.4), 0).join(''));
    // The flame's centre is the point 9.8 below the envelope's centre, turned by the same -8. The
    // basket follows the ropes and flame to cover the rope ends.
    return [
      face('mint', envelope),
      inside('gores', envelope, detail('cream', gore(9.2)), detail('mint', gore(4))),
      !small && stroke('brownShade', 1.6, ropes),
      flame(24.16, 27.4, 16, { tilt: -8 }),
      face('brown', place(boxAt(0, 20.4, 12.8, 6.8, 2.4))),
      !small && detail('wicker', place(box(-6.4, 19.2, 6.4, 20.8))),
      cornerSparkles(small, 'gold', [40.4, 36.4, 8]),
    ];
  },
  // A banded lighthouse with two beams.
  'trophy-lighthouse': (small) => {
    // Called twice, for a wide pale beam and a narrow core along the same lines.
    const beams = (spread: number) => [beam(14.6, 4.6, 13.2, spread), beam(15.4, 43.4, 18, spread)];
    const tower = polygon(2.6, 17.4, 23, 30.6, 23, 34, 41.4, 14, 41.4);
    const door = box(21.6, 35.4, 26.4, 41.4, [2.4, 2.4, 0, 0]);
    const lampRoom = box(16.6, 9.6, 31.4, 20.6, 2.4);
    const finial = disc(24, 5.2, 1.8);
    const roof = 'M15.6 11.6C16.2 7.8 19.6 5.6 24 5.6C28.4 5.6 31.8 7.8 32.4 11.6Z';
    const gallery = pill(13.6, 19.8, 34.4, 24.2);
    // The beams come first so the lamp room hides where they meet. The stripes are wider than the
    // tower and are clipped to its sloping sides. The gallery comes last of the building to cover
    // the joint between lamp room and tower.
    return [
      detail('glow', beams(12.8)),
      !small && detail('beam', beams(5.2)),
      face('cream', tower),
      inside('stripes', tower, detail('brick', [box(12, 27.2, 36, 31.2), box(12, 35, 36, 39)])),
      !small && detail('brickShade', door),
      face('sky', lampRoom),
      inside(
        'lamp',
        lampRoom,
        glow('white', 24, 16, 7, 0.45),
        flame(24, 15.2, 10.4, { word: 'flame', enclosed: true }),
      ),
      face('gold', finial, { gloss: false }),
      face('brick', roof),
      face('brick', gallery),
      cornerSparkles(small, 'gold', [39.4, 33.4, 8]),
    ];
  },
  // A pocket compass with a flame for north.
  'trophy-compass': (small) => {
    // The bow, its stem and the flame have fixed heights, so changing `cy` alone would pull them
    // away from the case.
    const [cx, cy] = [23, 26];
    const dial = disc(cx, cy, 12.6);
    // Angle 0 is the bottom of the dial. The marks at -90, 0 and 90 leave the top free for the
    // flame.
    const mark = (angle: number) => turn(pill(cx - 0.9, cy + 8, cx + 0.9, cy + 11), angle, cx, cy);
    const halfWidth = small ? 3.9 : 3.2;
    // Its base runs through the centre, so the halves at 56 and 236, which are 180 degrees apart,
    // form one straight needle. The tip stops 0.8 short of the dial's edge.
    const needleHalf = (angle: number) =>
      turn(polygon(0, cx - halfWidth, cy, cx, cy - 11.8, cx + halfWidth, cy), angle, cx, cy);
    const bow = disc(cx, 6.2, 3);
    return [
      strokedFace('gold', 2, bow, { depth: 1.2 }),
      face('gold', box(cx - 3.2, 8.6, cx + 3.2, 13, 1.4)),
      face('gold', disc(cx, cy, 15.4)),
      inside('dial', dial, detail('goldShade', dial), detail('skyShade', move(dial, 0, 1.1))),
      !small && detail('sky', [-90, 0, 90].map(mark)),
      flame(cx - 0.4, 18, 6.4, { word: 'flame', enclosed: true }),
      detail('vermilion', needleHalf(56)),
      detail('ice', needleHalf(236)),
      detail('gold', disc(cx, cy, 2)),
      cornerSparkles(small, 'gold', [39.6, 9.4, 8.4]),
    ];
  },
});
