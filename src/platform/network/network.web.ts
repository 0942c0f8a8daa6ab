/** True only when the browser says so. Never rejects. */
export function isDeviceOffline(): Promise<boolean> {
  return Promise.resolve(navigator.onLine === false);
}

/** Calls back each time a lost connection is there again. */
export function onConnectionReturn(listener: () => void): () => void {
  window.addEventListener('online', listener);
  return () => window.removeEventListener('online', listener);
}
