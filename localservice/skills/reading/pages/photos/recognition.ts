// Reads a page that comes as a picture: a photo, a scan, or what was drawn on a tablet.
import { Unreadable } from '../../blocks.ts';
import { layOut } from '../layout/layout.ts';
import type { Page } from '../lines.ts';
import { see, type SeenLine } from './eyes/eyes.ts';
import { photographedLines } from './eyes/measuring.ts';
import { withoutNextPage } from './eyes/nextPage.ts';
import type { Photo } from './eyes/strips.ts';
import { openPicture } from './openPicture.ts';
import { isVietnamese } from './otherScripts/printedLanguages.ts';
import { pageOf, type PhotographedLine } from './photographedPage.ts';
import { isLegible, isReadWell, lettersIn, surelySeen, surenessOf } from './sureness.ts';

/** The longer side, in pixels. More is never looked at. */
const SIDE = 2800;

/** Of all letters. Below that, the page isn't one of print with notes, but one of notes. */
const SHARE_LEGIBLE = 0.35;
/** For each strip's height of its length. Fewer are left where the network doesn't know the script. */
const FEWEST_LETTERS = 0.6;
/** On average. Where it mistakes a script for another it is less sure than of the worst hand. */
const GUESSED = 0.75;

/** From fewer words that are surely read, nobody can study. */
const FEWEST_WORDS = 20;
const FEWEST_IN_SENTENCE = 4;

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
export async function recognise(photo: Photo, size = 10): Promise<Page> {
  const { lines, isPrint } = await linesOn(photo);
  const page = pageOf(lines, size);
  if (!isPrint && wordsIn(layOut([page])) < FEWEST_WORDS) throw new BadlyWritten();
  return page;
}

/** In whole sentences and points, and not in scraps. */
const wordsIn = (blocks: string[]) =>
  blocks
    .filter((block) => !block.startsWith('#'))
    .map((block) => (block.match(/\p{L}{2,}|\p{Lo}/gu) ?? []).length)
    .reduce((sum, count) => (count < FEWEST_IN_SENTENCE ? sum : sum + count), 0);

/** What is certain of the text in a figure. */
export async function linesInFigure(photo: Photo): Promise<PhotographedLine[]> {
  const seen = (await see(photo, { isFigure: true })).lines;
  const legible = seen.filter(isLegible);
  return isInKnownScript(legible) && isReadWell(legible) ? surelyRead(seen).lines : [];
}

async function linesOn(photo: Photo): Promise<{ lines: PhotographedLine[]; isPrint: boolean }> {
  const sight = await see(photo);
  const seen = withoutNextPage(sight.lines, sight.photo.width);
  if (seen.length === 0) return { lines: [], isPrint: true };
  const legible = seen.filter(isLegible);
  const isRead = isInKnownScript(seen) && lettersIn(legible) >= lettersIn(seen) * SHARE_LEGIBLE && isReadWell(legible);
  const script = isRead ? (isVietnamese(textOf(legible)) ? 'Vietnamese' : undefined) : otherScriptOf(seen);
  if (script) {
    const { readOtherScript } = await import('./otherScripts/otherScripts.ts');
    const other = await readOtherScript(photo, script);
    if (other) return { lines: other, isPrint: true };
  }
  if (!isRead) throw new BadlyWritten();
  return surelyRead(seen);
}

function surelyRead(seen: SeenLine[]) {
  const { lines, doubtful, isPrint } = surelySeen(seen);
  return { lines: photographedLines(lines, doubtful), isPrint };
}

const textOf = (seen: SeenLine[]) => seen.map(({ letters }) => letters.map(({ sign }) => sign).join('')).join('\n');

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
