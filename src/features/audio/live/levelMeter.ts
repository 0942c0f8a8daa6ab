const BIN_COUNT = 15;
const KEPT_SHARE = 0.55;

/** All from 0 to 1. The bins are equal stretches of a block in time order, smoothed from block to block. */
export type LiveLevels = { audioLevel: number; frequencyBins: number[] };

export const SILENCE: LiveLevels = { audioLevel: 0, frequencyBins: Array<number>(BIN_COUNT).fill(0) };

function meanOf(samples: Float32Array, measure: (sample: number) => number) {
  return samples.reduce((sum, sample) => sum + measure(sample), 0) / (samples.length || 1);
}

export function measureBlock(before: LiveLevels, block: Float32Array): LiveLevels {
  const width = Math.floor(block.length / BIN_COUNT);
  return {
    audioLevel: Math.min(1, 4 * Math.sqrt(meanOf(block, (sample) => sample ** 2))),
    frequencyBins: before.frequencyBins.map((level, bin) => {
      const target = Math.min(1, 6 * meanOf(block.subarray(bin * width, (bin + 1) * width), Math.abs));
      return level * KEPT_SHARE + target * (1 - KEPT_SHARE);
    }),
  };
}
