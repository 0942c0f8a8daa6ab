import type { LiveError, LivePodcastData } from '@/features/audio/live/liveState';
import { pausePodcastIfInitialized } from '@/features/audio/playback/podcastPlayerLink';
import { playPodcast } from '@/features/audio/podcast/player/playerService';
import { matchesPodcastTrack, type PodcastTrack } from '@/features/audio/podcast/player/podcastTrack';
import { trackPlayer } from '@/features/audio/podcast/player/trackPlayer';

export type LiveControls = {
  startLiveConversation: (data: LivePodcastData) => Promise<void>;
  endLiveConversation: () => void;
  waitForAudioSessionRelease: () => Promise<void>;
};

/** Pauses a set's episode for a live conversation, and plays on when that ends, fails or can't start. */
export function createLiveHandOver(studySetId: string, live: LiveControls) {
  let trackToResume: PodcastTrack | undefined;
  let isStartPending = false;
  let isLiveRequested = false;
  let wasLiveUnderWay = false;

  async function pausePodcastForLive(audioUrl: string) {
    trackToResume = undefined;
    const { track, state } = trackPlayer.getSnapshot();
    if (state === 'none' || state === 'error') return;
    const isRunning = state === 'playing' || state === 'buffering';
    if (isRunning && matchesPodcastTrack(track, studySetId, audioUrl)) trackToResume = track;
    await pausePodcastIfInitialized().catch((error) =>
      console.warn('[PodcastScreen] Could not stop track player before live:', error),
    );
  }

  async function resumePodcastAfterLive() {
    const track = trackToResume;
    trackToResume = undefined;
    if (!track) return;
    await live.waitForAudioSessionRelease();
    if (matchesPodcastTrack(trackPlayer.getSnapshot().track, studySetId, track.url)) await playPodcast();
  }

  function finish(moment = 'after live') {
    isLiveRequested = false;
    return resumePodcastAfterLive().catch((error) =>
      console.warn(`[PodcastScreen] Could not resume podcast ${moment}:`, error),
    );
  }

  return {
    /** A second call is ignored until the first has settled: it would forget the paused episode. */
    async startLiveFromPodcast(audioUrl: string, liveData: LivePodcastData, onStartFailed: (error: unknown) => void) {
      if (isStartPending) return;
      isStartPending = true;
      isLiveRequested = true;
      try {
        await pausePodcastForLive(audioUrl);
        if (isLiveRequested) await live.startLiveConversation(liveData);
      } catch (error) {
        await finish('after live error');
        onStartFailed(error);
      } finally {
        isStartPending = false;
      }
    },

    /** `isLiveUnderWay` holds from the first checks on, so that a start which is called off resumes the episode too. */
    handleLiveConversationChange(isLiveUnderWay: boolean, error: LiveError | null, showError: (text: string) => void) {
      const hasEnded = wasLiveUnderWay && !isLiveUnderWay;
      wasLiveUnderWay = isLiveUnderWay;
      if (!isLiveRequested || !(error || hasEnded)) return;
      if (error) {
        showError(error.message);
        live.endLiveConversation();
      }
      void finish();
    },

    /** The screen is left. The microphone must neither stay open nor open later. */
    leave: () => {
      if (!isLiveRequested && !wasLiveUnderWay) return;
      console.log('[PodcastScreen] Ending live conversation: screen lost focus');
      live.endLiveConversation();
      void finish();
    },
  };
}
