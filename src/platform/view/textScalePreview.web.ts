/** Enlarges every text but not its surroundings, as a phone's font-size setting does. Returns the way back. */
export const previewTextScale: ((scale: number) => () => void) | null = (scale) => {
  const sheet = document.createElement('style');
  sheet.textContent = `[dir="auto"]:not([dir="auto"] *) { zoom: ${scale}; }`;
  document.head.append(sheet);
  return () => sheet.remove();
};
