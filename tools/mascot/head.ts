// Zub's head, drawn about its own centre: 144 wide, and 116 from the ears to the chin.
import { BLUSH, FUR, INK, MOUTH, MUZZLE, PAW, ROSE, STRIPE, WHITE } from './colours.ts';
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
  raised,
  soft,
} from './svg.ts';
import type { Point } from './svg.ts';

const openMouth = (d: string, tongueY: number) =>
  soft(d, 1.2, MOUTH) + inside(path(d), oval(0, tongueY, 9, 6.5, ROSE.face));
const LIP = line('M0 24V29', 2.4, INK);

const MOUTHS = {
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
  'M0-53C32-53 56-38 63-10C65-2 68 4 73 9Q74.5 11.5 71.5 12.5L67.5 13.5Q69 18 71.5 21.5Q72.5 24 69.5 24.5L63 25C54 43 29 51 0 51' +
  'C-29 51-54 43-63 25L-69.5 24.5Q-72.5 24-71.5 21.5Q-69 18-67.5 13.5L-71.5 12.5Q-74.5 11.5-73 9C-68 4-65-2-63-10C-56-38-32-53 0-53Z';
const TUFT = 'M-11-49Q-13-58-8-63Q-5-58-2-57Q0-65 8-67Q6-61 8-57Q11-59 15-59Q12-54 11-49Z';

function ear(droop: number) {
  const outer = raised(MUZZLE, oval(47, -44, 16.5, 17), 2);
  return hinge([30, -12], { turn: droop }, outer, oval(46, -42, 12.5, 13, PAW.face), oval(45.5, -40, 7, 8, BLUSH));
}

/** The band from nose to ear. Its lower end follows the snout further than its upper end does. */
function stripe(dx: number, dy: number) {
  const at = (x: number, y: number, follows: number) => `${x + dx * follows} ${y + dy * follows}`;
  return path(
    `M${at(15, 21, 1.1)}C${at(9, 16, 1.1)} ${at(11, 2, 1)} ${at(10, -12, 1)}C${at(9, -28, 0.8)} ${at(11, -44, 0.5)} ${at(17, -58, 0.3)}` +
      `L${at(56, -50, 0)}C${at(55, -34, 0.3)} ${at(57, -14, 0.6)} ${at(51, 2, 0.8)}C${at(45, 18, 0.9)} ${at(26, 26, 1)} ${at(15, 21, 1.1)}Z`,
    STRIPE,
  );
}

function eye(side: -1 | 1, { gaze = [0, 0], lids = 0, joy = false, pupil = 1, brows }: Expression) {
  const [lift, slant] = brows?.[side < 0 ? 0 : 1] ?? [0, 6];
  const brow = place({ at: [side, -23 - lift], turn: side * slant }, line('M-6.5 1Q0-2.2 6.5 1', 4, FUR.face));
  if (lids > 0.85) return brow + line(joy ? 'M-10 4Q0-10 10 4' : 'M-10 2Q0 11 10 2', 4.2, MUZZLE.face);

  const ball = oval(0, 0, 12.8, 14.5, WHITE);
  const iris = place(
    { at: [gaze[0] * 3.8 - side * 1.2, gaze[1] * 4.2 + 0.4], scale: pupil },
    oval(0, 0, 9.4, 10.8, '#7A4326'),
    oval(0, -1.2, 8.4, 9, INK),
    disc(-3.2, -4.4, 3.4, WHITE),
    disc(3.6, 3.6, 1.5, WHITE),
  );
  const [top, bottom] = [mix(-16, 6, lids), mix(16, 8, lids ** 2)];
  const opening = `M-18 ${top + 1}Q0 ${top - 3} 18 ${top + 1}V${bottom}H-18Z`;
  const lidSlant = lids > 0 ? side * slant * 0.6 : 0;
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
    raised(MUZZLE, path(SKULL), 4),
    place({ at: [dx * 0.3, 0] }, soft(TUFT, 0.8, MUZZLE.face)),
    inside(
      path(SKULL),
      stripe(dx, dy),
      mirrored(stripe(-dx, dy)),
      place({ at: [dx * 0.8, dy * 0.8] }, faded(0.7, pair(oval(45, 27, 9, 5.5, BLUSH)))),
    ),
    gloss(path(SKULL), [-22, -62], 84, 30, 0.13),
    place({ at: [dx - EYE[0], dy + EYE[1]] }, eye(-1, expression)),
    place({ at: [dx + EYE[0], dy + EYE[1]] }, eye(1, expression)),
    place({ at: [dx * 1.25, dy * 0.7] }, MOUTHS[mouth], nose),
  ].join('');
}
