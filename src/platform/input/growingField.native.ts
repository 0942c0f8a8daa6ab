/** On a phone a field of several lines is as high as its text already. */
export const GROWS_WITH_TEXT: object = {};
