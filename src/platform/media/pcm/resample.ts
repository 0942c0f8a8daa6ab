import type { Samples } from '@/platform/media/pcm/pcmAudio.types';

/** The same stretch of time in `length` samples. Each is the mean of those it covers, which damps what would alias. */
export function resample(samples: Samples, length: number): Samples {
  const step = samples.length / length;
  return Float32Array.from({ length }, (_, index) => {
    const from = index * step;
    const to = from + step;
    let sum = 0;
    for (let at = Math.floor(from); at < to; at++)
      sum += (samples[at] ?? 0) * (Math.min(at + 1, to) - Math.max(at, from));
    return sum / step;
  });
}
