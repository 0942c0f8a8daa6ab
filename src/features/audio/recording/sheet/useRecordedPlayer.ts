import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Easing, useSharedValue, withTiming } from 'react-native-reanimated';
import { clamp } from '@/core/clamp';
import { translate } from '@/core/localisation/translate';
import { SKIP_MS } from '@/features/audio/controls/playbackRules';
import { createSeekKeeper } from '@/features/audio/controls/seekKeeper';
import { useAudioPlaybackActions } from '@/features/audio/playback/AudioPlaybackProvider';
import { pausePodcastIfInitialized } from '@/features/audio/playback/podcastPlayerLink';
import type { RecordedAudio } from '@/features/audio/recording/recordingStore';
import { createAudioPlaybackSession, type AudioPlaybackSession } from '@/features/audio/session/audioPlaybackSession';
import type { AudioPlayer, AudioPlayerStatus } from '@/platform/media/audioPlayer.types';
import { createBackgroundPlayer } from '@/platform/media/backgroundPlayer';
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

const logPlayFailure = (error: unknown) => console.error('Failed to play recording:', error);

type Engine = { player: AudioPlayer; session: AudioPlaybackSession };

/** Opens the file and hands its player over. Answers the way to end it, which may come before it has opened. */
function openPlayer(uri: string, onStatus: (status: AudioPlayerStatus) => void, onOpened: (engine: Engine) => void) {
  let isWanted = true;
  let end: (() => void) | undefined;

  openForPlaying(uri)
    .then((file) => {
      if (!isWanted) return file.release();
      const nowPlaying = { title: translate('Your recording'), skipSeconds: SKIP_MS / 1000 };
      const player = createBackgroundPlayer(file.uri, nowPlaying, { reportInterval: REPORT_MS });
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
    .catch(logPlayFailure);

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
  const playsOnceOpen = useRef(false);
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
    const goal = clamp(target, 0, length);
    void keeper.commit(goal, 'scrubber', async () => {
      await engine.current?.player.seekTo(goal / 1000);
      return true;
    });
    // However long the player takes to load, it will start there.
    if (!hasLoaded.current) keeper.follow({ currentTime: goal, isPlaying: false });
  }

  const follow = useEffectEvent(({ isLoaded, playing, didJustFinish, currentTime, duration }: AudioPlayerStatus) => {
    setIsPlaying(playing && !didJustFinish);
    if (!isLoaded) return;
    const isFirstReport = !hasLoaded.current;
    hasLoaded.current = true;
    if (isFirstReport && position.get() > 0) seek(position.get());
    if (didJustFinish) return seek(0);
    // The length is in whole seconds, so the file may end before it.
    const isAtEnd = duration > 0 && currentTime >= duration - END_MARGIN_MS / 1000;
    keeper.follow({ currentTime: isAtEnd ? length : currentTime * 1000, isPlaying: playing });
  });

  useEffect(() => {
    const close = openPlayer(
      uri,
      (status) => follow(status),
      (opened) => {
        engine.current = opened;
        if (playsOnceOpen.current) opened.session.play().catch(logPlayFailure);
        playsOnceOpen.current = false;
      },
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
    if (engine.current) await engine.current.session.play();
    else playsOnceOpen.current = true;
  }

  function togglePlaying() {
    if (isPlaying) engine.current?.session.pause();
    else play().catch(logPlayFailure);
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
