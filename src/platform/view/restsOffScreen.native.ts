/** A phone lays out and paints only those sections of a list that have changed. */
export function restsOffScreen(_mayRest: boolean, _guessedHeight: number): object {
  return {};
}
