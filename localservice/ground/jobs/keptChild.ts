import type { Assignment, Outcome } from './child.ts';
import { reasonOf } from './failureLog.ts';
import { assign, errorFor, startChild, type Bounds, type Child, type Tasks } from './inChild.ts';

const REST_MS = 30_000;
const AT_HAND_MS = 120_000;

/** Ends the child that waits for more to do. Only one does, since each takes some hundred megabytes. */
let endResting: (() => void) | undefined;

/** Does the tasks on one subject one after the other, in one process as long as that lasts. */
function openKeptChild(forget: () => void, isAtHand: boolean) {
  let child: Child | undefined;
  let last: Promise<unknown> = Promise.resolve();
  let callers = 0;
  let timer: NodeJS.Timeout | undefined;

  function wake() {
    clearTimeout(timer);
    if (endResting === end) endResting = undefined;
  }

  function end() {
    wake();
    child?.end();
    forget();
  }

  function rest() {
    if (!isAtHand) {
      endResting?.();
      endResting = end;
    }
    timer = setTimeout(end, isAtHand ? AT_HAND_MS : REST_MS).unref();
  }

  async function work(assignment: Assignment, seconds: number): Promise<Outcome> {
    const isUsed = child !== undefined;
    child ??= startChild();
    const outcome = await child
      .ask(assignment, seconds)
      .catch((error: unknown): Outcome => ({ reason: reasonOf(error), isLost: true }));
    if (!('reason' in outcome && outcome.isLost)) return outcome;
    child.end();
    child = undefined;
    // What the process has done before must not count against this task.
    return isUsed && callers > 0 ? work(assignment, seconds) : outcome;
  }

  return async (assignment: Assignment, { seconds, signal }: Bounds): Promise<Outcome> => {
    wake();
    callers++;
    const stopped = Promise.withResolvers<never>();
    const stop = () => stopped.reject(signal?.reason as Error);
    signal?.addEventListener('abort', stop);
    const done = last.then(() => (signal?.aborted ? stopped.promise : work(assignment, seconds)));
    last = done.catch(() => {});
    try {
      return await Promise.race([done, stopped.promise]);
    } finally {
      signal?.removeEventListener('abort', stop);
      callers--;
      // A task that is no longer wanted goes on for the sake of those behind it: they need what it has found out.
      if (callers === 0 && signal?.aborted && !isAtHand) end();
      else if (callers === 0) rest();
    }
  };
}

/**
 * Calls a module's functions as `inChild` does, but all calls about one subject go to one process, where the module can
 * remember what it has found out. That process waits a while for more of them. One that `isAtHand` waits longer, beside
 * any other, and also after a call that was stopped: somebody is talking with what it has loaded.
 */
export function inKeptChild<Module extends Tasks<Module>>(module: URL, { isAtHand = false } = {}) {
  const children = new Map<string, ReturnType<typeof openKeptChild>>();
  return async <Name extends keyof Module & string>(
    subject: string,
    name: Name,
    args: Parameters<Module[Name]>,
    bounds: Bounds,
  ) => {
    bounds.signal?.throwIfAborted();
    const call = children.get(subject) ?? openKeptChild(() => children.delete(subject), isAtHand);
    children.set(subject, call);
    const outcome = await call(assign(module, name, args, bounds), bounds);
    if ('reason' in outcome) throw errorFor(outcome);
    return ('result' in outcome ? outcome.result : undefined) as Awaited<ReturnType<Module[Name]>>;
  };
}
