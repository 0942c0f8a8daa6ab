import { clamp } from '@/core/clamp';

// Places are counted in cards. They grow without end as the ring turns, and wrap only where a card is looked up.

/** A drag of this share of a card is meant to turn the ring. */
const TURNING_SHARE = 0.25;
/** A flick counts for as far as it would carry in this time. */
const FLICK_SECONDS = 0.2;

export function wrap(place: number, count: number) {
  'worklet';
  return ((place % count) + count) % count;
}

/** Where a card lies while the ring stands at `position`: 0 in the centre, -1 and 1 beside it. */
export function offsetOnRing(index: number, position: number, count: number) {
  'worklet';
  return wrap(index - position + count / 2, count) - count / 2;
}

/** Where a drag from `start` comes to rest: always on one of the two cards that it was let go between. */
export function restingPlace(start: number, position: number, cardsPerSecond: number) {
  const aim = position + cardsPerSecond * FLICK_SECONDS;
  const place = position > start ? Math.ceil(aim - TURNING_SHARE) : Math.floor(aim + TURNING_SHARE);
  return clamp(place, Math.floor(position), Math.ceil(position));
}
