import type { Piece } from '../../lines.ts';

/** Four small letters in a row, which may be the end of a word: "r e m a r k". */
const SPACED_WORD = /(?<!\p{L})\p{L}(?: \p{Ll}){3,}(?!\p{L})/u;
const SPACED = /(?<!\p{L})\p{L}(?: \p{L})+(?!\p{L})/gu;
/** Between the letters of a formula stand its signs: "A + B". */
const SINGLE_SIGNS = /^(?=.*[\p{L}\p{N}] [\p{L}\p{N}])\S(?: \S)+$/u;

const withoutBlanks = (text: string) => text.replaceAll(' ', '');

/** The names of points and choices stand in their order: "a b c d". */
function hasSpacedWord({ text }: Piece) {
  const letters = [...withoutBlanks(SPACED_WORD.exec(text)?.[0] ?? '')].map((letter) => letter.charCodeAt(0));
  return letters.some((letter, index) => index > 0 && letter !== letters[index - 1]! + 1);
}

/** To fill a line, or to keep code in columns, letters may stand so far apart that each counts as a word. */
export function withoutLetterGaps(pieces: Piece[]) {
  const rows = new Set(pieces.filter(hasSpacedWord).map(({ y }) => Math.round(y)));
  if (rows.size === 0) return pieces;
  return pieces.map((piece) => {
    if (!rows.has(Math.round(piece.y))) return piece;
    const { text } = piece;
    return { ...piece, text: SINGLE_SIGNS.test(text) ? withoutBlanks(text) : text.replace(SPACED, withoutBlanks) };
  });
}
