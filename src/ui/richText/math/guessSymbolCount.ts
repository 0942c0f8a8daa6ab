/** Roughly how many characters wide a formula will be, for laying out before it is typeset. */
export function guessSymbolCount(tex: string): number {
  return tex.replace(/\\[a-z]+(?={)|[{}^_]/gi, '').replace(/\\(?:[a-z]+|.)/gi, 'x').length;
}
