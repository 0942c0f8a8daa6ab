import jubo from '@assets/speakers/greetings/jubo.wav';
import korvin from '@assets/speakers/greetings/korvin.wav';
import pelska from '@assets/speakers/greetings/pelska.wav';
import quinby from '@assets/speakers/greetings/quinby.wav';
import tovik from '@assets/speakers/greetings/tovik.wav';
import zorra from '@assets/speakers/greetings/zorra.wav';

const CLIPS = new Map(Object.entries({ zorra, korvin, jubo, pelska, tovik, quinby }));

export function getSpeakerGreetingAsset(voice: string | undefined) {
  return voice ? CLIPS.get(voice.toLowerCase()) : undefined;
}
