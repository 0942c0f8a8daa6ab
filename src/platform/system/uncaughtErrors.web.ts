/** The page lives on after an uncaught exception, so none is fatal. */
export function onUncaughtException(listener: (error: unknown, isFatal?: boolean) => void): void {
  window.addEventListener('error', (event) => listener(event.error ?? event.message, false));
}

export function onUnhandledRejection(listener: (reason: unknown) => void): void {
  window.addEventListener('unhandledrejection', (event) => listener(event.reason));
}
