import { barLook, normalizeMetering } from '@/features/audio/recording/sheet/recorderRules';

test.each([
  [-160, 35, 3, 0.4],
  [-25, 35, 18, 0.7],
  [0, 35, 36, 1],
  [6, 0, 36, 0.76],
])('%i dB as bar %i is %i high at an opacity of %d', (decibels, index, height, opacity) => {
  expect(barLook(normalizeMetering(decibels), index)).toEqual({ height, opacity: expect.closeTo(opacity) as number });
});
