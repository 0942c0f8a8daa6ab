// Every pose is a figure at a time. A loop's still is its first frame, so each must tell its story at time 0.
import { mix, place, type Point } from '../../localservice/front/lab/svg.ts';
import { GOLD, ROSE, SKY } from './colours.ts';
import type { Expression } from './head.ts';
import { blink, hold, pass, swing } from './motion.ts';
import * as props from './props.ts';
import { onHip, placedHead, type Figure } from './rig.ts';

export type Pose = { loopSeconds?: number; at: (time: number) => Figure };

const still = (figure: Figure): Pose => ({ at: () => figure });
const loop = (loopSeconds: number, at: Pose['at']): Pose => ({ loopSeconds, at });
const brows = (lift: number, slant: number, rightLift = lift, rightSlant = slant): Expression['brows'] => [
  [lift, slant],
  [rightLift, rightSlant],
];

export const POSES = {
  wave: loop(3, (t) => {
    const wave = swing(t, 0.1, 1.35, 2.5);
    return {
      shift: [-6, 0],
      lean: -2,
      tilt: -6 - 3 * hold(t, 0.1, 1.6, 0.25),
      face: { mouth: 'open', brows: brows(3, 8), lids: blink(t, 2.2) },
      right: { to: [86 + 6 * wave, 126 + 5 * wave], elbow: [72, 160], paw: 'open', wrist: 14 + 22 * wave },
    };
  }),

  curious: loop(3.5, (t) => {
    const peer = hold(t, 0.3, 2, 0.35);
    const gaze: Point = [0.3 - 1.1 * hold(t, 0.8, 1.5, 0.15), -0.1];
    const figure: Figure = {
      shift: [-8, 0],
      lean: 3,
      tilt: 4 + 4 * peer,
      face: { mouth: 'round', gaze, brows: brows(1, 4, 8, 8), lids: blink(t, 2.7) },
    };
    const lens: Point = [33 + 3 * peer, 90 + 2 * peer];
    return {
      ...figure,
      left: onHip(-1),
      right: { to: [lens[0] + 35, lens[1] + 48], elbow: [62, 176], wrist: -50 },
      held: props.magnifier(lens, placedHead(figure)),
    };
  }),

  point: loop(3, (t) => {
    const jab = hold(t, 0.3, 0.75) + hold(t, 0.75, 1.2);
    const look = hold(t, 0.15, 1.6, 0.3);
    return {
      shift: [-14, 0],
      lean: 2 + 3 * look,
      tilt: -5,
      face: { mouth: 'open', facing: [0.4 + 0.4 * look, 0], gaze: [look, 0], brows: brows(3, 5), lids: blink(t, 2.3) },
      left: onHip(-1),
      right: { to: [82 + 8 * jab, 152 - 2 * jab], elbow: [58, 166 - 5 * jab], paw: 'pointing', wrist: 80 },
    };
  }),

  'heart-paw': loop(3.5, (t) => {
    const beat = hold(t, 0.6, 0.95) + hold(t, 0.95, 1.3);
    const melt = hold(t, 0.2, 1.9, 0.35);
    return {
      tilt: 6 + 4 * melt,
      face: { brows: brows(2, 14), pupil: 1.1, joy: t < 2, lids: hold(t, 0.25, 1.8, 0.15) + blink(t, 2.8) },
      held: place({ at: [0, 179], scale: 1.3 + 0.12 * beat }, props.heart()),
      left: { to: [-31, 198], elbow: [-64, 182], wrist: 60, fromBehind: true },
      right: { to: [31, 198], elbow: [64, 182], wrist: -60, fromBehind: true },
      around:
        place({ at: [-88, 70 - 6 * melt], turn: -16, scale: 0.45 }, props.heart(ROSE)) +
        place({ at: [-70, 36 - 4 * melt], turn: 8, scale: 0.3 }, props.heart(ROSE)),
    };
  }),

  'notebook-hug': loop(3.5, (t) => {
    const hug = hold(t, 0.3, 1.9, 0.4);
    return {
      tilt: -5 - 5 * hug,
      sink: 2 * hug,
      face: { mouth: 'open', brows: brows(2, 10), joy: t < 2, lids: hold(t, 0.35, 1.8, 0.15) + blink(t, 2.8) },
      held: place({ at: [0, 180 - 3 * hug], turn: -6 - 3 * hug }, props.notebook),
      left: { to: [-24 + 3 * hug, 194 - 3 * hug], elbow: [-66, 186] },
      right: { to: [26 - 3 * hug, 188 - 3 * hug], elbow: [68, 184] },
    };
  }),

  plan: loop(3.5, (t) => {
    const tick = hold(t, 0.35, 1.15, 0.3);
    const look = hold(t, 0.1, 1.6, 0.25);
    return {
      shift: [-20, 0],
      tilt: 2 + 4 * look,
      wag: 12 * swing(t, 1.1, 1.9, 2),
      face: { facing: [0.4, 0.2], gaze: [0.2 + 0.8 * look, 0.8 * look], brows: brows(2, 2), lids: blink(t, 2.4) },
      held: place({ at: [68, 170], turn: 7 }, props.clipboard(hold(t, 0.6, 3.2, 0.2))),
      left: { to: [2 + 14 * tick, 188 + 4 * tick], elbow: [-48 + 14 * tick, 190], paw: 'pointing', wrist: 88 },
      right: { to: [103, 182], elbow: [70, 176], wrist: -80, fromBehind: true },
    };
  }),

  read: loop(4, (t) => {
    const scan = swing(t, 0.1, 1.7, 2);
    const follow = hold(t, 1.9, 2.8, 0.25);
    return {
      legs: 'sitting',
      shift: [0, 10],
      tilt: -3 + 4 * follow,
      face: { facing: [0, 0.6], brows: brows(3, 2), gaze: [0.8 * scan, 0.9], lids: mix(0.24, 1, blink(t, 3.3)) },
      worn: place({ at: [0, 3] }, props.spectacles),
      held: place({ at: [0, 174], scale: 0.94 }, props.openBook(pass(t, 1.9, 2.5))),
      left: { to: [-52, 168], elbow: [-60, 164], wrist: 70 },
      right: { to: [52, 168], elbow: [60, 164], wrist: -70 },
    };
  }),

  write: loop(3, (t) => {
    const along = hold(t, 0.1, 1.8, 0.85);
    const scribble = swing(t, 0.1, 1.5, 4);
    const tip: Point = [8 + 12 * along, 212 + 2 * scribble];
    const lids = mix(0.22, 1, blink(t, 2.4));
    return {
      shift: [0, 2],
      legs: 'hidden',
      wag: -10,
      sink: 2,
      tilt: -6 + 4 * hold(t, 0.1, 1.8, 0.2),
      face: { mouth: 'tongue', facing: [0.2, 0.7], gaze: [0.4, 1], brows: brows(0, -2), lids },
      held: place({ at: [0, 211] }, props.writingPad) + place({ at: tip, turn: 44 + 3 * scribble }, props.pencil),
      left: { to: [-44, 192], elbow: [-64, 170] },
      right: { to: [tip[0] + 33, tip[1] - 27], elbow: [60, 164], wrist: -60, fromBehind: true },
    };
  }),

  cheer: still({
    shift: [4, 0],
    lean: -5,
    wag: -12,
    legs: 'kicking',
    tilt: -4,
    face: { mouth: 'laugh', lids: 1, joy: true, brows: brows(2, 8), facing: [0, -0.4] },
    left: { to: [-84, 122], elbow: [-72, 158] },
    right: { to: [86, 116], elbow: [74, 156] },
    around: props.sparkle([-98, 76], 13) + props.sparkle([90, 58], 16) + props.sparkle([-78, 190], 8),
  }),

  puzzled: loop(3.5, (t) => {
    const scratch = swing(t, 0.2, 1.2, 3);
    const wonder = hold(t, 1.5, 2.5, 0.3);
    return {
      shift: [-4, 0],
      tilt: -9 + 6 * wonder,
      wag: 10 * wonder,
      face: {
        mouth: 'unsure',
        gaze: [0.8 - 1.5 * wonder, -0.8],
        brows: brows(0, -8, 6, 18),
        ears: [0, 12],
        lids: blink(t, 2.8),
      },
      left: { to: [-70 + 1.5 * scratch, 98 + 4 * scratch], elbow: [-98, 148], wrist: 52 + 8 * scratch },
      around: place({ at: [86, 46 - 5 * wonder], turn: 14 - 22 * wonder, scale: 1.25 }, props.questionMark),
    };
  }),

  ready: still({
    shift: [-4, 0],
    lean: -2,
    tilt: -2,
    face: { mouth: 'smirk', brows: brows(-3, -14), lids: 0.2 },
    worn: props.headband,
    left: onHip(-1),
    right: { to: [78, 156], elbow: [58, 180], paw: 'thumbUp', wrist: 6 },
  }),

  sad: still({
    legs: 'sitting',
    shift: [-6, 10],
    tilt: -5,
    sink: 6,
    face: {
      mouth: 'frown',
      brows: brows(0, 24),
      lids: 0.2,
      pupil: 1.12,
      gaze: [0, 0.4],
      facing: [0, 0.6],
      ears: [22, 22],
    },
    worn: place({ at: [38, 22] }, props.drop),
    left: { to: [-13, 196], elbow: [-44, 178] },
    right: { to: [13, 196], elbow: [44, 178] },
    around: place({ at: [74, 26] }, props.rainCloud),
  }),

  headphones: loop(3, (t) => {
    const groove = swing(t, 0.2, 1.1, 1);
    return {
      tilt: 4 + 5 * groove,
      face: { mouth: 'open', joy: true, lids: 1 - hold(t, 1.6, 2.7, 0.15), brows: brows(2, 8) },
      worn: props.headphones,
      left: onHip(-1),
      right: { to: [72, 136], elbow: [68, 168] },
      around:
        place({ at: [-94, 50], turn: -12 + 10 * groove, scale: 1.2 }, props.musicNote(GOLD)) +
        place({ at: [96, 36], turn: 12 - 10 * groove, scale: 1.1 }, props.musicNote(SKY)),
    };
  }),

  lightbulb: loop(3, (t) => {
    const idea = hold(t, 0.2, 1.5, 0.25);
    const glow = hold(t, 0.3, 0.85) + hold(t, 0.85, 1.4);
    return {
      shift: [-18, 0],
      tilt: -4 - 3 * idea,
      face: {
        mouth: 'open',
        gaze: [0.7, -0.7],
        facing: [0.3, -0.3],
        brows: brows(5 + 2 * idea, 6),
        lids: blink(t, 2.2),
      },
      left: onHip(-1),
      right: { to: [90, 134 - 7 * idea], elbow: [74, 168], paw: 'pointing', wrist: 16 },
      around: place({ at: [76, 46], turn: 8, scale: 1 + 0.06 * glow }, props.lightbulb(glow)),
    };
  }),

  celebrate: still({
    legs: 'kicking',
    shift: [0, 4],
    wag: -12,
    tilt: 6,
    face: { mouth: 'laugh', brows: brows(5, 8), pupil: 1.08 },
    worn: place({ at: [-4, -48], turn: -14, scale: 0.78 }, props.partyHat),
    left: { to: [-84, 134], elbow: [-62, 160], paw: 'open' },
    right: { to: [84, 140], elbow: [62, 164], paw: 'open' },
    around: props.confetti([
      [-98, 76],
      [-78, 48],
      [-94, 24],
      [-52, 18],
      [48, 16],
      [84, 26],
      [102, 56],
      [96, 86],
      [-90, 178],
      [100, 184],
      [-72, 204],
      [90, 216],
    ]),
  }),

  'trophy-polish': still({
    shift: [-26, 0],
    tilt: 4,
    face: { mouth: 'open', facing: [0.6, 0.2], gaze: [0.9, 0.5], pupil: 1.05, brows: brows(3, 8) },
    held:
      place({ at: [78, 174], turn: 6, scale: 1.15 }, props.trophy) + place({ at: [44, 168], turn: -16 }, props.cloth),
    left: { to: [27, 173], elbow: [-34, 198] },
    right: { to: [77, 193], elbow: [48, 196], wrist: -80, fromBehind: true },
    around: props.sparkle([90, 92], 15) + props.sparkle([68, 58], 8),
  }),

  'hang-in-there': still({
    shift: [0, -12],
    legs: 'dangling',
    tilt: -4,
    face: { mouth: 'smile', brows: brows(2, 20), pupil: 1.08, ears: [8, 8], facing: [0, -0.3] },
    worn: place({ at: [60, -22], turn: -14 }, props.drop),
    held: place({ at: [0, 143] }, props.branch),
    left: { to: [-50, 141], elbow: [-56, 150], wrist: 180 },
    right: { to: [50, 137], elbow: [56, 148], wrist: 180 },
  }),
} satisfies Record<string, Pose>;

export const FACES = {
  determined: { mouth: 'smirk', brows: brows(-2, -15), lids: 0.2, pupil: 1.04 },
  happy: { mouth: 'open', brows: brows(3, 8), pupil: 1.05 },
  proud: { mouth: 'smile', lids: 1, joy: true, brows: brows(2, 4), facing: [0, -0.7] },
  surprised: { mouth: 'round', brows: brows(8, 12), pupil: 0.76, ears: [-5, -5] },
  thinking: { mouth: 'unsure', gaze: [0.9, -0.9], brows: brows(-1, -6, 7, 10), facing: [0.4, -0.2] },
} satisfies Record<string, Expression>;
