/** "unavailable": the browser has no share sheet or refused it, and the caller should copy the text instead. */
export type ShareOutcome = 'shared' | 'dismissed' | 'unavailable';

/** `UTI` is the type as Apple's devices name it. */
export type ShareFileOptions = { mimeType?: string; UTI?: string; dialogTitle?: string };
