import { podcastTrackId } from '@/features/audio/playback/podcastPlayerLink';

/** `duration` is in seconds. */
export type PodcastTrack = {
  id: string;
  url: string;
  title: string;
  artist: string;
  artwork?: string;
  duration: number;
};

/** An address that is about to expire would fail while the file is still loading. */
const EXPIRY_MARGIN_MS = 60_000;
const ID_PREFIX = podcastTrackId('');

export const fileOf = (url: string) => url.replace(/[?#].*/, '');

export const studySetIdOf = (track: PodcastTrack | undefined) =>
  track?.id.startsWith(ID_PREFIX) ? track.id.slice(ID_PREFIX.length) : undefined;

/** Every read of an episode signs its address anew, so only the file that it names is compared. */
export function matchesPodcastTrack(
  track: Pick<PodcastTrack, 'id' | 'url'> | undefined,
  studySetId: string,
  audioUrl: string,
): boolean {
  return track?.id === podcastTrackId(studySetId) && fileOf(track.url) === fileOf(audioUrl);
}

export function isPodcastUrlExpired(url: string): boolean {
  const expires = /[?&]expires=(\d+)/.exec(url)?.[1];
  return expires !== undefined && Date.now() + EXPIRY_MARGIN_MS >= Number(expires);
}
