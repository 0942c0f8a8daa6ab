export function createStopwatch() {
  let counted = 0;
  let runsSince: number | undefined;
  const elapsed = () => counted + (runsSince === undefined ? 0 : Date.now() - runsSince);

  return {
    elapsed,
    run: () => void (runsSince ??= Date.now()),
    halt() {
      counted = elapsed();
      runsSince = undefined;
    },
  };
}
