// Zub's head, drawn about its own centre: 144 wide, and 116 from the ears to the chin.
import {
  disc,
  faded,
  gloss,
  hinge,
  inside,
  line,
  mirrored,
  mix,
  oval,
  pair,
  path,
  place,
  soft,
  type Point,
} from '../../localservice/front/lab/svg.ts';
import { BELLY, BLUSH, INK, MOUTH, MUZZLE, PAW, ROSE, STRIPE, WHITE } from './colours.ts';

const openMouth = (d: string, tongueY: number) =>
  soft(d, 1.2, MOUTH) + inside(path(d), oval(0, tongueY, 9, 6.5, ROSE.face));
const LIP = line('M0 24V29', 2.4, INK);

export const MOUTHS = {
  smile: LIP + line('M-13 29.5Q-7 37 0 30Q7 37 13 29.5', 2.6, INK),
  open: LIP + openMouth('M-13 30Q-6 33 0 30.5Q6 33 13 30Q11 44 0 44Q-11 44-13 30Z', 44),
  laugh: LIP + openMouth('M-17 28Q-8 32.5 0 30.5Q8 32.5 17 28Q15 46 0 46Q-15 46-17 28Z', 45),
  round: openMouth('M0 31C8 31 8.5 45 0 45C-8.5 45-8 31 0 31Z', 48),
  smirk: LIP + line('M-9 32Q4 37 14 28', 2.6, INK),
  unsure: line('M-10 37Q-5 32 0 35.5Q5 38.5 10 33.5', 2.6, INK),
  frown: LIP + line('M-9 38Q0 28.5 9 38', 2.6, INK),
  tongue:
    place({ at: [7, 33], turn: -22 }, path('M-4.5 0V4A4.5 4.5 0 0 0 4.5 4V0Z', ROSE.face)) +
    LIP +
    line('M-10 31Q1 36.5 13 29.5', 2.6, INK),
};

type Brow = readonly [lift: number, slant: number];

export type Expression = {
  mouth?: keyof typeof MOUTHS;
  /** Where the pupils look, each way from -1 to 1. */
  gaze?: Point;
  /** From 0 (open) to 1 (shut). */
  lids?: number;
  /** Shut eyes are arcs: bent upwards for joy, downwards otherwise. */
  joy?: boolean;
  pupil?: number;
  /** Left and right as we see them. A slant above 0 raises the inner end (worry), one below lowers it (resolve). */
  brows?: readonly [Brow, Brow];
  /** How far the face has turned to our right and downwards, each from -1 to 1. */
  facing?: Point;
  /** Degrees by which each ear droops. */
  ears?: Point;
};

export const EYE: Point = [29, -1];

const SKULL =
  'M0-53C33-53 56-38 62-12C64-3 67 3 72 7Q74 9.5 71.5 11Q69 12.5 66 13Q67 18 69.5 22Q70.5 24.5 68 25.3Q64 26.5 60 26C51 43 28 51 0 51' +
  'C-28 51-51 43-60 26Q-64 26.5-68 25.3Q-70.5 24.5-69.5 22Q-67 18-66 13Q-69 12.5-71.5 11Q-74 9.5-72 7C-67 3-64-3-62-12C-56-38-33-53 0-53Z';
const TUFT = 'M-12-49Q-14-57-10-62Q-5-60-3-56Q-1-65 8-67Q9-62 7-57Q12-60 17-58Q16-52 11-49Z';

/** Cream alone is lost on a white page, so it gets a thin edge of its shade. */
const edge = (outline: string) => soft(outline, 1.3, MUZZLE.shade);

function ear(droop: number) {
  const rim = disc(46, -43, 17.5, MUZZLE.shade) + disc(46, -43, 16.2, MUZZLE.face);
  return hinge([30, -12], { turn: droop }, rim, disc(45, -41.5, 13, PAW.face), oval(45, -41, 7, 7.5, BLUSH));
}

/** The band from nose to ear. Its lower end follows the snout further than its upper end does. */
function stripe(dx: number, dy: number) {
  const at = (x: number, y: number, follows: number) => `${x + dx * follows} ${y + dy * follows}`;
  return path(
    `M${at(15, 21, 1.1)}C${at(12, 14, 1.1)} ${at(11, 2, 1)} ${at(10, -12, 1)}C${at(9, -28, 0.8)} ${at(11, -44, 0.5)} ${at(17, -58, 0.3)}` +
      `L${at(56, -50, 0)}C${at(55, -34, 0.3)} ${at(57, -14, 0.6)} ${at(51, 2, 0.8)}C${at(45, 18, 0.9)} ${at(26, 26, 1)} ${at(15, 21, 1.1)}Z`,
    STRIPE,
  );
}

function eye(side: -1 | 1, { gaze = [0, 0], lids = 0, joy = false, pupil = 1, brows }: Expression) {
  const [lift, slant] = brows?.[side < 0 ? 0 : 1] ?? [0, 6];
  const brow = place({ at: [side, -23 - lift], turn: side * slant }, line('M-6.5 1Q0-2.2 6.5 1', 3.6, BELLY));
  if (lids > 0.85) return brow + line(joy ? 'M-10 4Q0-10 10 4' : 'M-10 2Q0 11 10 2', 4.2, MUZZLE.face);

  const ball = oval(0, 0, 13.2, 15, WHITE);
  const iris = place(
    { at: [gaze[0] * 3.8 - side * 1.2, gaze[1] * 4.2 + 0.4], scale: pupil },
    oval(0, 0, 10.4, 12, '#8A4C2A'),
    oval(0, -1.4, 9.5, 10, INK),
    disc(-3.4, -4.8, 3.9, WHITE),
    disc(4, 3.8, 1.8, WHITE),
  );
  const [top, bottom] = [mix(-16.5, 6, lids), mix(16, 8, lids ** 2)];
  const opening = `M-18 ${top + 1}Q0 ${top - 3} 18 ${top + 1}V${bottom}H-18Z`;
  const lidSlant = side * slant * Math.min(1, lids * 5);
  return brow + inside(`<path d="${opening}" transform="rotate(${lidSlant})"/>`, ball, inside(ball, iris));
}

export function head(expression: Expression) {
  const { mouth = 'smile', facing = [0, 0], ears = [0, 0] } = expression;
  const [dx, dy] = [facing[0] * 8, facing[1] * 5];
  const nose =
    path('M0 12C7 12 11.5 13.5 11.5 17C11.5 21.5 5 26 0 26C-5 26-11.5 21.5-11.5 17C-11.5 13.5-7 12 0 12Z', INK) +
    faded(0.55, oval(-3, 15.5, 4, 1.6, WHITE));

  return [
    place({ at: [-dx * 0.25, -dy * 0.3] }, mirrored(ear(ears[0])), ear(ears[1])),
    edge(TUFT),
    edge(SKULL),
    place({ at: [0, 2.6] }, edge(SKULL)),
    path(SKULL, MUZZLE.face),
    inside(
      path(SKULL),
      stripe(dx, dy),
      mirrored(stripe(-dx, dy)),
      oval(dx * 1.25, 27 + dy * 0.7, 20, 19, MUZZLE.face),
      place({ at: [dx * 0.8, dy * 0.8] }, faded(0.7, pair(oval(45, 27, 9, 5.5, BLUSH)))),
    ),
    path(TUFT, MUZZLE.face),
    gloss(path(SKULL), [-26, -60], 66, 30, 0.12),
    place({ at: [dx - EYE[0], dy + EYE[1]] }, eye(-1, expression)),
    place({ at: [dx + EYE[0], dy + EYE[1]] }, eye(1, expression)),
    place({ at: [dx * 1.25, dy * 0.7] }, MOUTHS[mouth], nose),
  ].join('');
}
