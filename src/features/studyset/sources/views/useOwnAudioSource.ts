import { useEffect, useRef } from 'react';
import { useAudioPlaybackActions } from '@/features/audio/playback/AudioPlaybackProvider';
import type { AudioSource } from '@/features/audio/playback/audioSource';

/** A player's place in the playback context. It reports only while it is the active source, never onto another. */
export function useOwnAudioSource(studySetId: string, type: AudioSource['type']) {
  const { registerAudioSource, unregisterAudioSource, updatePlaybackState } = useAudioPlaybackActions();
  const isRegistered = useRef(false);

  useEffect(
    () => () => {
      if (isRegistered.current) unregisterAudioSource(studySetId, type);
      isRegistered.current = false;
    },
    [studySetId, type, unregisterAudioSource],
  );

  return {
    isRegistered: () => isRegistered.current,
    /** Stops whichever source was active. */
    register(source: Omit<AudioSource, 'studySetId' | 'type' | 'isPlaying'>) {
      const onStop = () => {
        isRegistered.current = false;
        source.onStop();
      };
      registerAudioSource({ ...source, studySetId, type, isPlaying: true, onStop });
      isRegistered.current = true;
    },
    report(news: Partial<Pick<AudioSource, 'isPlaying' | 'position' | 'duration'>>) {
      if (isRegistered.current) updatePlaybackState(news);
    },
  };
}
