import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import type { StudySet } from '@/contract/models/studySet';
import type { SeekMethod } from '@/features/audio/controls/seekKeeper';
import { useAudioPlaybackActions } from '@/features/audio/playback/AudioPlaybackProvider';
import {
  getAppliedSeek,
  getQueuedSeekPosition,
  seekPodcast,
  togglePodcastPlayback,
  type PodcastCommandContext,
  type QueuedSeek,
} from '@/features/audio/podcast/commands';
import { episodeLengthMs } from '@/features/audio/podcast/episode';
import { trackPodcastEvent, trackPodcastSeek } from '@/features/audio/podcast/player/listenTracking';
import { loadPodcastAudio, type LoadOptions } from '@/features/audio/podcast/player/loadPodcastAudio';
import { resetPodcast, setupTrackPlayer } from '@/features/audio/podcast/player/playerService';
import { registerPodcastSource } from '@/features/audio/podcast/player/podcastSource';
import { matchesPodcastTrack, studySetIdOf } from '@/features/audio/podcast/player/podcastTrack';
import { trackPlayer } from '@/features/audio/podcast/player/trackPlayer';

export type TransportOptions = Omit<LoadOptions, 'playbackSpeed'> & { studySet: StudySet };

const ignoreChanges = () => () => {};

function useIsPlayerReady() {
  const [isReady, setIsReady] = useState(false);
  useEffect(() => void setupTrackPlayer().then(setIsReady), []);
  return isReady;
}

/** What the player bar shows and does. It redraws its caller with every report of progress, while that `isShown`. */
export function usePodcastTransport(options: TransportOptions, isShown: boolean) {
  const { studySetId, podcast, fallbackTitle } = options;
  const { audioUrl } = podcast;
  const playback = useAudioPlaybackActions();
  const isPlayerReady = useIsPlayerReady();
  const player = useSyncExternalStore(isShown ? trackPlayer.subscribe : ignoreChanges, trackPlayer.getSnapshot);
  const [isStartingPlayback, setIsStartingPlayback] = useState(false);
  const [playbackTarget, setPlaybackTarget] = useState<boolean>();
  const [queuedSeek, setQueuedSeek] = useState<QueuedSeek>();
  const [speedBeforeLoad, setSpeedBeforeLoad] = useState(1);
  const commandPendingRef = useRef(false);

  const isTrackLoaded = matchesPodcastTrack(player.track, studySetId, audioUrl);
  const state = isTrackLoaded ? player.state : 'none';
  const isPlaying = playbackTarget ?? state === 'playing';
  const isPlayerBusy = !isPlayerReady || (isStartingPlayback && !isTrackLoaded);
  const playbackSpeed = isTrackLoaded ? player.rate : speedBeforeLoad;
  const playerTime = isTrackLoaded ? player.position * 1000 : 0;
  const currentTime = getQueuedSeekPosition(queuedSeek, studySetId, audioUrl) ?? playerTime;

  // A hidden tab hears nothing of the player, so it can't wait for the target to be reached.
  const isStuck = state === 'none' || state === 'error' || state === 'ended';
  const isTargetSettled = playbackTarget === (state === 'playing') || isStuck || !isShown;
  if (playbackTarget !== undefined && !isStartingPlayback && isTargetSettled) setPlaybackTarget(undefined);
  if (isTrackLoaded && speedBeforeLoad !== 1) setSpeedBeforeLoad(1);

  // The episode that this one has replaced would play on with no control on screen.
  useEffect(() => {
    const { track } = trackPlayer.getSnapshot();
    if (studySetIdOf(track) === studySetId && !matchesPodcastTrack(track, studySetId, audioUrl)) resetPodcast();
  }, [studySetId, audioUrl]);

  const context: PodcastCommandContext = {
    studySetId,
    audioUrl,
    isPlayerReady,
    commandPendingRef,
    queuedSeek,
    setQueuedSeek,
    loadAudio: () => loadPodcastAudio({ ...options, playbackSpeed }),
  };

  function onPlayPause() {
    void togglePodcastPlayback({
      ...context,
      isPlaying,
      playback,
      setPlaybackTarget,
      setIsStartingPlayback,
      registerPodcastSource: () => registerPodcastSource(playback, options.studySet, fallbackTitle),
    });
  }

  function onSeek(position: number, method: SeekMethod) {
    // With another set's episode in the player, the seek would be put down to that one.
    if (isTrackLoaded) trackPodcastSeek(position / 1000, method);
    return seekPodcast(context, position);
  }

  function onPlaybackSpeedChange(speed: number) {
    try {
      if (isTrackLoaded) trackPlayer.setRate(speed);
      else setSpeedBeforeLoad(speed);
      const change = { speed, previous_speed: playbackSpeed, position_s: currentTime / 1000 };
      trackPodcastEvent('podcast_speed_changed', studySetId, change);
    } catch (error) {
      console.error('ERROR - setting playback speed:', error);
    }
  }

  return {
    isPlayerBusy,
    controls: {
      currentTime,
      duration: isTrackLoaded && player.duration > 0 ? player.duration * 1000 : episodeLengthMs(podcast),
      appliedSeek: getAppliedSeek(queuedSeek, studySetId, audioUrl),
      isPlaying,
      isLoading: isPlayerBusy || (playbackTarget !== false && (state === 'loading' || state === 'buffering')),
      playbackSpeed,
      onPlayPause,
      onSeek,
      onPlaybackSpeedChange,
    },
  };
}
