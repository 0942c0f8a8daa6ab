/** The page's splash is its element "splash", which shows from the first paint. */
export function holdSplash() {}

export function hideSplash() {
  document.getElementById('splash')?.remove();
}
