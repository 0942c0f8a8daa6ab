import { useEffect, useEffectEvent, useState, type Ref } from 'react';
import { View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useAudioPlaybackActions } from '@/features/audio/playback/AudioPlaybackProvider';
import { CARD_RADIUS } from '@/features/studyset/sources/page/sourceFrame';
import { useOwnAudioSource } from '@/features/studyset/sources/views/useOwnAudioSource';
import { YoutubePlayer } from '@/platform/media/video/YoutubePlayer';
import type { YoutubeCommands, YoutubeState } from '@/platform/media/video/YoutubePlayer.types';
import { themedStyles } from '@/ui/theme/themedStyles';

const ASPECT_RATIO = 16 / 9;

type Props = {
  studySetId: string;
  studySetName: string;
  videoId: string;
  isActiveTab: boolean;
  playerRef: Ref<YoutubeCommands>;
};

/** The embedded player, as one of the sources of which only one may play. To be stopped is to start over. */
export function YoutubeVideo({ studySetId, studySetName, videoId, isActiveTab, playerRef }: Props) {
  const styles = useStyles();
  const translate = useTranslate();
  const { stopAllAudio } = useAudioPlaybackActions();
  const source = useOwnAudioSource(studySetId, 'youtube');
  const [play, setPlay] = useState(false);
  const [generation, setGeneration] = useState(0);
  const [width, setWidth] = useState(0);

  function stop() {
    setPlay(false);
    setGeneration((count) => count + 1);
  }

  function follow(state: YoutubeState) {
    if (state === 'waiting') return;
    const isPlaying = state === 'playing';
    // "Playing" comes again after every seek and every stall, when stopping all audio would stop this very video.
    if (isPlaying && !source.isRegistered()) {
      stopAllAudio();
      const [onPause, onResume] = [() => setPlay(false), () => setPlay(true)];
      source.register({ studySetName, position: 0, duration: 0, onStop: stop, onPause, onResume });
    }
    setPlay(isPlaying);
    source.report({ isPlaying });
  }

  const stopIfOwn = useEffectEvent(() => source.isRegistered() && stopAllAudio());
  useEffect(() => {
    if (play && !isActiveTab) stopIfOwn();
  }, [play, isActiveTab]);

  return (
    // A hidden tab measures 0, and a paused video should be found as it was left.
    <View onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && setWidth(layout.width)} style={styles.frame}>
      <YoutubePlayer
        key={`${videoId}:${generation}`}
        ref={playerRef}
        videoId={videoId}
        title={translate('YouTube video')}
        width={width}
        height={Math.round(width / ASPECT_RATIO)}
        play={play}
        onStateChange={follow}
      />
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  frame: {
    aspectRatio: ASPECT_RATIO,
    overflow: 'hidden',
    borderRadius: CARD_RADIUS,
    backgroundColor: colors.surfaceSunken,
  },
}));
