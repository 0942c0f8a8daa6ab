import { hasVoice } from '../../models/hearing/voice.ts';
import { createHearing } from './hearing.ts';

const BEFORE_SPEECH_SECONDS = 0.5;
/** Of somebody who goes on and on, the end counts. */
const LONGEST_SPEECH_SECONDS = 120;
const SHORTEST_WORD_SECONDS = 0.1;

type Speech = { type: 'began' } | { type: 'ended'; samples: Int16Array };

function samplesOf(blocks: Buffer[]) {
  const bytes = Uint8Array.from(Buffer.concat(blocks));
  return new Int16Array(bytes.buffer, 0, Math.floor(bytes.length / 2));
}

/**
 * Tells when somebody speaks, and at the end what, from a moment before the first word: that is known to be one only a
 * little later. Whoever types or coughs says nothing.
 */
export function createSpeechKeeper(sampleRate: number) {
  const listen = createHearing(sampleRate);
  let blocks: Buffer[] = [];
  let isLoud = false;
  let isSpeech = false;

  function latest(seconds: number) {
    let missing = seconds * sampleRate * 2;
    const first = blocks.findLastIndex((block) => (missing -= block.length) <= 0);
    return blocks.slice(Math.max(0, first));
  }

  function soundsLikeVoice() {
    const samples = samplesOf(latest(BEFORE_SPEECH_SECONDS));
    return hasVoice(
      Float32Array.from(samples, (sample) => sample / 0x8000),
      SHORTEST_WORD_SECONDS,
    );
  }

  return (block: Buffer): Speech | undefined => {
    blocks.push(block);
    const heard = listen(block);
    if (heard?.type === 'ended') {
      const speech = isSpeech ? ({ type: 'ended', samples: samplesOf(blocks) } as const) : undefined;
      [blocks, isLoud, isSpeech] = [[], false, false];
      return speech;
    }
    isLoud ||= heard?.type === 'began';
    blocks = latest(isLoud ? LONGEST_SPEECH_SECONDS : BEFORE_SPEECH_SECONDS);
    if (!isLoud || isSpeech || !soundsLikeVoice()) return undefined;
    isSpeech = true;
    return { type: 'began' };
  };
}
