import { resample } from '@/platform/media/pcm/resample';

const tone = (length: number, cycles: number) =>
  Float32Array.from({ length }, (_, index) => Math.sin((2 * Math.PI * cycles * (index + 0.5)) / length));

test.each([2400, 2205, 800])('a block of %i samples keeps its tone in 800', (length) => {
  const expected = tone(800, 20);
  const errors = resample(tone(length, 20), 800).map((sample, index) => Math.abs(sample - (expected[index] ?? NaN)));
  expect(errors).toHaveLength(800);
  expect(Math.max(...errors)).toBeLessThan(0.01);
});
