// Play, pause and seek of the podcast tab, one at a time.
import type { AudioPlaybackActions } from '@/features/audio/playback/playbackStore';
import { podcastTrackId } from '@/features/audio/playback/podcastPlayerLink';
import { pausePodcast, playPodcast } from '@/features/audio/podcast/player/playerService';
import {
  isPodcastUrlExpired,
  matchesPodcastTrack,
  type PodcastTrack,
} from '@/features/audio/podcast/player/podcastTrack';
import { trackPlayer } from '@/features/audio/podcast/player/trackPlayer';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';

/** So near its end, in seconds, an episode counts as finished. */
const FINISHED_WITHIN = 0.1;

/** A seek that waits for its episode to be in the player. `position` is in milliseconds. */
export type QueuedSeek = { track: Pick<PodcastTrack, 'id' | 'url'>; position: number; applied?: boolean };

export type PodcastCommandContext = {
  studySetId: string;
  audioUrl: string;
  isPlayerReady: boolean;
  commandPendingRef: { current: boolean };
  queuedSeek: QueuedSeek | undefined;
  setQueuedSeek: (seek: QueuedSeek | undefined) => void;
  loadAudio: () => Promise<boolean>;
};

export type ToggleContext = PodcastCommandContext & {
  /** What the tab shows. */
  isPlaying: boolean;
  playback: Pick<AudioPlaybackActions, 'isSourceActive' | 'stopAllAudio' | 'updatePlaybackState'>;
  setPlaybackTarget: (target: boolean | undefined) => void;
  setIsStartingPlayback: (isStarting: boolean) => void;
  registerPodcastSource: () => void;
};

export function getQueuedSeekPosition(seek: QueuedSeek | undefined, studySetId: string, audioUrl: string) {
  return !seek?.applied && matchesPodcastTrack(seek?.track, studySetId, audioUrl) ? seek?.position : undefined;
}

export function getAppliedSeek(seek: QueuedSeek | undefined, studySetId: string, audioUrl: string) {
  return seek?.applied && matchesPodcastTrack(seek.track, studySetId, audioUrl) ? seek : undefined;
}

/** Answers the seek that is held afterwards. */
async function applyQueuedSeek({ queuedSeek: seek, studySetId, audioUrl }: PodcastCommandContext) {
  if (!seek || getQueuedSeekPosition(seek, studySetId, audioUrl) === undefined) return undefined;
  if (!matchesPodcastTrack(trackPlayer.getSnapshot().track, studySetId, seek.track.url)) return undefined;
  await trackPlayer.seekTo(seek.position / 1000);
  return { ...seek, applied: true };
}

async function startPodcastPlayback(context: ToggleContext) {
  const { playback, studySetId, setQueuedSeek } = context;
  if (!playback.isSourceActive(studySetId, 'podcast')) playback.stopAllAudio();
  if (!(await context.loadAudio())) return false;

  const seek = await applyQueuedSeek(context);
  const { position, duration } = trackPlayer.getSnapshot();
  const isFinished = duration > 0 && position >= duration - FINISHED_WITHIN;
  if (isFinished) await trackPlayer.seekTo(0);
  setQueuedSeek(seek && isFinished ? { ...seek, position: 0 } : seek);

  if (!(await playPodcast())) return false;
  context.registerPodcastSource();
  return true;
}

async function pausePodcastPlayback({ playback, studySetId }: ToggleContext) {
  await pausePodcast();
  if (playback.isSourceActive(studySetId, 'podcast')) playback.updatePlaybackState({ isPlaying: false });
  return true;
}

export async function togglePodcastPlayback(context: ToggleContext): Promise<void> {
  const { commandPendingRef, setPlaybackTarget, setIsStartingPlayback } = context;
  if (!context.isPlayerReady || commandPendingRef.current) return;
  const target = !context.isPlaying;
  commandPendingRef.current = true;
  setIsStartingPlayback(true);
  setPlaybackTarget(target);
  void impactAsync(ImpactFeedbackStyle.Light);

  const hasSucceeded = await (target ? startPodcastPlayback : pausePodcastPlayback)(context).catch((error) => {
    console.error('ERROR - toggling playback:', error);
    return false;
  });
  if (!hasSucceeded) setPlaybackTarget(undefined);
  commandPendingRef.current = false;
  setIsStartingPlayback(false);
}

/** True when the seek was done, or is held for the next start. */
export async function seekPodcast(context: PodcastCommandContext, position: number): Promise<boolean> {
  const { studySetId, audioUrl, commandPendingRef, setQueuedSeek } = context;
  if (!context.isPlayerReady || commandPendingRef.current) return false;
  const { track, state } = trackPlayer.getSnapshot();
  if (!track || !matchesPodcastTrack(track, studySetId, audioUrl)) {
    setQueuedSeek({ track: { id: podcastTrackId(studySetId), url: audioUrl }, position });
    return true;
  }

  commandPendingRef.current = true;
  try {
    const needsLoading = state === 'error' || isPodcastUrlExpired(track.url);
    if (needsLoading && !(await context.loadAudio())) return false;
    await trackPlayer.seekTo(position / 1000);
    // Loading it again has stopped the sound.
    if (needsLoading && state === 'playing') await playPodcast();
    setQueuedSeek(undefined);
    return true;
  } catch (error) {
    console.error('ERROR - seeking:', error);
    return false;
  } finally {
    commandPendingRef.current = false;
  }
}
