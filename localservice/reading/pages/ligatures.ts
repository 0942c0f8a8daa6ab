import { rankOf } from '../../language/commonWords.ts';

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

/** Some programs write PDFs that don't tell which letters are drawn as one. */
export const withLigatures = (text: string) =>
  text.includes('\0') ? text.replace(/\p{L}+\0[\p{L}\0]{0,40}|\0\p{L}[\p{L}\0]{0,40}/gu, wholeWord) : text;
