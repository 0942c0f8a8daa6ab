/** A browser's timers slow down in a hidden tab, but never rest. */
export function startSteadyTimer(callback: () => void, ms: number): () => void {
  const timer = setTimeout(callback, ms);
  return () => clearTimeout(timer);
}
