import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { translate } from '@/core/localisation/translate';
import { SKIP_MS } from '@/features/audio/controls/playbackRules';
import { useAudioPlaybackActions } from '@/features/audio/playback/AudioPlaybackProvider';
import { pausePodcastIfInitialized } from '@/features/audio/playback/podcastPlayerLink';
import { createAudioPlaybackSession, type AudioPlaybackSession } from '@/features/audio/session/audioPlaybackSession';
import { useOwnAudioSource } from '@/features/studyset/sources/views/useOwnAudioSource';
import type { AudioPlayer, AudioPlayerStatus } from '@/platform/media/audioPlayer.types';
import { createBackgroundPlayer } from '@/platform/media/backgroundPlayer';

/** Closer to the end than this, play starts over. */
const END_MARGIN_MS = 100;
const UNLOADED = { isLoading: true, hasFailed: false, isPlaying: false, position: 0, duration: 0, playbackSpeed: 1 };

export type Recording = { studySetId: string; studySetName: string; audioUrl: string };

const logToggleFailure = (error: unknown) => console.error('ERROR - toggling recording playback:', error);

function removePlayer(player: AudioPlayer) {
  try {
    player.remove();
  } catch (error) {
    console.error('ERROR - releasing recording player:', error);
  }
}

/** Plays a set's recording, as one of the sources of which only one may play. Times are in milliseconds. */
export function useRecordingPlayback({ studySetId, studySetName, audioUrl }: Recording) {
  const { stopAllAudio } = useAudioPlaybackActions();
  const source = useOwnAudioSource(studySetId, 'audio');
  const engine = useRef<{ player: AudioPlayer; session: AudioPlaybackSession }>(null);
  const [state, setState] = useState(UNLOADED);
  const [attempt, setAttempt] = useState(0);
  /** Where a player that takes the place of a failed one goes on. */
  const resumeAt = useRef(0);
  const change = (news: Partial<typeof UNLOADED>) => setState((old) => ({ ...old, ...news }));

  const follow = useEffectEvent(({ isLoaded, playing, didJustFinish, playbackState, ...times }: AudioPlayerStatus) => {
    const duration = times.duration * 1000;
    const news = isLoaded
      ? {
          isPlaying: playing && !didJustFinish,
          position: didJustFinish ? duration : times.currentTime * 1000,
          duration,
        }
      : { isPlaying: false };
    change({ ...news, isLoading: !isLoaded, hasFailed: !isLoaded && playbackState === 'failed' });
    source.report(news);
    if (!isLoaded || !resumeAt.current) return;
    void seek(resumeAt.current);
    resumeAt.current = 0;
  });

  const createPlayer = useEffectEvent((url: string) =>
    createBackgroundPlayer(url, { title: studySetName || translate('Recording'), skipSeconds: SKIP_MS / 1000 }),
  );

  useEffect(() => {
    const player = createPlayer(audioUrl);
    const session = createAudioPlaybackSession(player);
    engine.current = { player, session };
    const stopListening = player.onStatus((status) => {
      session.updateStatus(status);
      follow(status);
    });
    return () => {
      stopListening();
      session.release();
      removePlayer(player);
      engine.current = null;
      setState(UNLOADED);
    };
  }, [audioUrl, attempt]);

  /** Fetches the recording once more. */
  function retry() {
    resumeAt.current = state.position;
    setAttempt(attempt + 1);
  }

  function pause() {
    engine.current?.session.pause();
    change({ isPlaying: false });
    source.report({ isPlaying: false });
  }

  async function resume() {
    if (await engine.current?.session.play()) change({ isPlaying: true });
  }

  async function start() {
    stopAllAudio();
    await pausePodcastIfInitialized();
    if (!engine.current) return;
    const { player, session } = engine.current;
    const [position, duration] = [player.currentTime * 1000, player.duration * 1000];
    const isAtEnd = duration > 0 && position >= duration - END_MARGIN_MS;
    if (!(await session.play(isAtEnd ? 0 : undefined))) return;
    change({ isPlaying: true });
    const onResume = () => void resume().catch(logToggleFailure);
    source.register({ studySetName, position, duration, onStop: pause, onPause: pause, onResume });
  }

  async function togglePlayPause() {
    if (state.isLoading) return;
    try {
      if (state.isPlaying) pause();
      else await start();
    } catch (error) {
      logToggleFailure(error);
    }
  }

  async function seek(position: number) {
    if (!engine.current?.player.isLoaded) return false;
    try {
      await engine.current.player.seekTo(position / 1000);
      change({ position });
      return true;
    } catch (error) {
      console.error('ERROR - seeking recording:', error);
      return false;
    }
  }

  function setPlaybackSpeed(playbackSpeed: number) {
    engine.current?.player.setPlaybackRate(playbackSpeed);
    change({ playbackSpeed });
  }

  return { ...state, togglePlayPause, seek, setPlaybackSpeed, retry };
}
