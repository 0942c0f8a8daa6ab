import { fork } from 'node:child_process';
import { join } from 'node:path';
import { MIB } from '../../../src/contract/rules/uploadLimits.ts';
import type { Assignment, Failed, Outcome } from './child.ts';
import { FinalFailure, TooMuch } from './finalFailure.ts';

/** Of a task that works piece by piece, each has that many seconds. */
export type Bounds = { seconds: number; megabytes: number; signal?: AbortSignal };

type Task = (...args: never[]) => unknown;
export type Tasks<Module> = Record<keyof Module, Task>;
type PieceOf<Result> = Result extends AsyncIterable<infer Piece> ? Piece : never;

export const assign = (module: URL, name: string, args: unknown[], { megabytes }: Bounds): Assignment => ({
  ...{ module: module.href, name, args, maxBytes: megabytes * MIB },
});

export function errorFor({ reason, isFinal, isTooMuch }: Failed) {
  if (isTooMuch) return new TooMuch(reason);
  return new (isFinal ? FinalFailure : Error)(reason);
}

/**
 * Calls a module's functions, each call in a process of its own that ends with it. Name the module's type with
 * `import type`, so that the service never loads it. A call rejects with a reason in plain words.
 */
export function inChild<Module extends Tasks<Module>>(module: URL) {
  return async <Name extends keyof Module & string>(name: Name, args: Parameters<Module[Name]>, bounds: Bounds) => {
    const { value } = await run(assign(module, name, args, bounds), bounds).next();
    return value as Awaited<ReturnType<Module[Name]>>;
  };
}

/** The same for functions that yield. They work on the next piece once the last has been taken care of. */
export function piecesFromChild<Module extends Tasks<Module>>(module: URL) {
  return <Name extends keyof Module & string>(name: Name, args: Parameters<Module[Name]>, bounds: Bounds) =>
    run(assign(module, name, args, bounds), bounds) as AsyncGenerator<PieceOf<ReturnType<Module[Name]>>, void>;
}

/** A language's long patterns would else be compiled twice, which takes a German text four seconds instead of one. */
const COMPILES_PATTERNS_ONCE = '--no-regexp-tier-up';

export type Child = ReturnType<typeof startChild>;

export function startChild(signal?: AbortSignal) {
  const child = fork(join(import.meta.dirname, 'child.ts'), {
    execArgv: [COMPILES_PATTERNS_ONCE],
    env: { NODE_ENV: 'production' },
    serialization: 'advanced',
    stdio: ['ignore', 'ignore', 'ignore', 'ipc'],
    signal,
    killSignal: 'SIGKILL',
  });
  // Only the time that it is given keeps this process running for it.
  child.unref();
  child.channel?.unref();
  let next = Promise.withResolvers<Outcome>();
  const giveUp = (reason: string, isTooMuch = false) => next.resolve({ reason, isTooMuch, isLost: true });
  // A child may fail while nobody waits for it. Whoever asks next learns of it.
  const fail = (error: Error) => {
    next.promise.catch(() => {});
    next.reject(error);
  };
  child.on('message', (outcome: Outcome) => next.resolve(outcome)).on('error', fail);
  child.on('close', () => giveUp('The process that worked on it was ended.'));

  return {
    /** One at a time: a first task, and then the wish for its next piece, or another task. */
    async ask(wish: Assignment | 'next', seconds: number) {
      const timer = setTimeout(() => giveUp(`It takes longer than ${seconds} seconds.`, true), seconds * 1000);
      child.send(wish);
      const outcome = await next.promise.finally(() => clearTimeout(timer));
      next = Promise.withResolvers<Outcome>();
      return outcome;
    },
    end: () => void child.kill('SIGKILL'),
  };
}

async function* run(assignment: Assignment, { seconds, signal }: Bounds): AsyncGenerator<unknown, unknown> {
  signal?.throwIfAborted();
  const child = startChild(signal);
  try {
    for (let wish: Assignment | 'next' = assignment; ; wish = 'next') {
      const outcome = await child.ask(wish, seconds);
      if ('reason' in outcome) throw errorFor(outcome);
      if ('result' in outcome) return outcome.result;
      yield outcome.piece;
    }
  } finally {
    child.end();
  }
}
