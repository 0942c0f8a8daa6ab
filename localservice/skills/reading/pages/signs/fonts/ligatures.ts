import { rankOf } from '../../../../../ground/language/commonWords.ts';
import type { Piece } from '../../lines.ts';

const LIGATURES = ['fi', 'fl', 'ff', 'ffi', 'ffl'];
const LISTS = ['english', 'german', 'french', 'spanish', 'italian', 'portuguese'];

const rankIn = (word: string) => Math.min(...LISTS.map((commonWords) => rankOf(word, { commonWords }) ?? Infinity));

/** Of "con\0ict", only "conflict" is a word. In one that no list holds, "fl" stands before a vowel. */
function wholeWord(word: string): string {
  const [best = ''] = LIGATURES.toSorted((a, b) => rankIn(word.replace('\0', a)) - rankIn(word.replace('\0', b)));
  const isKnown = rankIn(word.replace('\0', best)) < Infinity;
  const read = word.replace('\0', isKnown ? best : /\0[aeiouyáéíóúäöü]/i.test(word) ? 'fl' : 'fi');
  return read.includes('\0') ? wholeWord(read) : read;
}

/** Others tell only the place that they have in LaTeX's fonts, old or new, as the new ones do with dashes and quotes. */
const PLACES = new Map([
  ...[0x0b, 0x1b].flatMap((start) =>
    ['ff', ...LIGATURES.filter((letters) => letters !== 'ff')].map((letters, at): [string, string] => [
      String.fromCharCode(start + at),
      letters,
    ]),
  ),
  ...Array.from('“”„«»–—', (sign, at): [string, string] => [String.fromCharCode(0x10 + at), sign]),
]);

/** Some programs write PDFs that don't tell which letters are drawn as one. */
export function withLigatures(text: string) {
  if (!/[\0-\x1f↵]/.test(text)) return text;
  const read = text
    .replace(/[\x0b-\x0f](?=\p{L})|(?<=\p{L})[\x0b-\x0f]|[\x10-\x16\x1b-\x1f]/gu, (place) => PLACES.get(place) ?? place)
    .replace(/(?<=\p{L})↵/gu, 'ff');
  return read.includes('\0') ? read.replace(/\p{L}+\0[\p{L}\0]{0,40}|\0\p{L}[\p{L}\0]{0,40}/gu, wholeWord) : read;
}

const isTorn = (start: string, end: string) =>
  (/[\0-\x1f↵]$/.test(start) && /^\p{L}/u.test(end)) || (/\p{L}$/u.test(start) && /^[\0-\x1f↵]/.test(end));

/** They may be pieces of their own: "a", "\0", "ne". Then their width tells "ffi" from "fi". */
export function withWholeWords(pieces: Piece[]) {
  const whole: Piece[] = [];
  for (const piece of pieces) {
    const isWide = piece.text === '\0' && piece.right - piece.left > piece.size * 0.7;
    const text = isWide ? 'f\0' : piece.text;
    const last = whole.at(-1);
    const touches = last && Math.abs(last.y - piece.y) < 1 && Math.abs(piece.left - last.right) < piece.size * 0.15;
    if (touches && !last.maths && !piece.maths && isTorn(last.text, piece.text))
      whole[whole.length - 1] = { ...last, text: last.text + text, right: piece.right };
    else whole.push(piece);
  }
  return whole;
}
