import { higherIntent, MODES, usesMicrophone, type AudioIntent } from '@/features/audio/session/intents';
import { setAudioMode } from '@/platform/media/audioSession';
import type { AudioMode } from '@/platform/media/audioSession.types';
import { currentAppState, onAppStateChange } from '@/platform/system/appState';

const MIN_DEBOUNCE_MS = 80;
const MODE_CHANGE_GAP_MS = 250;

type Step = () => Promise<void>;
/** Answers whether the mode must be set anew. */
type TeardownStep = () => Promise<boolean>;

export function createAudioSessionCoordinator(setMode: (mode: AudioMode) => Promise<void>) {
  const leases = new Set<{ intent: AudioIntent }>();
  const pendingTeardowns: TeardownStep[] = [];
  let currentApplied: AudioIntent | null = null;
  let lastAppliedAt = 0;
  let debounce: ReturnType<typeof setTimeout> | undefined;
  let chain = Promise.resolve();
  let teardownFailure: { error: unknown } | null = null;

  const heldIntents = () => [...leases].map(({ intent }) => intent);
  const getEffectiveIntent = () => heldIntents().reduce(higherIntent, 'idle');

  function enqueueTransition(transition: Step) {
    const outcome = chain.then(transition);
    chain = outcome.catch(() => {});
    return outcome;
  }

  async function applyIntent(intent: AudioIntent, force = false) {
    const target = higherIntent(intent, getEffectiveIntent());
    if (!force && target === currentApplied) return;
    try {
      if (force || !currentApplied || MODES[target] !== MODES[currentApplied]) await setMode(MODES[target]);
    } catch (error) {
      currentApplied = null;
      throw error;
    }
    currentApplied = target;
    lastAppliedAt = Date.now();
  }

  function applySoon() {
    clearTimeout(debounce);
    debounce = undefined;
    enqueueTransition(async () => {
      await ensureSessionReady(false);
      await applyIntent(getEffectiveIntent());
    }).catch((error) => console.error('[AudioSession] Failed to apply current intent:', error));
  }

  function scheduleApply() {
    // The lock screen can start and stop the sound while the app is behind, where timers rest.
    if (currentAppState() !== 'active') return applySoon();
    const sinceLastApply = Math.max(0, Date.now() - lastAppliedAt);
    debounce ??= setTimeout(applySoon, Math.max(MIN_DEBOUNCE_MS, MODE_CHANGE_GAP_MS - sinceLastApply));
  }

  onAppStateChange((state) => state !== 'active' && debounce !== undefined && applySoon());

  async function ensureSessionReady(mayRetry: boolean) {
    if (!teardownFailure) return;
    if (!mayRetry) throw teardownFailure.error;
    await restoreAfterTeardown();
  }

  /** Only a call made after a teardown failed retries it. One that was queued before fails with it. */
  function whenReady(step?: Step) {
    const mayRetry = teardownFailure !== null;
    return enqueueTransition(async () => {
      await ensureSessionReady(mayRetry);
      await step?.();
    });
  }

  function teardownStep(release?: () => void, teardown?: Step, restore?: Step): TeardownStep {
    return async () => {
      try {
        await teardown?.();
        teardown = undefined;
      } finally {
        release?.();
        release = undefined;
      }
      if (!teardownFailure && usesMicrophone(getEffectiveIntent())) return false;
      currentApplied = null;
      await restore?.();
      return true;
    };
  }

  async function restoreAfterTeardown() {
    let needsRestore = teardownFailure !== null;
    try {
      // A step leaves the list only once it has passed, so a retry starts with the one that failed.
      while (pendingTeardowns[0]) {
        if (await pendingTeardowns[0]()) needsRestore = true;
        pendingTeardowns.shift();
      }
      if (needsRestore) await applyIntent(getEffectiveIntent(), true);
      teardownFailure = null;
    } catch (error) {
      currentApplied = null;
      teardownFailure = { error };
      throw error;
    }
  }

  const waitForSessionRelease = () => enqueueTransition(() => ensureSessionReady(false));

  return {
    /** Takes a lease, and answers the function that gives it back. The mode follows after a short wait. */
    acquire(intent: AudioIntent): () => void {
      const lease = { intent };
      leases.add(lease);
      scheduleApply();
      return () => {
        if (leases.delete(lease)) scheduleApply();
      };
    },

    /** Sets the mode without the wait, unless a higher intent is held. It takes no lease. */
    applyNow(intent: AudioIntent, { force = false } = {}): Promise<void> {
      clearTimeout(debounce);
      debounce = undefined;
      return whenReady(() => applyIntent(intent, force));
    },

    /** Resolves once the session is free to use, after another try of a teardown that had failed. */
    prepareSession: () => whenReady(),

    /** Resolves once all earlier work has settled; fails while a teardown's failure stands. */
    waitForSessionRelease,

    /** In turn: shuts the holder's own audio down, gives its lease back, runs `restore`, and sets the mode anew. */
    releaseSession(release?: () => void, teardown?: Step, restore?: Step): Promise<void> {
      if (!release && !teardown && !restore) return waitForSessionRelease();
      return enqueueTransition(() => {
        pendingTeardowns.push(teardownStep(release, teardown, restore));
        return restoreAfterTeardown();
      });
    },

    getCurrentIntent: (): AudioIntent => currentApplied ?? 'idle',
    getEffectiveIntent,
    __debug: () => ({ currentApplied, acquiredCount: leases.size, intents: heldIntents() }),
  };
}

/** Decides the mode of the device's one audio session. Changes run one after another. */
export const AudioSessionCoordinator = createAudioSessionCoordinator(setAudioMode);
