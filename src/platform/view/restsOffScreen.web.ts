/**
 * The style of a section of a long list. While it `mayRest` and is out of sight, it is neither laid out nor painted.
 * It then has its last height, or the guess if it has never been drawn.
 */
export function restsOffScreen(mayRest: boolean, guessedHeight: number): object {
  return {
    contentVisibility: mayRest ? 'auto' : 'visible',
    containIntrinsicHeight: `auto ${guessedHeight}px`,
    // Room for focus rings, which would be cut off.
    overflowClipMargin: '16px',
  };
}
