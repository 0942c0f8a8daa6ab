// Tells that somebody speaks, by loudness alone. Time is counted in samples, so a slow network changes nothing.
const QUIETEST_VOICE = 500;
const ABOVE_NOISE = 3;
const NOISE_MEMORY_SECONDS = 5;
/** A click or a knock is shorter. */
const SHORTEST_SPEECH_SECONDS = 0.15;
const PAUSE_SECONDS = 0.8;

export type Heard = { type: 'began' } | { type: 'ended'; seconds: number };

function loudnessOf(block: Buffer, sampleCount: number) {
  let energy = 0;
  for (let index = 0; index < sampleCount; index++) energy += block.readInt16LE(index * 2) ** 2;
  return Math.sqrt(energy / sampleCount);
}

/** Answers a function that takes each block of 16-bit samples, and says what has changed with it. */
export function createHearing(sampleRate: number) {
  let now = 0;
  let isSpeaking = false;
  let loud: { from: number; to: number } | undefined;
  /** The room's noise is the quietest of the last blocks. Each entry here is louder and later than the one before. */
  let quietest: { loudness: number; at: number }[] = [];

  function isVoice(loudness: number) {
    const remembered = quietest.filter(({ at }) => now - at < NOISE_MEMORY_SECONDS * sampleRate);
    quietest = [...remembered.filter((earlier) => earlier.loudness < loudness), { loudness, at: now }];
    return loudness > Math.max(QUIETEST_VOICE, (quietest[0]?.loudness ?? 0) * ABOVE_NOISE);
  }

  return (block: Buffer): Heard | undefined => {
    const sampleCount = Math.floor(block.length / 2);
    if (sampleCount === 0) return undefined;
    const blockStart = now;
    now += sampleCount;

    if (isVoice(loudnessOf(block, sampleCount))) {
      loud = { from: loud?.from ?? blockStart, to: now };
      if (isSpeaking || loud.to - loud.from < SHORTEST_SPEECH_SECONDS * sampleRate) return undefined;
      isSpeaking = true;
      return { type: 'began' };
    }

    if (!loud || (isSpeaking && now - loud.to < PAUSE_SECONDS * sampleRate)) return undefined;
    const heard = isSpeaking ? ({ type: 'ended', seconds: (loud.to - loud.from) / sampleRate } as const) : undefined;
    isSpeaking = false;
    loud = undefined;
    return heard;
  };
}
