import { episodeLengthMs, speakerAt, type PodcastEpisode } from '@/features/audio/podcast/episode';
import { speakerAvatar } from '@/features/audio/podcast/tab/speakerAvatar';

jest.mock('@/service/api');
jest.mock('@/features/audio/speakers', () => ({
  getSpeakerImage: (key: string) => ['zorra', 'tovik', 'jubo'].find((persona) => persona === key.toLowerCase()),
}));

test.each([
  [600, 600_000],
  ['600000', 600_000],
  [1000, 1_000_000],
  [1001, 1001],
  ['unknown', 0],
])('a duration of %p is %p ms', (duration, ms) => expect(episodeLengthMs({ duration })).toBe(ms));

test('the speaker of a moment', () => {
  const conversation = [...'abcdefghij'].map((speaker) => ({ speaker }));
  const episode = { conversation, speakers: ['first'] } as PodcastEpisode;

  expect([0, 35, 100].map((time) => speakerAt(episode, time, 100))).toEqual(['a', 'd', 'j']);
  expect([speakerAt(episode, 35, 0), speakerAt({ ...episode, conversation: [] }, 35, 100)]).toEqual(['a', 'first']);
});

test.each([
  ['JUBO', [], 'jubo'],
  ['BEA', ['', 'https://files.example/bea.png'], { uri: 'https://files.example/bea.png' }],
  ['al', ['/assets/speakers/jubo.jpg'], 'jubo'],
  ['bea', ['', '/assets/speakers/nobody.jpg'], 'tovik'],
  ['stranger', ['/assets/speakers/jubo.jpg'], 'zorra'],
])('the avatar of %s with %j', (speaker, avatars, avatar) => {
  expect(speakerAvatar(speaker, { speakers: ['al', 'bea'], avatars })).toEqual(avatar);
});
