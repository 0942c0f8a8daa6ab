import { createListeners } from '@/core/createListeners';
import {
  applyPodcastPlayerEvent,
  type AudioSource,
  type PlaybackScreen,
  type PlaybackTab,
} from '@/features/audio/playback/audioSource';
import type { PodcastPlayerEvent } from '@/features/audio/playback/podcastPlayerLink';

export type PlaybackState = { activeSource: AudioSource | null; currentScreen: PlaybackScreen | null };
export type AudioPlaybackActions = ReturnType<typeof createPlaybackStore>['actions'];

/** Keeps the one source that may play. Calls act at once, so each sees what the one before it did. */
export function createPlaybackStore() {
  const { subscribe, notify } = createListeners();
  const tabSwitchers = new Map<string, (tab: PlaybackTab) => void>();
  let state: PlaybackState = { activeSource: null, currentScreen: null };

  function setSource(source: AudioSource | null) {
    if (source === state.activeSource) return;
    // A later pause, wherever that is made, is not the one that the card was held for.
    const activeSource = source?.isPlaying && source.isHeld ? { ...source, isHeld: false } : source;
    state = { ...state, activeSource };
    notify();
  }

  const isActive = (studySetId: string, type: AudioSource['type']) =>
    state.activeSource?.studySetId === studySetId && state.activeSource.type === type;

  function stopAllAudio() {
    const stopped = state.activeSource;
    // Cleared first: its `onStop` may call back in here.
    setSource(null);
    stopped?.onStop();
  }

  const actions = {
    stopAllAudio,
    isSourceActive: isActive,
    /** Stops the active source, unless that is of the same set and type. */
    registerAudioSource: (source: AudioSource) => {
      if (!isActive(source.studySetId, source.type)) stopAllAudio();
      setSource(source);
    },
    /** Forgets the source, if it is the active one, without stopping it. */
    unregisterAudioSource: (studySetId: string, type: AudioSource['type']) => {
      if (isActive(studySetId, type)) setSource(null);
    },
    /** Changes whichever source is active, so a player reports only while that is its own. */
    updatePlaybackState: (changes: Partial<AudioSource>) => {
      if (state.activeSource) setSource({ ...state.activeSource, ...changes });
    },
    /** Answers the way to leave it, which changes nothing once another is on record. */
    setCurrentScreen: (currentScreen: PlaybackScreen) => {
      const record = (screen: PlaybackScreen | null) => {
        state = { ...state, currentScreen: screen };
        notify();
      };
      record(currentScreen);
      return () => {
        if (state.currentScreen === currentScreen) record(null);
      };
    },
    registerTabSwitcher: (studySetId: string, switcher: (tab: PlaybackTab) => void) => {
      tabSwitchers.set(studySetId, switcher);
    },
    unregisterTabSwitcher: (studySetId: string) => {
      tabSwitchers.delete(studySetId);
    },
    /** False when the set's screen isn't open. */
    switchToTab: (studySetId: string, tab: PlaybackTab) => {
      const switcher = tabSwitchers.get(studySetId);
      switcher?.(tab);
      return switcher !== undefined;
    },
  };

  return {
    actions,
    subscribe,
    getState: () => state,
    followPodcastPlayer: (event: PodcastPlayerEvent) => setSource(applyPodcastPlayerEvent(state.activeSource, event)),
  };
}
