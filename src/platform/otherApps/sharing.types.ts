/** "unavailable": the browser has no share sheet or refused it, and the caller should copy the text instead. */
export type ShareOutcome = 'shared' | 'dismissed' | 'unavailable';

export type ShareFileOptions = { mimeType?: string; dialogTitle?: string };
