/** Without case and accents. Lower case first and upper case last also makes "ß" meet "SS", and a final "ς" meet "σ". */
export function foldText(text: string) {
  // Only after a letter: "≠" is an "=" with a mark, too.
  return text
    .normalize('NFKD')
    .toLowerCase()
    .replace(/(?<=\p{L})[\u0300-\u036f]+/gu, '')
    .toUpperCase();
}
