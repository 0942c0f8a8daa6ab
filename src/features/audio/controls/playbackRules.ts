const SPEEDS = [0.5, 0.75, 1, 1.25, 1.5, 1.75, 2];

export const SKIP_MS = 30_000;

/** The step after `speed`. The last one, and a speed that is no step, are followed by the first. */
export const nextSpeed = (speed: number) => SPEEDS[SPEEDS.indexOf(speed) + 1] ?? 0.5;
