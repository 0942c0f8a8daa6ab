/*
 * Pins down the number work on samples: the conversion between floats and 16 bits, the byte order,
 * and the levels measured from a block.
 */
import { measureBlock, SILENCE } from '@/features/audio/live/levelMeter';
import { base64ToInt16, floatToInt16 } from '@/features/audio/live/pcm';

test('samples are clamped and cut towards zero', () => {
  // The negative side scales by 32,768 and the positive by 32,767: 0.5 gives 16,383.5, which is
  // cut to 16,383.
  const samples = floatToInt16([-1.5, -1, -0.5, 0, 0.5, 1, 1.5, NaN]);
  expect([...samples]).toEqual([-32_768, -32_768, -16_384, 0, 16_383, 32_767, 32_767, 0]);
});

test('samples arrive low byte first, and half a sample is refused', () => {
  expect([...base64ToInt16(btoa('\x01\x00\xff\xff\x00\x80'))]).toEqual([1, -1, -32_768]);
  expect(() => base64ToInt16(btoa('\x01\x00\xff'))).toThrow();
});

test('the bins follow a block in time order, and fade from block to block', () => {
  // The first two runs of 53 samples fill one bin each. The five loud samples from 795 on must not
  // show in any bin.
  const block = new Float32Array(800).fill(-0.1, 0, 53).fill(1, 53, 106).fill(1, 795);
  const loud = measureBlock(SILENCE, block);
  const after = measureBlock(loud, new Float32Array(800));
  const near = (...levels: number[]) => levels.map((level): unknown => expect.closeTo(level, 4));

  expect(loud.frequencyBins).toEqual(near(0.27, 0.45, ...SILENCE.frequencyBins.slice(2)));
  // Over a silent block a bin keeps 0.55 of its level: 0.27 falls to 0.1485.
  expect(after.frequencyBins.slice(0, 2)).toEqual(near(0.1485, 0.2475));
  expect(measureBlock(SILENCE, new Float32Array(800).fill(0.125)).audioLevel).toBe(0.5);
});
