// A process that does tasks, one after the other. They run in a thread, so that this one is free to watch the process's
// size: a thread's own limits cover its heap, but not its buffers.
import { once } from 'node:events';
import { isMainThread, parentPort, Worker, workerData } from 'node:worker_threads';
import { FinalFailure } from './finalFailure.ts';

export type Assignment = { module: string; name: string; args: unknown[]; maxBytes: number };
/**
 * A task that works piece by piece sends each, and its result when there are no more. After a failure the process takes
 * other tasks, unless it `isLost`.
 */
export type Outcome = { piece: unknown } | { result: unknown } | Failed;
export type Failed = { reason: string; isFinal?: boolean; isTooMuch?: boolean; isLost?: boolean };

const WATCH_EVERY_MS = 25;
const TOO_MUCH_MEMORY: Failed = {
  reason: 'It needs more memory than this service allows.',
  isTooMuch: true,
  isLost: true,
};

const reasonOf = (error: unknown) => (error instanceof Error ? error.message : String(error));

function supervise(assignment: Assignment) {
  const tell = (outcome: Outcome) => process.send?.(outcome);
  setInterval(() => {
    // The service has gone. A plain exit would wait for the thread.
    if (!process.connected) process.kill(process.pid, 'SIGKILL');
    if (process.memoryUsage.rss() > assignment.maxBytes) tell(TOO_MUCH_MEMORY);
  }, WATCH_EVERY_MS);
  const thread = new Worker(import.meta.filename, { workerData: assignment })
    .on('message', tell)
    .on('error', (error: NodeJS.ErrnoException) =>
      tell(error.code === 'ERR_WORKER_OUT_OF_MEMORY' ? TOO_MUCH_MEMORY : { reason: reasonOf(error), isLost: true }),
    );
  process.on('message', (wish) => thread.postMessage(wish));
}

const isPiecewise = (result: unknown): result is AsyncIterable<unknown> =>
  typeof result === 'object' && result !== null && Symbol.asyncIterator in result;

const tell = (outcome: Outcome) => parentPort?.postMessage(outcome);
const nextMessage = async () => ((await once(parentPort!, 'message')) as unknown[])[0];

async function work({ module, name, args }: Assignment) {
  const tasks = (await import(module)) as Record<string, (...args: unknown[]) => unknown>;
  const result = await tasks[name]?.(...args);
  if (!isPiecewise(result)) return tell({ result });
  for await (const piece of result) {
    const taken = nextMessage();
    tell({ piece });
    await taken;
  }
  tell({ result: undefined });
}

async function workOn(first: Assignment) {
  for (let assignment = first; ; assignment = (await nextMessage()) as Assignment)
    await work(assignment).catch((error: unknown) =>
      tell({ reason: reasonOf(error), isFinal: error instanceof FinalFailure }),
    );
}

if (isMainThread) process.once('message', supervise);
else {
  // A library may let a failure go unheard. Of one that isn't quite an error, Node would tell only that.
  process.on('unhandledRejection', (failure) => {
    throw new Error(reasonOf(failure));
  });
  await workOn(workerData as Assignment);
}
