import { clamp } from '@/core/clamp';

// Everything in the deck is a function of one clock that runs from 0 to 1, so any moment is a complete picture.

const DECK_SIZE = 4;
const BACK = DECK_SIZE - 1;
/** The share of a card's turn that it plays its preview for. In the rest, the deck moves on. */
const HANDOVER_START = 0.74;
/** The share of that move in which the front card lifts away. In the rest, it fades in at the back. */
const LIFT_SHARE = 0.4;
const STACK_FADE = 0.25;
const STACK_SHRINK = 0.05;

export function ramp(time: number, from: number, to: number) {
  'worklet';
  return clamp((time - from) / (to - from), 0, 1);
}

function cubicInOut(share: number) {
  'worklet';
  return share < 0.5 ? 4 * share ** 3 : 1 - 4 * (1 - share) ** 3;
}

/** The index of the card in front, with a fraction while the deck moves on. */
export function deckPosition(clock: number) {
  'worklet';
  const progress = clock * DECK_SIZE;
  return Math.floor(progress) + cubicInOut(ramp(progress % 1, HANDOVER_START, 1));
}

/** How far a card's preview has played: 0 outside its turn. */
export function previewProgress(index: number, clock: number) {
  'worklet';
  const progress = clock * DECK_SIZE;
  return Math.floor(progress) % DECK_SIZE === index ? ramp(progress % 1, 0, HANDOVER_START) : 0;
}

function stackStyle(depth: number, stackStep: number) {
  'worklet';
  return {
    opacity: 1 - Math.max(depth - 1, 0) * STACK_FADE,
    down: depth * stackStep,
    scale: 1 - depth * STACK_SHRINK,
    zIndex: Math.round((DECK_SIZE - depth) * 10),
  };
}

export function cardLook(index: number, position: number, stackStep: number, liftDistance: number) {
  'worklet';
  const depth = (index - position + DECK_SIZE) % DECK_SIZE;
  if (depth <= BACK) return stackStyle(depth, stackStep);

  const leaving = DECK_SIZE - depth;
  if (leaving < LIFT_SHARE) {
    const lift = leaving / LIFT_SHARE;
    return { opacity: 1 - lift, down: -lift * liftDistance, scale: 1, zIndex: DECK_SIZE * 10 + 1 };
  }
  const back = stackStyle(BACK, stackStep);
  return { ...back, opacity: back.opacity * ramp(leaving, LIFT_SHARE, 1), zIndex: 0 };
}
