import type { PodcastEpisode } from '@/features/audio/podcast/episode';
import { getSpeakerImage } from '@/features/audio/speakers';

export const DEFAULT_AVATARS = [getSpeakerImage('zorra'), getSpeakerImage('tovik')];

type Cast = Pick<PodcastEpisode, 'speakers' | 'avatars'>;

export const placeOf = (speaker: string, { speakers }: Cast) =>
  speakers.findIndex((each) => each.toLowerCase() === speaker.toLowerCase());

function imageAt(address: string) {
  return address.startsWith('http')
    ? { uri: address }
    : getSpeakerImage(/\/speakers\/(\w+)\./.exec(address)?.[1] ?? '');
}

/** The persona's portrait, else the picture that the episode names for that place, else a default one. */
export function speakerAvatar(speaker: string, cast: Cast) {
  const place = placeOf(speaker, cast);
  return getSpeakerImage(speaker) ?? imageAt(cast.avatars?.[place] ?? '') ?? DEFAULT_AVATARS[Math.max(0, place) % 2];
}
