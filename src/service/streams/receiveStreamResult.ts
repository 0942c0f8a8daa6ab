type Close = () => void;

type StartStream<Result> = (
  resolve: (result: Result) => void,
  reject: (error: unknown) => void,
) => Close | Promise<Close>;

/** Turns a stream of callbacks into one result, null when the signal aborts. The stream is closed however it ends. */
export function receiveStreamResult<Result>(start: StartStream<Result>, signal: AbortSignal): Promise<Result | null> {
  if (signal.aborted) return Promise.resolve(null);

  return new Promise((resolve, reject) => {
    let isSettled = false;
    let close: Close | undefined;

    function settle<Outcome>(finish: (outcome: Outcome) => void, outcome: Outcome) {
      if (isSettled) return;
      isSettled = true;
      signal.removeEventListener('abort', onAbort);
      close?.();
      finish(outcome);
    }

    const succeed = (result: Result | null) => settle(resolve, result);
    const fail = (error: unknown) => settle(reject, error);
    const onAbort = () => succeed(null);

    async function begin() {
      if (isSettled) return;
      close = await start(succeed, fail);
      if (isSettled) close();
    }

    signal.addEventListener('abort', onAbort, { once: true });
    Promise.resolve().then(begin).catch(fail);
  });
}
