/** Where the limits cross, `low` holds. */
export function clamp(value: number, low: number, high: number) {
  'worklet';
  return Math.max(low, Math.min(high, value));
}
