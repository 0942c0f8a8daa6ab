const SPEEDS = [0.5, 0.75, 1, 1.25, 1.5, 1.75, 2];

export const SKIP_MS = 30_000;

/** The step after `speed`. The last one, and a speed that is no step, are followed by the first. */
export const nextSpeed = (speed: number) => SPEEDS[SPEEDS.indexOf(speed) + 1] ?? 0.5;

/** Minutes and seconds; the minutes never turn into hours. */
export function formatDuration(ms: number): string {
  const seconds = Math.floor(ms / 1000);
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
}
