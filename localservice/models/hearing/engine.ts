// Runs in a child process: a damaged model ends the process that loads it, without a word.
import { OfflineRecognizer } from 'sherpa-onnx-node/non-streaming-asr.js';
import { stepBack } from '../../ground/jobs/stepBack.ts';
import { WAV_HEADER_BYTES } from '../../ground/sound/pcm.ts';
import { filesIn } from '../ownModels/modelFiles.ts';
import { SPEECH_RATE } from './pieces.ts';
import { hasVoice } from './voice.ts';
import { hearWindows, type Hearing } from './windows.ts';

/** A model's folder, and whether somebody waits for what it hears. */
export type Ear = { folder: string; isUrgent: boolean };

/** Four halve the time on an idle machine, but wait for each other on a busy one, where one would be quicker. */
const THREADS = 2;
/** By itself the engine stops at six tokens, which cuts German off. A sound of a moment may need some for "[Bell]". */
const TOKENS_PER_SECOND = 12;
const FEWEST_TOKENS = 24;
/** The engine never writes more. */
const MOST_TOKENS = 224;
const MOST_LANGUAGES = 99;

let engine: OfflineRecognizer | undefined;

function load({ folder, isUrgent }: Ear) {
  const files = filesIn('hearing', folder);
  if (!files) throw new Error(`The model's files are no longer in ${folder}.`);
  // Counts for the engine's threads too, since this one starts them.
  if (!isUrgent) stepBack();
  const { encoder, decoder, tokens } = files;
  return new OfflineRecognizer({
    featConfig: { sampleRate: SPEECH_RATE, featureDim: 80 },
    modelConfig: {
      whisper: { encoder, decoder, language: '', task: 'transcribe', enableSegmentTimestamps: 1 },
      tokens,
      numThreads: THREADS,
      provider: 'cpu',
    },
  });
}

const engineFor = (ear: Ear) => (engine ??= load(ear));

export const prepare = (ear: Ear) => void engineFor(ear);

function decode(ear: Ear, samples: Float32Array, options: Record<string, string | number>) {
  const engine = engineFor(ear);
  const stream = engine.createStream();
  for (const [name, value] of Object.entries(options)) stream.setOption(name, String(value));
  stream.acceptWaveform({ samples, sampleRate: SPEECH_RATE });
  engine.decode(stream);
  return engine.getResult(stream);
}

function samplesOf(wav: Uint8Array) {
  const bytes = new DataView(wav.buffer, wav.byteOffset + WAV_HEADER_BYTES, wav.byteLength - WAV_HEADER_BYTES);
  return Float32Array.from({ length: bytes.byteLength >> 1 }, (_, index) => bytes.getInt16(index * 2, true) / 0x8000);
}

/** What is said in a WAV file, in whichever of the languages fits best. */
export function hear(ear: Ear, wav: Uint8Array, languages: string[]) {
  return hearWindows(samplesOf(wav), (window): Hearing => {
    const seconds = window.length / SPEECH_RATE;
    const perSecond = Math.max(TOKENS_PER_SECOND, Math.ceil(FEWEST_TOKENS / seconds));
    const result = decode(ear, window, {
      ...(languages.length > 0 && { language_candidates: languages.join() }),
      max_tokens_per_second: perSecond,
    });
    const { tokens, segment_texts = [], segment_timestamps = [], segment_durations = [] } = result;
    const words = segment_texts.map((text, index) => {
      const start = segment_timestamps[index] ?? 0;
      return { text, start, end: Math.min(seconds, start + (segment_durations[index] || seconds)) };
    });
    // Each segment has a token for either end.
    return { words, isCutOff: tokens.length + 2 * words.length > Math.min(MOST_TOKENS, seconds * perSecond) };
  });
}

/** How likely a WAV file is in each language. Nothing, if nobody speaks in it. */
export function weighLanguages(ear: Ear, wav: Uint8Array) {
  const samples = samplesOf(wav);
  if (!hasVoice(samples, 1)) return [];
  return decode(ear, samples, { top_k_langs: MOST_LANGUAGES, max_tokens_per_second: 0 }).lang_probs;
}
