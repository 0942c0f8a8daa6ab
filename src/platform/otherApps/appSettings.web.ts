export function openAppSettings(): Promise<void> {
  return Promise.reject(new Error("A page cannot open the browser's settings"));
}
