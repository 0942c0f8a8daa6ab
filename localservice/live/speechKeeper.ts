const BEFORE_SPEECH_SECONDS = 0.5;
/** Of somebody who goes on and on, the end counts. */
const LONGEST_SPEECH_SECONDS = 120;

/** Keeps what is said, from a moment before the first word: that is known to be one only a little later. */
export function createSpeechKeeper(sampleRate: number) {
  let blocks: Buffer[] = [];
  let length = 0;
  let isSpeaking = false;

  return {
    begin: () => void (isSpeaking = true),

    add(block: Buffer) {
      blocks.push(block);
      length += block.length;
      const room = (isSpeaking ? LONGEST_SPEECH_SECONDS : BEFORE_SPEECH_SECONDS) * sampleRate * 2;
      while (length > room) length -= blocks.shift()!.length;
    },

    /** The samples since `begin`, and that moment before. */
    end() {
      const bytes = Uint8Array.from(Buffer.concat(blocks));
      [blocks, length, isSpeaking] = [[], 0, false];
      return new Int16Array(bytes.buffer, 0, Math.floor(bytes.length / 2));
    },
  };
}
