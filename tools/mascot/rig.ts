// Zub from head to foot, on a stage of 240 by 240: x runs from -120 to 120, and he stands on y = 230.
import { BELLY, BLUSH, FUR, MUZZLE, ORANGE, PAW } from './colours.ts';
import { head, type Expression } from './head.ts';
import { between, box, disc, hinge, inside, line, mirrored, oval, pair, path, place, raised, soft } from './svg.ts';
import type { Point } from './svg.ts';

export const STAGE = '-120 0 240 240';

const TOES: Point[] = [
  [-10.5, -6],
  [-4.2, -12],
  [4.2, -12],
  [10.5, -6],
];
const KNUCKLES = line('M-4.2-12V-6.5M4.2-12V-6.5', 1.8, PAW.shade);
const FIST = oval(0, 0, 13.5, 13.2);

// Each paw points up, with its thumb on our left.
const PAWS = {
  closed: { shape: FIST, marks: KNUCKLES },
  open: {
    shape: oval(0, 0, 14.5, 13.5) + TOES.map(([x, y]) => disc(x, y, 5.8)).join(''),
    marks:
      path('M0-4C5-4 8.5 2 7 5.5C5.5 8.5 2 7 0 7C-2 7-5.5 8.5-7 5.5C-8.5 2-5-4 0-4Z', BLUSH) +
      TOES.map(([x, y]) => oval(x * 0.95, y * 0.95, 2.5, 2.9, BLUSH)).join(''),
  },
  pointing: {
    shape: FIST + line('M-5-4V-22', 10) + line('M-9 3L-14-1', 9),
    marks: line('M1-11.5V-6M7-10V-5', 1.8, PAW.shade),
  },
  thumbUp: {
    shape: box(-13, -10, 27, 24, 10) + line('M-6-4Q-7-14-4-20', 10.5),
    marks: line('M4-2H12.5M4 5H12.5', 1.8, PAW.shade),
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
  legs?: keyof typeof LEGS;
  /** Left and right as we see them. */
  left?: Arm;
  right?: Arm;
  /** Props, back to front. `worn` is drawn about the head's centre and moves with it. */
  behind?: string;
  worn?: string;
  held?: string;
  front?: string;
  /** Props that stay where they are on the stage, however he leans or shifts. */
  around?: string;
};

const TORSO =
  'M0 124C24 124 38 136 43 160C46 174 49 184 47 194C44 211 26 216 0 216C-26 216-44 211-47 194C-49 184-46 174-43 160C-38 136-24 124 0 124Z';
const TAIL = 'M34 204C50 210 68 204 73 184Q69 185 66 186Q67 180 65 175C58 184 48 183 38 182Z';

function standingLeg(turn: number, lift = 0) {
  const foot = path('M10 200H38V212C44 214 47 219 46 223Q45 227 38 227H17Q10 227 10 219Z');
  const claws = line('M27 223.5V226M34 223.5V226M40.5 223V225.5', 3, MUZZLE.face);
  return hinge([22, 196], { turn, at: [0, -lift] }, raised(PAW, foot), claws);
}

function sole(at: Point, turn: number) {
  const pads =
    oval(0, 5, 7.5, 6.5, BLUSH) + disc(-7, -6, 2.8, BLUSH) + disc(0, -9.5, 3, BLUSH) + disc(7, -6, 2.8, BLUSH);
  return place({ at, turn }, raised(PAW, oval(0, 0, 14.5, 17.5)), pads);
}

const danglingLeg = (turn: number) =>
  hinge([22, 200], { turn }, raised(PAW, line('M22 200V220', 25)), sole([22, 222], 0));

const LEGS = {
  standing: { under: pair(standingLeg(0)), over: '' },
  jumping: { under: mirrored(standingLeg(-16)) + standingLeg(-52, 2), over: '' },
  sitting: { under: '', over: pair(sole([40, 200], 24)) },
  dangling: { under: mirrored(danglingLeg(-4)) + danglingLeg(-22), over: '' },
};

const SCARF =
  raised(ORANGE, soft('M-24 148L3 167L26 148Z', 3), 3) + raised(ORANGE, line('M-31 141Q0 158 31 141', 12), 2.4);

/** The upper arm grows from under the scarf; the forearm is drawn later, so that it can hold things. */
function arm(side: -1 | 1, { to, elbow, paw = 'closed', wrist }: Arm) {
  const shoulder: Point = [side * 29, 154];
  const [upperBend, lowerBend] = [between(shoulder, elbow, 0.55), between(elbow, to, 0.55)];
  const joint = between(upperBend, lowerBend, 0.55);
  const turn = wrist ?? (Math.atan2(to[0] - elbow[0], elbow[1] - to[1]) * 180) / Math.PI;
  const atWrist = (part: string) => place({ at: to, turn, scale: [side, 1] }, part);
  const curve = (from: Point, bend: Point, end: Point) => `M${from.join(' ')}Q${bend.join(' ')} ${end.join(' ')}`;

  return {
    upper: raised(PAW, line(curve(shoulder, elbow, to), 22), 3),
    lower:
      place({ at: [0, 3] }, `<g color="${PAW.shade}">${atWrist(PAWS[paw].shape)}</g>`) +
      line(curve(joint, lowerBend, to), 22, PAW.face) +
      `<g color="${PAW.face}">${atWrist(PAWS[paw].shape)}</g>` +
      atWrist(PAWS[paw].marks),
  };
}

export const hanging = (side: -1 | 1): Arm => ({ to: [side * 54, 188], elbow: [side * 52, 164] });
export const onHip = (side: -1 | 1): Arm => ({ to: [side * 44, 186], elbow: [side * 76, 168] });

/** The head where it sits on the figure, with what it wears. */
export function placedHead({ face = {}, tilt = 0, sink = 0, worn = '' }: Figure) {
  return hinge([0, 136], { turn: tilt, at: [0, sink] }, place({ at: [0, 90] }, head(face), worn));
}

export function drawFigure(figure: Figure) {
  const { lean = 0, shift, legs = 'standing', behind = '', held = '', front = '', around = '' } = figure;
  const [left, right] = [arm(-1, figure.left ?? hanging(-1)), arm(1, figure.right ?? hanging(1))];
  const leaning = (...parts: string[]) => hinge([0, 204], { turn: lean }, ...parts);

  const whole = place(
    { at: shift },
    leaning(behind, raised(FUR, soft(TAIL, 1))),
    LEGS[legs].under,
    leaning(
      raised(FUR, path(TORSO)),
      inside(path(TORSO), oval(0, 184, 29, 27, BELLY)),
      left.upper,
      right.upper,
      SCARF,
      placedHead(figure),
    ),
    LEGS[legs].over,
    leaning(held, left.lower, right.lower, front),
  );
  return whole + around;
}
