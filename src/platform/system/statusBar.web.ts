/** A page has no status bar. */
export function setStatusBarStyle(_style: 'light-content' | 'dark-content') {}

export const statusBarHeight = (): number => 0;
