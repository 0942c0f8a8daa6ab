import { fork } from 'node:child_process';
import { once } from 'node:events';
import { join } from 'node:path';
import { stepBack } from '../../../ground/jobs/stepBack.ts';
import { BrokenDown, type Pace } from '../model.ts';
import type { Told, Wanted, Wish } from './protocol.ts';

/** Even a slow machine has worked on something by then. */
const LONGEST_SILENCE_MS = 60_000;

/** What it writes, and now and then nothing, as a sign of life. */
export type Hear = (text: string) => void;
type Request = { hear: Hear; end: (pace?: Pace) => void; fail: (reason: unknown) => void };

/** Loads the model, and works on all requests at once. When the process ends, so do they. */
export function startEngine(weights: string, onEnd: (whyNotLoaded?: string) => void) {
  const child = fork(join(import.meta.dirname, 'engine.ts'), [weights], {
    stdio: ['ignore', 'ignore', 'ignore', 'ipc'],
  });
  // At once, since its threads take over what it has when they begin.
  if (child.pid) stepBack(child.pid);
  // Only who waits for an answer keeps this process running for it.
  child.unref();
  child.channel?.unref();

  const requests = new Map<number, Request>();
  let count = 0;
  let whyNotLoaded: string | undefined = 'Its process ended.';
  const end = () => void child.kill('SIGKILL');
  const hanging = setTimeout(() => requests.size > 0 && end(), LONGEST_SILENCE_MS).unref();

  child.on('message', (told: Told) => {
    hanging.refresh();
    if (told.is === 'loaded') whyNotLoaded = undefined;
    else if (told.is === 'not loaded') whyNotLoaded = told.reason;
    else if (told.is === 'alive') requests.forEach(({ hear }) => hear(''));
    else if (told.is === 'writing') requests.get(told.id)?.hear(told.text);
    else if (told.is === 'done') requests.get(told.id)?.end(told.pace);
    else requests.get(told.id)?.fail(new BrokenDown(`This machine's language model can't answer. ${told.reason}`));
  });
  const hasEnded = once(child, 'close').catch(end);
  void hasEnded.then(() => {
    clearTimeout(hanging);
    onEnd(whyNotLoaded);
    requests.forEach(({ fail }) => fail(new BrokenDown("This machine's language model broke down.")));
  });

  return {
    end,
    isIdle: () => requests.size === 0,
    isLoaded: () => whyNotLoaded === undefined,

    async ask(wanted: Wanted, signal: AbortSignal, hear: Hear) {
      const id = ++count;
      const send = (wish: Wish) => child.send(wish, () => {});
      const { promise, resolve, reject } = Promise.withResolvers<Pace | undefined>();
      const stop = () => {
        send({ id, to: 'stop' });
        reject(signal.reason as Error);
      };
      requests.set(id, { hear, end: resolve, fail: reject });
      signal.addEventListener('abort', stop);
      hanging.refresh();
      send({ id, ...wanted });
      try {
        return await promise;
      } finally {
        signal.removeEventListener('abort', stop);
        requests.delete(id);
      }
    },
  };
}
