type ExceptionHandler = (error: unknown, isFatal?: boolean) => void;

type RejectionTracking = { allRejections: boolean; onUnhandled(id: number, reason: unknown): void; onHandled(): void };

const runtime = globalThis as unknown as {
  ErrorUtils?: { getGlobalHandler(): ExceptionHandler | undefined; setGlobalHandler(handler: ExceptionHandler): void };
  HermesInternal?: { enablePromiseRejectionTracker?(options: RejectionTracking): void };
};

/** The handler that was installed before still gets every exception, after the listener. */
export function onUncaughtException(listener: ExceptionHandler): void {
  const previous = runtime.ErrorUtils?.getGlobalHandler();
  runtime.ErrorUtils?.setGlobalHandler((error, isFatal) => {
    listener(error, isFatal);
    try {
      previous?.(error, isFatal);
    } catch {
      // Throwing from the last handler of all would only lose the first error.
    }
  });
}

/** Takes the place of any tracking that was switched on before. */
export function onUnhandledRejection(listener: (reason: unknown) => void): void {
  try {
    runtime.HermesInternal?.enablePromiseRejectionTracker?.({
      allRejections: true,
      onUnhandled: (_id, reason) => listener(reason),
      onHandled: () => {},
    });
  } catch {
    // The app runs without it.
  }
}
