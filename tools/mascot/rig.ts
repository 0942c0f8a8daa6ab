// Zub from head to foot, on a stage of 240 by 240: x runs from -120 to 120, and he stands on y = 230.
import {
  between,
  box,
  coloured,
  disc,
  hinge,
  inside,
  line,
  mirrored,
  oval,
  pair,
  path,
  place,
  raised,
  soft,
  type Point,
} from '../../localservice/front/lab/svg.ts';
import { BELLY, BLUSH, FUR, MUZZLE, ORANGE, PAW } from './colours.ts';
import { head, type Expression } from './head.ts';

export const STAGE = '-120 0 240 240';

const AROUND: Point[] = [
  [-1.2, 0.6],
  [1.2, 0.6],
  [0, -1.2],
];

/** Limbs are as bright as the blue and violet panels, so their shade also runs round them as an edge. */
const darkFur = (shape: string) =>
  coloured(PAW.shade, ...AROUND.map((at) => place({ at }, shape))) + raised(PAW, shape, 3);

const TOES: Point[] = [
  [-11.5, -6.5],
  [-4.7, -13],
  [4.7, -13],
  [11.5, -6.5],
];
const FIST = oval(0, 0, 14.5, 14);

// Each paw points up, with its thumb on our left.
const PAWS = {
  closed: { shape: FIST, marks: line('M-4.5-12.5V-7M4.5-12.5V-7', 1.8, PAW.shade) },
  open: {
    shape: oval(0, 0, 16, 15) + TOES.map(([x, y]) => disc(x, y, 6.6)).join(''),
    marks:
      path('M0-4C6-4 9.5 2.5 8 6.5C6.5 10 2 8 0 8C-2 8-6.5 10-8 6.5C-9.5 2.5-6-4 0-4Z', BLUSH) +
      TOES.map(([x, y]) => oval(x * 0.95, y * 0.95, 2.9, 3.3, BLUSH)).join(''),
  },
  pointing: {
    shape: FIST + line('M-9-2L-10-22', 11) + disc(1, -10, 5.5) + disc(9.5, -7, 5.5),
    marks: line('M-4-12V-7M5.5-11.5V-6M-11-1Q-2-3-1 2Q-2 6-8 7', 1.8, PAW.shade),
  },
  thumbUp: {
    shape: box(-15, -10, 30, 26, 11) + line('M-7-3Q-6-12-9-19', 13),
    marks: line('M3-1.5H14M3 7H14', 1.8, PAW.shade),
  },
};

export type Arm = {
  /** Where the middle of the paw is. */
  to: Point;
  /** The point that the arm bends towards. */
  elbow: Point;
  paw?: keyof typeof PAWS;
  /** The paw's direction in degrees from upright; without it the paw continues the forearm. */
  wrist?: number;
  /** The arm passes behind what he holds, and only the paw comes round it. */
  fromBehind?: boolean;
};

export type Figure = {
  face?: Expression;
  /** The head's turn about the neck, in degrees. */
  tilt?: number;
  /** How far the head sinks towards the chest. */
  sink?: number;
  /** The turn of everything above the hips, in degrees. */
  lean?: number;
  /** Moves all of him, to make room for a prop or to lift him off the ground. */
  shift?: Point;
  /** The tail's turn, in degrees. */
  wag?: number;
  legs?: keyof typeof LEGS;
  /** Left and right as we see them. */
  left?: Arm;
  right?: Arm;
  /** Props, back to front. `worn` is drawn about the head's centre and moves with it. */
  worn?: string;
  held?: string;
  /** Props that stay where they are on the stage, however he leans or shifts. */
  around?: string;
};

const TORSO =
  'M0 124C22 124 35 136 41 158C44 169 47 178 46 188C44 206 26 214 0 214C-26 214-44 206-46 188C-47 178-44 169-41 158C-35 136-22 124 0 124Z';
const TAIL = 'M34 204C50 210 68 204 73 184Q69 185 66 186Q67 180 65 175C58 184 48 183 38 182Z';

function standingLeg(turn: number) {
  const foot = path('M9 190H40Q40 204 37 211C44 213 47 218 46 222Q45 227 38 227H18Q10 227 10 219Z');
  const claws = line('M27 223.5V226M34 223.5V226M40.5 223V225.5', 3, MUZZLE.face);
  return hinge([24, 192], { turn }, darkFur(foot), claws);
}

function sole(at: Point, turn: number) {
  const pads = oval(0, 5, 7.5, 6.5) + disc(-7, -6, 2.8) + disc(0, -9.5, 3) + disc(7, -6, 2.8);
  return place({ at, turn }, darkFur(oval(0, 0, 14.5, 17.5)), coloured(BLUSH, pads));
}

function danglingLeg(turn: number) {
  const leg = line('M22 196V222', 25) + oval(23, 228, 14.5, 13);
  return hinge([22, 196], { turn }, darkFur(leg), line('M16 235V238M23 236.5V239.5M30 235V238', 3, MUZZLE.face));
}

// What lies under the body, and what lies over it.
const LEGS = {
  standing: { under: pair(standingLeg(0)), over: '' },
  kicking: { under: mirrored(standingLeg(4)) + darkFur(line('M22 198L50 206', 26)), over: sole([55, 203], 26) },
  sitting: { under: '', over: pair(sole([40, 200], 24)) },
  hidden: { under: '', over: '' },
  dangling: { under: mirrored(danglingLeg(2)) + danglingLeg(-18), over: '' },
};

const SCARF =
  raised(ORANGE, soft('M-24 148L3 167L26 148Z', 3), 3) + raised(ORANGE, line('M-31 141Q0 158 31 141', 12), 2.4);

/** The upper arm grows from under the scarf; the forearm is drawn later, so that it can hold things. */
function arm(side: -1 | 1, { to, elbow, paw = 'closed', wrist, fromBehind = false }: Arm) {
  const shoulder: Point = [side * 29, 155];
  const lowerBend = between(elbow, to, 0.5);
  const middle = between(between(shoulder, elbow, 0.5), lowerBend, 0.5);
  const turn = wrist ?? (Math.atan2(to[0] - elbow[0], elbow[1] - to[1]) * 180) / Math.PI;
  // A pointing paw keeps its finger uppermost, also when the arm reaches across the body.
  const flip = paw === 'pointing' ? Math.sign(turn) : side;
  const atWrist = (part: string) => place({ at: to, turn, scale: [flip, 1] }, part);
  const limb = (from: Point, bend: Point) => line(`M${from.join(' ')}Q${bend.join(' ')} ${to.join(' ')}`, 22.5);
  const { shape, marks } = PAWS[paw];

  return {
    upper: darkFur(limb(shoulder, elbow)),
    lower: darkFur(atWrist(shape)) + (fromBehind ? '' : coloured(PAW.face, limb(middle, lowerBend))) + atWrist(marks),
  };
}

const hanging = (side: -1 | 1): Arm => ({ to: [side * 55, 184], elbow: [side * 50, 162] });
export const onHip = (side: -1 | 1): Arm => ({ to: [side * 42, 186], elbow: [side * 80, 166] });

/** The head where it sits on the figure, with what it wears. */
export function placedHead({ face = {}, tilt = 0, sink = 0, worn = '' }: Figure) {
  return hinge([0, 136], { turn: tilt, at: [0, sink] }, place({ at: [0, 90] }, head(face), worn));
}

export function drawFigure(figure: Figure) {
  const { lean = 0, shift, legs = 'standing', wag = 0, held = '', around = '' } = figure;
  const [left, right] = [arm(-1, figure.left ?? hanging(-1)), arm(1, figure.right ?? hanging(1))];
  const leaning = (...parts: string[]) => hinge([0, 204], { turn: lean }, ...parts);

  const whole = place(
    { at: shift },
    leaning(hinge([36, 194], { turn: wag }, raised(FUR, soft(TAIL, 1)))),
    LEGS[legs].under,
    leaning(
      raised(FUR, path(TORSO)),
      inside(path(TORSO), oval(0, 182, 28, 26, BELLY)),
      left.upper,
      right.upper,
      SCARF,
      placedHead(figure),
    ),
    LEGS[legs].over,
    leaning(held, left.lower, right.lower),
  );
  return whole + around;
}
