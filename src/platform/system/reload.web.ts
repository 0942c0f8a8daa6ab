export function reloadApp(_reason: string): Promise<void> {
  window.location.reload();
  return Promise.resolve();
}
