import { once } from 'node:events';
import { Worker } from 'node:worker_threads';
import type { Spoken, Utterance } from './speechThread.ts';
import type { Speaker } from './voices.ts';

const LONGEST_WORK_MS = 60_000;
const REST_AFTER_MS = 120_000;

let thread: Worker | undefined;
let resting: NodeJS.Timeout | undefined;
let queue: Promise<unknown> = Promise.resolve();

function dismissThread() {
  void thread?.terminate();
  thread = undefined;
}

async function inThread(utterance: Utterance) {
  clearTimeout(resting);
  thread ??= new Worker(new URL('speechThread.ts', import.meta.url), { execArgv: ['--no-warnings'] });
  thread.ref();
  thread.postMessage(utterance);
  try {
    const [spoken] = (await once(thread, 'message', { signal: AbortSignal.timeout(LONGEST_WORK_MS) })) as [Spoken];
    thread.unref();
    resting = setTimeout(dismissThread, REST_AFTER_MS).unref();
    return spoken;
  } catch (error) {
    dismissThread();
    throw error;
  }
}

/**
 * Speaks a few sentences of English at `SAMPLE_RATE`, on a thread that stays warm between calls.
 * Calls take turns, and one whose signal is aborted before its turn costs nothing.
 */
export async function speak(text: string, speaker: Speaker, signal?: AbortSignal): Promise<Int16Array> {
  const turn = queue.then(() => {
    signal?.throwIfAborted();
    return inThread({ text, speaker });
  });
  queue = turn.catch(() => undefined);
  const spoken = await turn;
  signal?.throwIfAborted();
  if ('reason' in spoken) throw new Error(spoken.reason);
  return spoken.samples;
}
