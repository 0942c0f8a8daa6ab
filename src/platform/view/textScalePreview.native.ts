/** On a phone the system's font-size setting does this. */
export const previewTextScale: ((scale: number) => () => void) | null = null;
