// Latin words and figures on pages in other scripts. The engine for such a script takes "DBMS" for "0805", but the network
// for photos reads them well.
import type Tesseract from 'tesseract.js';
import { readLine } from '../eyes/eyes.ts';
import type { Letter } from '../eyes/spelling.ts';
import type { Photo } from '../eyes/strips.ts';
import { joined, surenessOf, type ReadLine, type ReadWord } from './readWords.ts';
import { withLatinTurned } from './writtenLeftward.ts';

const LATIN = /[\p{sc=Latin}\d]/u;
/** Not the signs of Chinese, which it takes others for. */
const READ_BY_NETWORK = /(?![\u3000-\u303F\uFF00-\uFFEF])[\p{sc=Latin}\d\p{P}\p{S} ]/u;
/** A letter of the page's own script. Parts of Korean ones never stand alone, but Latin ones are taken for them. */
const OWN = /(?![\p{sc=Latin}\u3131-\u318E])[\p{L}\p{M}]/u;

/** Below these the engine may have taken a Latin line or word for one in its own script. */
const DOUBTFUL = { line: 55, word: 90 };
/** From here on the network has read a whole line. */
const LEGIBLE = 85;
const SURE = { letter: 0.8, other: 0.5 };
/** In heights of a word, with the paper above and below it. */
const HIGH = 1.2;

/** Wherever the network is surer of Latin letters or figures than the engine is, its reading counts. */
export async function withLatinWords(line: ReadLine, page: Photo): Promise<ReadLine> {
  if (surenessOf(line) < DOUBTFUL.line) {
    const { text, confidence, isWhole } = await readBox(line.bbox, page);
    if (isWhole && confidence > LEGIBLE)
      return { ...line, words: [{ text, confidence, bbox: line.bbox, isLatin: true }] };
  }
  const words: ReadWord[] = [];
  for (const word of withoutCuts(line.words)) words.push((await readAgain(word, page)) ?? word);
  return { ...line, words: withLatinTurned(words) };
}

/** The engine cuts Latin words where it takes a letter for a part of a Korean one. */
function withoutCuts(words: ReadWord[]) {
  const whole: ReadWord[] = [];
  for (const word of words) {
    const before = whole.at(-1);
    const isCut = before && !before.text.endsWith(' ') && !OWN.test(before.text + word.text);
    if (isCut) whole.splice(-1, 1, joined(before, word));
    else whole.push(word);
  }
  return whole;
}

/** Nothing, where the engine's reading is as good. */
async function readAgain({ text, confidence, bbox }: ReadWord, page: Photo): Promise<ReadWord | undefined> {
  const isOwn = OWN.test(text);
  const isDoubtful = isOwn && confidence < DOUBTFUL.word && text.trim().length > 1;
  if (!isDoubtful && !LATIN.test(text)) return undefined;
  const seen = await readBox(bbox, page);
  const latin = surelyLatin(seen.letters);
  const isBetter = /[\p{sc=Latin}\d\p{S}]/u.test(latin) && !text.includes(latin) && seen.confidence >= confidence;
  if (!isBetter || (isOwn && !(seen.isWhole && latin === seen.text))) return undefined;
  return { text: text.endsWith(' ') ? `${latin} ` : latin, confidence: seen.confidence, bbox, isLatin: true };
}

async function readBox({ x0: left, x1: right, y0: top, y1: bottom }: Tesseract.Bbox, page: Photo) {
  const spot = { left, right, top, bottom, high: (bottom - top) * HIGH, middleAt: () => (top + bottom) / 2 };
  const { letters, strip } = await readLine(page, spot);
  return {
    letters,
    text: textOf(letters),
    confidence: (100 * letters.reduce((sum, { sureness }) => sum + sureness, 0)) / letters.length,
    // Of letters in another script it sees few.
    isWhole: letters.length > strip.width / strip.height && letters.every(({ sign }) => READ_BY_NETWORK.test(sign)),
  };
}

const textOf = (letters: Letter[]) =>
  Array.from(letters, ({ sign }) => sign)
    .join('')
    .trim();

/** The box may reach into the next word, of which nothing is sure. A figure that lacks a digit would be wrong. */
function surelyLatin(letters: Letter[]) {
  let longest: Letter[] = [];
  let current: Letter[] = [];
  for (const letter of letters) {
    const isSure = letter.sureness >= (LATIN.test(letter.sign) ? SURE.letter : SURE.other);
    current = isSure && READ_BY_NETWORK.test(letter.sign) ? [...current, letter] : [];
    if (current.length > longest.length) longest = current;
  }
  return letters.some((letter) => /\d/.test(letter.sign) && !longest.includes(letter)) ? '' : textOf(longest);
}
