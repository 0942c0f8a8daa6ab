const FIRST_WAIT_MS = 1000;
const LONGEST_WAIT_MS = 30_000;

const warn = (error: unknown) => console.warn('WARN - Could not load a part of the app:', error);

/** Repeats `attempt`, ever less often, until it works. For what has no place on screen to offer another try. */
export async function keepTrying<Result>(attempt: () => Promise<Result>, onFirstFailure = warn): Promise<Result> {
  for (let failures = 0; ; failures++) {
    try {
      return await attempt();
    } catch (error) {
      if (failures === 0) onFirstFailure(error);
      await new Promise((resolve) => setTimeout(resolve, Math.min(FIRST_WAIT_MS * 2 ** failures, LONGEST_WAIT_MS)));
    }
  }
}
