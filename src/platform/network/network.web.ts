/** True only when the browser says so. Never rejects. */
export function isDeviceOffline(): Promise<boolean> {
  return Promise.resolve(navigator.onLine === false);
}
