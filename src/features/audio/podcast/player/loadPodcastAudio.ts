import { podcastTrackId } from '@/features/audio/playback/podcastPlayerLink';
import { episodeLengthMs, hasAudioUrl, podcastService, type PlayableEpisode } from '@/features/audio/podcast/episode';
import { podcastArtwork, watchForReset } from '@/features/audio/podcast/player/playerService';
import {
  isPodcastUrlExpired,
  matchesPodcastTrack,
  studySetIdOf,
  type PodcastTrack,
} from '@/features/audio/podcast/player/podcastTrack';
import { trackPlayer } from '@/features/audio/podcast/player/trackPlayer';
import { pause } from '@/service/pause';

const ATTEMPTS = 3;
const RETRY_STEP_MS = 1500;

export type LoadOptions = {
  studySetId: string;
  podcast: PlayableEpisode;
  fallbackTitle: string;
  playbackSpeed: number;
  onPodcastRefreshed: (podcast: PlayableEpisode) => void;
  onLoadFailed: () => void;
};

const episodes = new WeakMap<PodcastTrack, PlayableEpisode>();

/** That set's episode, if it is the one in the player. */
export function episodeInPlayer(studySetId: string) {
  const { track } = trackPlayer.getSnapshot();
  return track && studySetIdOf(track) === studySetId ? episodes.get(track) : undefined;
}

function trackOf(podcast: PlayableEpisode, { studySetId, fallbackTitle }: LoadOptions): PodcastTrack {
  const track = {
    id: podcastTrackId(studySetId),
    url: podcast.audioUrl,
    title: podcast.title || fallbackTitle,
    artist: 'Kestova AI',
    artwork: podcastArtwork(),
    duration: episodeLengthMs(podcast) / 1000,
  };
  episodes.set(track, podcast);
  return track;
}

/** A track that is there already keeps its place and speed. */
async function addTrack(track: PodcastTrack, options: LoadOptions, wasReset: () => boolean) {
  const before = trackPlayer.getSnapshot();
  const keeps = matchesPodcastTrack(before.track, options.studySetId, track.url);
  if (!keeps) trackPlayer.reset();
  const start = keeps ? before : { position: 0, rate: options.playbackSpeed };

  for (let attempt = 1; attempt <= ATTEMPTS; attempt++) {
    const described = { trackId: track.id, url: `${track.url.slice(0, 50)}...`, duration: track.duration };
    console.log(`[PodcastScreen] Loading audio ${attempt}/${ATTEMPTS}`, described);
    try {
      if (!(await trackPlayer.load(track, start))) return false;
      console.log('[PodcastScreen] Track added successfully');
      return true;
    } catch (error) {
      console.error(`ERROR - loading audio ${attempt}/${ATTEMPTS}:`, error);
    }
    if (attempt < ATTEMPTS) await pause(attempt * RETRY_STEP_MS);
    if (wasReset() || trackPlayer.getSnapshot().track !== track) return false;
  }
  options.onLoadFailed();
  return false;
}

/** True once the episode is in the player and usable. Rejects when a fresh address is needed and can't be fetched. */
export async function loadPodcastAudio(options: LoadOptions): Promise<boolean> {
  const { studySetId, podcast } = options;
  const { track, state } = trackPlayer.getSnapshot();
  const isSameTrack = !!track && matchesPodcastTrack(track, studySetId, podcast.audioUrl);
  if (isSameTrack && state !== 'error' && !isPodcastUrlExpired(track.url)) return true;

  const wasReset = watchForReset();
  const hasAddressFailed = isSameTrack && state === 'error' && track.url === podcast.audioUrl;
  if (!hasAddressFailed && !isPodcastUrlExpired(podcast.audioUrl)) {
    return await addTrack(trackOf(podcast, options), options, wasReset);
  }
  const fresh = await podcastService.getPodcastByStudySetId(studySetId);
  if (!hasAudioUrl(fresh) || wasReset()) return false;
  options.onPodcastRefreshed(fresh);
  return await addTrack(trackOf(fresh, options), options, wasReset);
}
