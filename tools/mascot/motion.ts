// Movements as functions of the time in seconds. Each is 0 before and after its span, so every loop closes.

export const FRAMES_PER_SECOND = 24;

function ease(time: number, from: number, to: number) {
  const share = Math.min(1, Math.max(0, (time - from) / (to - from)));
  return share * share * (3 - 2 * share);
}

/** Eases to 1 in `ramp` seconds, stays there, and has eased back by `to`. */
export const hold = (time: number, from: number, to: number, ramp = (to - from) / 2) =>
  ease(time, from, from + ramp) - ease(time, to - ramp, to);

/** Swings between -1 and 1, gathering speed and dying down. */
export function swing(time: number, from: number, to: number, times: number) {
  const span = to - from;
  return hold(time, from, to, span / 4) * Math.sin(((time - from) / span) * times * 2 * Math.PI);
}

/** Eases from 0 to 1 and then starts over: for what looks the same at both ends, like a turned page. */
export const pass = (time: number, from: number, to: number) => ease(time, from, to) % 1;

export const blink = (time: number, at: number) => hold(time, at, at + 0.25, 0.1);
