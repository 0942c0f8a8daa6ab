import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Easing, useSharedValue, withTiming } from 'react-native-reanimated';
import { clamp } from '@/core/clamp';
import { createSeekKeeper } from '@/features/audio/controls/seekKeeper';
import { useAudioPlaybackActions } from '@/features/audio/playback/AudioPlaybackProvider';
import { pausePodcastIfInitialized } from '@/features/audio/playback/podcastPlayerLink';
import type { RecordedAudio } from '@/features/audio/recording/recordingStore';
import { createAudioPlaybackSession, type AudioPlaybackSession } from '@/features/audio/session/audioPlaybackSession';
import { createAudioPlayer } from '@/platform/media/audioPlayer';
import type { AudioPlayer, AudioPlayerStatus } from '@/platform/media/audioPlayer.types';
import { openForPlaying } from '@/platform/media/recorder/recordingFiles';

const REPORT_MS = 100;
const GLIDE = { duration: 200, easing: Easing.linear };
const LONGEST_GLIDE_MS = 2000;
const END_MARGIN_MS = 50;
const SEEK_PATIENCE = { holdMs: 3000, caughtUpMs: 300 };

/** Where the user left the recording, for as long as the app runs. Only one is ever shown. */
let leftAt = { uri: '', position: 0 };
const positionIn = (uri: string) => (leftAt.uri === uri ? leftAt.position : 0);
const remember = (uri: string, position: number) => void (leftAt = { uri, position });

type Engine = { player: AudioPlayer; session: AudioPlaybackSession };

/** Opens the file and hands its player over. Answers the way to end it, which may come before it has opened. */
function openPlayer(uri: string, onStatus: (status: AudioPlayerStatus) => void, onOpened: (engine: Engine) => void) {
  let isWanted = true;
  let end: (() => void) | undefined;

  openForPlaying(uri)
    .then((file) => {
      if (!isWanted) return file.release();
      const player = createAudioPlayer(file.uri, REPORT_MS);
      const session = createAudioPlaybackSession(player);
      const stopListening = player.onStatus((status) => {
        session.updateStatus(status);
        onStatus(status);
      });
      end = () => {
        stopListening();
        session.release();
        player.remove();
        void file.release();
      };
      onOpened({ player, session });
    })
    .catch((error) => console.error('Failed to play recording:', error));

  return () => {
    isWanted = false;
    end?.();
  };
}

/** Plays a recording on the device. Its `position`, in milliseconds, moves without a redraw. */
export function useRecordedPlayer({ uri, duration }: RecordedAudio) {
  const length = duration * 1000;
  const { stopAllAudio } = useAudioPlaybackActions();
  const engine = useRef<Engine>(null);
  const hasLoaded = useRef(false);
  const [isPlaying, setIsPlaying] = useState(false);
  const [start] = useState(() => positionIn(uri));
  const position = useSharedValue(start);

  const [keeper] = useState(() =>
    createSeekKeeper(
      (time, options) => {
        const glides = options?.glide && Math.abs(time - positionIn(uri)) <= LONGEST_GLIDE_MS;
        position.set(glides ? withTiming(time, GLIDE) : time);
        remember(uri, time);
      },
      { currentTime: start, isPlaying: false },
      SEEK_PATIENCE,
    ),
  );

  function seek(target: number) {
    void keeper.commit(clamp(target, 0, length), 'scrubber', async (time) => {
      await engine.current?.player.seekTo(time / 1000);
      return true;
    });
  }

  const follow = useEffectEvent(({ isLoaded, playing, didJustFinish, currentTime }: AudioPlayerStatus) => {
    setIsPlaying(playing && !didJustFinish);
    if (!isLoaded) return;
    if (!hasLoaded.current && position.get() > 0) seek(position.get());
    hasLoaded.current = true;
    if (didJustFinish) seek(0);
    else keeper.follow({ currentTime: currentTime * 1000, isPlaying: playing });
  });

  useEffect(() => {
    const close = openPlayer(
      uri,
      (status) => follow(status),
      (opened) => (engine.current = opened),
    );
    return () => {
      engine.current = null;
      keeper.dropTarget();
      close();
    };
  }, [uri, keeper]);

  async function play() {
    stopAllAudio();
    await pausePodcastIfInitialized();
    if (position.get() >= length - END_MARGIN_MS) seek(0);
    await engine.current?.session.play();
  }

  function togglePlaying() {
    if (isPlaying) engine.current?.session.pause();
    else play().catch((error) => console.error('Failed to play recording:', error));
  }

  return {
    position,
    length,
    isPlaying,
    togglePlaying,
    seek,
    startDrag: () => keeper.startScrub(),
    cancelDrag: () => keeper.cancelScrub(),
  };
}
