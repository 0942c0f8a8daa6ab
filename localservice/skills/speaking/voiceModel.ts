// A process can load the engine once only, and is ended by a file that the engine can't read.
import { availableParallelism } from 'node:os';
import type { OfflineTts } from 'sherpa-onnx-node';
import { splitSentences } from '../../ground/language/sentences.ts';
import { SAMPLE_RATE } from '../../ground/sound/pcm.ts';
import { filesIn } from '../../models/ownModels/modelFiles.ts';
import { VOICES, type Voice } from './voices.ts';

const THREADS = Math.min(4, Math.ceil(availableParallelism() / 2));
/** The more, the cleaner the sound and the longer the work. */
const STEPS = 8;
/** At which the voice sounds natural. */
const USUAL_SPEED = 1.05;
const PAUSE_SECONDS = 0.3;

const engine = () => import('sherpa-onnx-node').then((module) => module.default);

let loaded: { folder: string; tts: OfflineTts } | undefined;

async function modelIn(folder: string) {
  if (loaded?.folder === folder) return loaded.tts;
  const supertonic = filesIn('voice', folder);
  if (!supertonic) throw new Error(`The voice's files are no longer in ${folder}.`);
  const { OfflineTts } = await engine();
  const tts = await OfflineTts.createAsync({ model: { supertonic, numThreads: THREADS, provider: 'cpu' } });
  loaded = { folder, tts };
  return tts;
}

/** Sentence by sentence: the engine would run several together without a pause. */
export async function sayWithModel(text: string, { speaker, language }: Voice, folder: string) {
  const model = await modelIn(folder);
  const { GenerationConfig, LinearResampler } = await engine();
  const { sid, pace } = VOICES[speaker];
  const wish = { sid, speed: USUAL_SPEED * pace, numSteps: STEPS, extra: { lang: language } };

  const sounds: Float32Array[] = [];
  for (const sentence of text.split(/\n+/).flatMap(splitSentences)) {
    if (!/[\p{L}\p{N}]/u.test(sentence)) continue;
    const generationConfig = new GenerationConfig(wish);
    const sound = await model.generateAsync({ text: sentence, generationConfig, enableExternalBuffer: false });
    if (sounds.length > 0) sounds.push(new Float32Array(SAMPLE_RATE * PAUSE_SECONDS));
    sounds.push(new LinearResampler(sound.sampleRate, SAMPLE_RATE).flush(sound.samples));
  }
  const samples = new Int16Array(sounds.reduce((length, sound) => length + sound.length, 0));
  let place = 0;
  for (const sound of sounds) for (const sample of sound) samples[place++] = Math.max(-1, Math.min(1, sample)) * 0x7fff;
  return samples;
}
