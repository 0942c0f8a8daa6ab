// Works for as long as it speaks, and an engine in it may end its process. The service calls it in a child process.
import { levelled } from '../../ground/sound/pcm.ts';
import { sayWithFlite } from './flite.ts';
import { pronounced } from './pronunciation.ts';
import { sayWithModel } from './voiceModel.ts';
import type { Voice } from './voices.ts';

/** Without the folder of a voice model, only English can be spoken. Answers samples at `SAMPLE_RATE`. */
export async function synthesise(text: string, voice: Voice, model?: string): Promise<Int16Array> {
  const words = voice.language === 'en' ? pronounced(text) : text;
  if (!model && (voice.language !== 'en' || !/[a-z\d]/i.test(words)))
    throw new Error('Without its voice model, this service can speak English only.');
  const samples = model ? await sayWithModel(words, voice, model) : sayWithFlite(words, voice.speaker);
  if (samples.length === 0) throw new Error('There is nothing in this text that can be said.');
  return levelled(samples);
}
