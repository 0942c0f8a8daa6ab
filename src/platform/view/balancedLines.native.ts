/** For a short text that may wrap: its lines come out about equally long, with no word left alone on the last. */
export const BALANCED_LINES_PROPS: object = { textBreakStrategy: 'balanced' };
