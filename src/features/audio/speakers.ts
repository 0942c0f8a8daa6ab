import jubo from '@assets/speakers/jubo.jpg';
import korvin from '@assets/speakers/korvin.jpg';
import pelska from '@assets/speakers/pelska.jpg';
import quinby from '@assets/speakers/quinby.jpg';
import tovik from '@assets/speakers/tovik.jpg';
import zorra from '@assets/speakers/zorra.jpg';

/** In the order in which they are offered. A key is the service's voice id; a label is a name, never translated. */
export const PODCAST_SPEAKERS = [
  { key: 'zorra', label: 'Zorra', image: zorra },
  { key: 'korvin', label: 'Korvin', image: korvin },
  { key: 'jubo', label: 'Jubo', image: jubo },
  { key: 'pelska', label: 'Pelska', image: pelska },
  { key: 'tovik', label: 'Tovik', image: tovik },
  { key: 'quinby', label: 'Quinby', image: quinby },
] as const;

const findSpeaker = (key: string) => PODCAST_SPEAKERS.find((speaker) => speaker.key === key.toLowerCase());

export function getSpeakerLabel(key: string): string {
  return findSpeaker(key)?.label ?? key.charAt(0).toUpperCase() + key.slice(1);
}

export function getSpeakerImage(key: string) {
  return findSpeaker(key)?.image;
}
