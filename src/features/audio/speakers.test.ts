import { getSpeakerImage, getSpeakerLabel } from '@/features/audio/speakers';

test.each([
  ['ZORRA', 'Zorra', true],
  ['newVoice', 'NewVoice', false],
  ['', '', false],
])('the voice "%s" is called "%s"', (key, label, hasPortrait) => {
  expect([getSpeakerLabel(key), getSpeakerImage(key) !== undefined]).toEqual([label, hasPortrait]);
});
