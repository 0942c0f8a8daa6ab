import { formula, inTex } from '../../formulaText.ts';
import type { Piece } from '../lines.ts';
import { textOf } from '../printedLines.ts';

const SHAFT = /^[−–-]*$/;
const ARROW = /^[−–-]*→$/;
/** What "→" leads to may stand below it in smaller print. */
const SMALL = 0.85;
/** As parts of the size: how high the arrow stands above its letters, and how far they may reach beyond it. */
const HEIGHT = { from: 0.25, to: 1 };
const OVERHANG = 0.35;
const MOST_PIECES = 12;

/** The small arrow has the place of "~" in a font, and comes right before the letter that stands below it. */
function withSmallVectors(pieces: Piece[]) {
  return pieces.flatMap((piece, index) => {
    const [before, next] = [pieces[index - 1], pieces[index + 1]];
    const isArrowOf = (arrow: Piece | undefined, letter: Piece | undefined) =>
      arrow?.maths === 'letters' &&
      arrow.text.trimEnd().endsWith('~') &&
      letter !== undefined &&
      /^\p{L}/u.test(letter.text) &&
      letter.left < arrow.right &&
      letter.right > arrow.left;
    const text = isArrowOf(piece, next) ? piece.text.trimEnd().slice(0, -1) : piece.text;
    if (!text) return [];
    if (!isArrowOf(before, piece)) return { ...piece, text };
    const [letter = '', ...rest] = text;
    return { ...piece, text: formula(`\\vec{${letter}}`) + rest.join('') };
  });
}

/** LaTeX prints the arrow of a vector above its letters, in parts and before them. */
export function withVectors(printed: Piece[]): Piece[] {
  let pieces = withSmallVectors(printed);
  for (const tip of pieces) {
    if (!ARROW.test(tip.text.trim())) continue;
    const index = pieces.indexOf(tip);
    const arrow = [tip];
    for (const part of pieces.slice(Math.max(0, index - MOST_PIECES), index).toReversed()) {
      const touches = part.y === tip.y && part.right > arrow.at(-1)!.left - tip.size * OVERHANG;
      if (!touches || !SHAFT.test(part.text.trim())) break;
      arrow.push(part);
    }
    const [left, right] = [Math.min(...arrow.map((part) => part.left)), tip.right];
    const below = pieces.slice(index + 1, index + MOST_PIECES).filter((piece) => {
      const height = (piece.y - tip.y) / piece.size;
      const centre = (piece.left + piece.right) / 2;
      const isLetter = /[\p{L}\p{N}]/u.test(piece.text) && piece.size >= tip.size * SMALL;
      return isLetter && height > HEIGHT.from && height < HEIGHT.to && centre > left && centre < right;
    });
    const [first] = below;
    const isOwn = ({ left: start, right: end, size }: Piece) =>
      start > left - size * OVERHANG && end < right + size * OVERHANG;
    if (!first || !below.every(isOwn)) continue;
    const letters = inTex(textOf(below));
    const vector: Piece = {
      ...first,
      text: formula(`\\${letters.length > 1 ? 'overrightarrow' : 'vec'}{${letters}}`),
      right: Math.max(...below.map((piece) => piece.right)),
      maths: undefined,
    };
    pieces = pieces.flatMap((piece) =>
      piece === first ? vector : below.includes(piece) || arrow.includes(piece) ? [] : piece,
    );
  }
  return pieces;
}
