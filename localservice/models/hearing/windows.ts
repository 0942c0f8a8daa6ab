import { SPEECH_RATE } from './pieces.ts';
import { hasVoice } from './voice.ts';

/** Times are in seconds of the sound. */
export type HeardWords = { text: string; start: number; end: number };

/** What an engine makes of a window. One that `isCutOff` found no end: it took its last words for more than it can write. */
export type Hearing = { words: HeardWords[]; isCutOff: boolean };

/** The engine drops whatever lies beyond 29.5 seconds. */
const LONGEST = 29 * SPEECH_RATE;
/** What finds no end in less is noise, in which the engine hears the same again and again. */
const SHORTEST_CUT = 6 * SPEECH_RATE;
/** In a second that is left over somebody may still begin a word. */
const LAST_WORD = SPEECH_RATE;
const SHORTEST_WORD_SECONDS = 0.2;

/**
 * What is said in some sound, window by window. The engine often stops before a window's end: the next one begins there. Where
 * nobody speaks it isn't asked, since it hears words in any noise.
 */
export function hearWindows(sound: Float32Array, hear: (window: Float32Array) => Hearing): HeardWords[] {
  const heard: HeardWords[] = [];
  let longest = LONGEST;
  for (let start = 0; start < sound.length;) {
    const window = sound.subarray(start, start + longest);
    const hearing = hasVoice(window, SHORTEST_WORD_SECONDS) ? hear(window) : undefined;
    const words = hearing?.words ?? [];
    if (hearing?.isCutOff) words.pop();
    for (const { text, ...times } of words) {
      const [from, to] = [times.start, times.end].map((time) => start / SPEECH_RATE + time) as [number, number];
      heard.push({ text, start: from, end: to });
    }

    const end = Math.round((words.at(-1)?.end ?? 0) * SPEECH_RATE);
    if (hearing?.isCutOff && end === 0 && window.length > SHORTEST_CUT) {
      longest = Math.ceil(window.length / 2);
      continue;
    }
    const isRestLeft = end >= LAST_WORD && end < window.length - LAST_WORD;
    start += isRestLeft ? end : window.length;
    longest = LONGEST;
  }
  return heard;
}
