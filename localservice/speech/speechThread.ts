import { parentPort } from 'node:worker_threads';
import { reasonOf } from '../jobs/failureLog.ts';
import { synthesise } from './synthesis.ts';
import type { Speaker } from './voices.ts';

export type Utterance = { text: string; speaker: Speaker };
export type Spoken = { samples: Int16Array } | { reason: string };

function answer({ text, speaker }: Utterance): Spoken {
  try {
    return { samples: synthesise(text, speaker) };
  } catch (error) {
    return { reason: reasonOf(error) };
  }
}

parentPort?.on('message', (utterance: Utterance) => parentPort?.postMessage(answer(utterance)));
