import { clamp } from '@/core/clamp';

// Places are counted in cards. They grow without end as the ring turns, and wrap only where a card is looked up.

/** A drag of this share of a card is meant to turn the ring. */
const TURNING_SHARE = 0.25;
/** A flick counts for as far as it would carry in this time. */
const FLICK_SECONDS = 0.2;
/** A drag is as fast as it was over this time. */
const SPEED_SECONDS = 0.1;

/** Where the ring stood at a moment of a drag, in milliseconds. */
export type Passing = { position: number; at: number };

export function wrap(place: number, count: number) {
  'worklet';
  return ((place % count) + count) % count;
}

/** Where a card lies while the ring stands at `position`: 0 in the centre, -1 and 1 beside it. */
export function offsetOnRing(index: number, position: number, count: number) {
  'worklet';
  return wrap(index - position + count / 2, count) - count / 2;
}

/** What counts of a drag's path for its speed at the moment `now`. */
export function latePath(path: Passing[], now: number) {
  'worklet';
  return path.filter(({ at }) => now - at <= SPEED_SECONDS * 1000);
}

/**
 * In cards a second. The speed that the gesture itself reports is read off a curve fitted to its path. Where a hand
 * stops before it lets go, that curve turns back, and the ring would with it.
 */
export function dragSpeed(path: Passing[], now: number) {
  'worklet';
  const late = latePath(path, now);
  const [first, last] = [late[0], late.at(-1)];
  return first && last ? (last.position - first.position) / SPEED_SECONDS : 0;
}

/** Where a drag from `start` comes to rest: always on one of the two cards that it was let go between. */
export function restingPlace(start: number, position: number, cardsPerSecond: number) {
  const aim = position + cardsPerSecond * FLICK_SECONDS;
  const place = position > start ? Math.ceil(aim - TURNING_SHARE) : Math.floor(aim + TURNING_SHARE);
  return clamp(place, Math.floor(position), Math.ceil(position));
}
