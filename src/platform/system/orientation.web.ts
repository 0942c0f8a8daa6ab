/** Only a page in full screen may lock the orientation. */
export function lockToPortrait() {}
