import { useEffect } from 'react';
import { useAudioPlaybackActions } from '@/features/audio/playback/AudioPlaybackProvider';
import type { PlaybackTab } from '@/features/audio/playback/audioSource';
import { useIsScreenFocused } from '@/ui/focus/useIsScreenFocused';

/** Records that tab's player as the one on screen while it `isShown`, but not while another screen covers it. */
export function usePlayerOnScreen(studySetId: string, tab: PlaybackTab, isShown: boolean) {
  const { setCurrentScreen } = useAudioPlaybackActions();
  const isOnScreen = useIsScreenFocused() && isShown;

  useEffect(
    () => (isOnScreen ? setCurrentScreen({ studySetId, tab }) : undefined),
    [studySetId, tab, isOnScreen, setCurrentScreen],
  );
}
