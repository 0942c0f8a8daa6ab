import { fork } from 'node:child_process';
import { join } from 'node:path';
import { MIB } from '../../src/contract/rules/uploadLimits.ts';
import type { Assignment, Outcome } from './child.ts';

export type Bounds = { seconds: number; megabytes: number; signal?: AbortSignal };

type Task = (...args: never[]) => unknown;

/**
 * Calls a module's functions, each call in a process of its own that ends with it. Name the module's type with
 * `import type`, so that the service never loads it. A call rejects with a reason in plain words.
 */
export function inChild<Tasks extends Record<keyof Tasks, Task>>(module: URL) {
  return <Name extends keyof Tasks & string>(name: Name, args: Parameters<Tasks[Name]>, bounds: Bounds) =>
    run({ module: module.href, name, args, maxBytes: bounds.megabytes * MIB }, bounds) as Promise<
      Awaited<ReturnType<Tasks[Name]>>
    >;
}

async function run(assignment: Assignment, { seconds, signal }: Bounds) {
  signal?.throwIfAborted();
  const child = fork(join(import.meta.dirname, 'child.ts'), {
    execArgv: [],
    env: { NODE_ENV: 'production' },
    serialization: 'advanced',
    stdio: ['ignore', 'ignore', 'ignore', 'ipc'],
    signal,
    killSignal: 'SIGKILL',
  });
  const { promise, resolve, reject } = Promise.withResolvers<Outcome>();
  const timer = setTimeout(() => resolve({ reason: `It takes longer than ${seconds} seconds.` }), seconds * 1000);
  child.on('message', resolve).on('error', reject);
  child.on('close', () => resolve({ reason: 'The process that worked on it was ended.' }));
  child.send(assignment);

  try {
    const outcome = await promise;
    if ('reason' in outcome) throw new Error(outcome.reason);
    return outcome.result;
  } finally {
    clearTimeout(timer);
    child.kill('SIGKILL');
  }
}
