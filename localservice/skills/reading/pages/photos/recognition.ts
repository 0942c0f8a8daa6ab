// Reads a page that comes as a picture: a photo, a scan, or what was drawn on a tablet.
import { isUnspaced } from '../../../../ground/language/words.ts';
import { Unreadable } from '../../blocks.ts';
import type { Page } from '../lines.ts';
import { see, type SeenLine } from './eyes/eyes.ts';
import { photographedLines, wordsIn } from './eyes/measuring.ts';
import { withoutNextPage } from './eyes/nextPage.ts';
import type { Letter } from './eyes/spelling.ts';
import type { Photo } from './eyes/strips.ts';
import { openPicture } from './openPicture.ts';
import { isVietnamese } from './otherScripts/printedLanguages.ts';
import { pageOf, type PhotographedLine } from './photographedPage.ts';

/** The longer side, in pixels. More is never looked at. */
const SIDE = 2800;

/** Of a word that is read well, each letter is that sure. */
const SURE = 0.8;
/** Of all words. Neat handwriting reaches four in five, and what can't be studied from stays below two in three. */
const SHARE_READ = 0.72;
/** On average. Below that, a line is scribbled beside the print, or part of a drawing. */
const LEGIBLE = 0.85;
/** Of all letters. Below that, the page isn't one of print with notes, but one of notes. */
const SHARE_LEGIBLE = 0.35;
/** For each strip's height of its length. Fewer are left where the network doesn't know the script. */
const FEWEST_LETTERS = 0.6;
/** On average. Where it mistakes a script for another it is less sure than of the worst hand. */
const GUESSED = 0.75;

export class BadlyWritten extends Unreadable {
  constructor() {
    super(
      "Its writing can't be read well enough to study from. Take the photo from closer by and in more light, or use a language model that sees pictures.",
    );
  }
}

export async function photoFrom(picture: Uint8Array): Promise<Photo> {
  const { data, info } = await (
    await openPicture(picture)
  )
    .resize(SIDE, SIDE, { fit: 'inside', withoutEnlargement: true })
    .toColourspace('srgb')
    .removeAlpha()
    .raw()
    .toBuffer({ resolveWithObject: true });
  return { pixels: data, width: info.width, height: info.height };
}

/** `size` is the one that the body text is to have, so that it fits other pages. Without any print the page is empty. */
export const recognise = async (photo: Photo, size = 10): Promise<Page> => pageOf(await linesOn(photo), size);

/** What is certain of the text in a figure. */
export async function linesInFigure(photo: Photo): Promise<PhotographedLine[]> {
  const seen = (await see(photo, { isFigure: true })).lines.filter(isLegible);
  return isInKnownScript(seen) && isReadWell(seen) ? photographedLines(seen) : [];
}

async function linesOn(photo: Photo): Promise<PhotographedLine[]> {
  const sight = await see(photo);
  const seen = withoutNextPage(sight.lines, sight.photo.width);
  if (seen.length === 0) return [];
  const legible = seen.filter(isLegible);
  const isRead = isInKnownScript(seen) && lettersIn(legible) >= lettersIn(seen) * SHARE_LEGIBLE && isReadWell(legible);
  const script = isRead ? (isVietnamese(textOf(legible)) ? 'Vietnamese' : undefined) : otherScriptOf(seen);
  if (script) {
    const { readOtherScript } = await import('./otherScripts/otherScripts.ts');
    const other = await readOtherScript(photo, script);
    if (other) return other;
  }
  if (!isRead) throw new BadlyWritten();
  return photographedLines(legible);
}

const textOf = (seen: SeenLine[]) => seen.map(({ letters }) => letters.map(({ sign }) => sign).join('')).join('\n');

const lettersIn = (seen: SeenLine[]) => seen.reduce((sum, { letters }) => sum + letters.length, 0);

const surenessOf = (letters: Letter[]) => letters.reduce((sum, { sureness }) => sum + sureness, 0) / letters.length;

const isLegible = ({ letters }: SeenLine) => surenessOf(letters) >= LEGIBLE;

/** Nothing, where it is only a bad hand. */
function otherScriptOf(seen: SeenLine[]) {
  if (!isInKnownScript(seen)) return 'unknown';
  return surenessOf(seen.flatMap(({ letters }) => letters)) < GUESSED ? 'unlike Korean' : undefined;
}

const KNOWN_LETTER = /[\p{sc=Latin}\p{sc=Han}\p{sc=Hiragana}\p{sc=Katakana}\d]/u;

function isInKnownScript(seen: SeenLine[]) {
  const length = seen.reduce((sum, { strip }) => sum + strip.width / strip.height, 0);
  const letters = seen.flatMap((line) => line.letters).filter(({ sign }) => KNOWN_LETTER.test(sign));
  return letters.length > length * FEWEST_LETTERS;
}

/** Shorter words can be anything, but a character is a word of its own. */
const FEWEST_IN_WORD = 3;
/** So many lines with hardly a word are no writing, or none that can be read. */
const FEWEST_SCRAPS = 4;
const FEWEST_WORDS = 2;

function isReadWell(seen: SeenLine[]) {
  const words = seen
    .flatMap(({ letters }) => wordsIn(letters))
    .flatMap((word) => {
      const own = word.filter(({ sign }) => /\p{L}/u.test(sign));
      if (own.some(({ sign }) => isUnspaced(sign))) return own.map((letter) => [letter]);
      return own.length < FEWEST_IN_WORD ? [] : [own];
    });
  const sure = words.filter((word) => word.every(({ sureness }) => sureness >= SURE));
  // A page may have nothing but its number.
  if (words.length < FEWEST_WORDS && seen.length >= FEWEST_SCRAPS) return false;
  return sure.length >= words.length * SHARE_READ;
}
