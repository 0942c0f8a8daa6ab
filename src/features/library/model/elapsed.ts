const DAY_MS = 86_400_000;

/** Never below 0; null for a time that is missing or can't be read. */
export function msSince(time: string | null | undefined, now = Date.now()): number | null {
  const instant = Date.parse(time ?? '');
  return Number.isNaN(instant) ? null : Math.max(0, now - instant);
}

/** Whole days. */
export function daysSince(time: string | null | undefined): number | null {
  const ms = msSince(time);
  return ms === null ? null : Math.floor(ms / DAY_MS);
}
