import { createContext, use, useEffect, useState, useSyncExternalStore, type PropsWithChildren } from 'react';
import { onSignOut } from '@/features/account/session/signOutTasks';
import { isFloatingIndicatorVisible } from '@/features/audio/playback/audioSource';
import {
  createPlaybackStore,
  type AudioPlaybackActions,
  type PlaybackState,
} from '@/features/audio/playback/playbackStore';
import { onPodcastPlayerEvent } from '@/features/audio/playback/podcastPlayerLink';

type AudioPlayback = AudioPlaybackActions & PlaybackState & { isIndicatorVisible: boolean };

const ActionsContext = createContext<AudioPlaybackActions | null>(null);
const StateContext = createContext<AudioPlayback | null>(null);

export function AudioPlaybackProvider({ children }: PropsWithChildren) {
  const [{ actions, subscribe, getState, followPodcastPlayer }] = useState(createPlaybackStore);
  const state = useSyncExternalStore(subscribe, getState);
  const isIndicatorVisible = isFloatingIndicatorVisible(state.activeSource, state.currentScreen);

  useEffect(() => onPodcastPlayerEvent(followPodcastPlayer), [followPodcastPlayer]);
  useEffect(() => onSignOut(actions.stopAllAudio), [actions]);

  return (
    <ActionsContext value={actions}>
      <StateContext value={{ ...actions, ...state, isIndicatorVisible }}>{children}</StateContext>
    </ActionsContext>
  );
}

export const useAudioPlaybackOptional = () => use(StateContext);
export const useAudioPlaybackActionsOptional = () => use(ActionsContext);

/** Redraws with every report of progress. What only acts takes `useAudioPlaybackActions`. */
export function useAudioPlayback() {
  const playback = useAudioPlaybackOptional();
  if (!playback) throw new Error('useAudioPlayback must be used within an AudioPlaybackProvider');
  return playback;
}

export function useAudioPlaybackActions() {
  const actions = useAudioPlaybackActionsOptional();
  if (!actions) throw new Error('useAudioPlaybackActions must be used within an AudioPlaybackProvider');
  return actions;
}
