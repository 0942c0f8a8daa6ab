/*
 * Shows a video and, for as long as it is mounted, holds its place in the app's shared audio
 * playback. Mounting registers the video as a source and unmounting removes it. When playback
 * tells the source to stop or pause, the parent is asked to close the player, and the unmount that
 * follows does the rest.
 */
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAudioPlaybackActionsOptional } from '@/features/audio/playback/AudioPlaybackProvider';
import { SOLVE_AUDIO_STUDY_SET_ID } from '@/features/audio/playback/audioSource';
import { useScrollIntoView, type ScrollRef } from '@/features/solve/answer/scrollIntoView';
import { VideoFrame } from '@/features/solve/resources/VideoFrame';
import { Appear } from '@/ui/feedback/Appear';
import { MAX_CONTENT_WIDTH, SPACE } from '@/ui/theme/tokens';

export type Video = { videoId: string; title: string };

type Props = Video & { parentScrollRef?: ScrollRef; onClose: () => void };

/** A video under the answer, as the one source that plays. To be stopped or paused from outside is to close. */
export function MiniPlayer({ videoId, title, parentScrollRef, onClose }: Props) {
  // The ref sits on the outer View, where `collapsable={false}` keeps Android from flattening away
  // the view to be scrolled to.
  const player = useScrollIntoView(true, parentScrollRef);
  const playback = useAudioPlaybackActionsOptional();
  // Calls the latest `onClose` without making it a dependency. The parent passes a new function on
  // each render, which would otherwise register the source again each time.
  const close = useEffectEvent(onClose);

  // Runs again for a new title but not for a new `videoId`, so the parent has to remount the
  // player for another video, as `Resources` does with a key.
  useEffect(() => {
    playback?.registerAudioSource({
      type: 'youtube',
      studySetId: SOLVE_AUDIO_STUDY_SET_ID,
      studySetName: title,
      isPlaying: true,
      position: 0,
      duration: 0,
      onStop: () => close(),
      onPause: () => close(),
    });
    // Names both id and type, so that a source which has just taken over is left in place.
    return () => playback?.unregisterAudioSource(SOLVE_AUDIO_STUDY_SET_ID, 'youtube');
  }, [playback, title]);

  return (
    <View ref={player} collapsable={false} style={styles.player}>
      <Appear duration={350} fromScale={0.95}>
        <VideoFrame videoId={videoId} title={title} height={210} style={styles.frame} />
      </Appear>
    </View>
  );
}

const styles = StyleSheet.create({
  // Room for what floats above the conversation's controls.
  player: { paddingBottom: SPACE.xxxl },
  frame: { maxWidth: MAX_CONTENT_WIDTH, marginTop: SPACE.md, borderRadius: 14 },
});
