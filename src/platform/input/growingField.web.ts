/** The style of a field of several lines that is as high as its text. */
export const GROWS_WITH_TEXT: object = { fieldSizing: 'content' };
