import { clamp } from '@/core/clamp';
import { createListeners } from '@/core/createListeners';
import { measureBlock, SILENCE, type LiveLevels } from '@/features/audio/live/levelMeter';
import { createLiveCall, type LiveCall } from '@/features/audio/live/liveCall';
import { liveError } from '@/features/audio/live/liveErrors';
import type { LiveFacilities } from '@/features/audio/live/liveFacilities';
import { AT_REST, type LivePodcastData, type LivePodcastState } from '@/features/audio/live/liveState';

export type LiveConversation = ReturnType<typeof createLiveConversation>;

/** The app's one place for live talk: at most one call at a time, and what the screens show of it. */
export function createLiveConversation(facilities: LiveFacilities) {
  const { subscribe, notify } = createListeners();
  let state = AT_REST;
  let levels: LiveLevels = SILENCE;
  let loudness = { volume: 100, isMuted: false };
  let call: LiveCall | undefined;

  function update(change: Partial<LivePodcastState>) {
    state = { ...state, ...change };
    notify();
  }

  function finish(outcome: Partial<LivePodcastState>) {
    call?.close();
    call = undefined;
    levels = SILENCE;
    update({ isConnected: false, sessionId: null, ...outcome });
  }

  function changeLoudness(change: Partial<typeof loudness>) {
    loudness = { ...loudness, ...change };
    call?.applyGain();
    notify();
  }

  /** Call it inside the tap. Resolves when the checks have failed or the socket is made; a failure shows in `error`. */
  async function startLiveConversation(data: LivePodcastData) {
    if (call?.isStarting()) return;
    finish({ state: 'connecting', error: null, transcripts: [] });
    try {
      call = createLiveCall(data, facilities, {
        getState: () => state,
        update,
        finish,
        currentGain: () => (loudness.isMuted ? 0 : loudness.volume / 100),
        meter(block) {
          levels = measureBlock(levels, block);
          notify();
        },
      });
    } catch (error) {
      console.error('[LivePodcast] Live conversation preflight failed:', error);
      return finish({ state: 'error', error: liveError('preflightFailed') });
    }
    await call.start();
  }

  /** Also ends a start that is still under way. */
  function endLiveConversation() {
    if (call) call.hangUp();
    else update({ state: 'idle', podcastData: null });
  }

  return {
    subscribe,
    getState: () => state,
    getLevels: () => levels,
    getLoudness: () => loudness,

    /** Ends the conversation and forgets what was said. */
    reset() {
      endLiveConversation();
      update(AT_REST);
    },

    actions: {
      startLiveConversation,
      endLiveConversation,
      waitForAudioSessionRelease: facilities.session.waitForSessionRelease,
      resetError: () => update({ state: 'idle', error: null }),
      setVolume: (volume: number) => changeLoudness({ volume: clamp(volume, 0, 100) }),
      toggleMute: () => changeLoudness({ isMuted: !loudness.isMuted }),
    },
  };
}
