// Reads print in scripts that the networks for photos don't know: Arabic, Devanagari, Cyrillic and Korean, and Vietnamese.
import sharp from 'sharp';
import type Tesseract from 'tesseract.js';
import { isUnspaced } from '../../../../../ground/language/words.ts';
import { Unreadable } from '../../../blocks.ts';
import type { Photo } from '../eyes/strips.ts';
import type { PhotographedLine } from '../photographedPage.ts';
import { engineFor, scriptOf } from './engines.ts';
import { withLatinWords } from './latinWords.ts';
import { evenlyLit } from './lighting.ts';
import { dataFor, foreignLanguage } from './printedLanguages.ts';
import { surenessOf, type ReadLine } from './readWords.ts';

/** The longer side, in pixels. Smaller pictures are enlarged, since small letters are read badly. */
const SIDE = { least: 1600, most: 2800 };
const CONFIDENCE = { good: 60, line: 55 };
/** What the networks for photos read. */
const KNOWN_ELSEWHERE = /^(?:Latin|Han|HanS|HanT|Japanese|Fraktur|Math)/;

type Ink = { data: Buffer; info: { width: number } };

/** Nothing, where the page isn't in any of these scripts. */
export async function readOtherScript(
  photo: Photo,
  script: 'Vietnamese' | 'unlike Korean' | 'unknown',
): Promise<PhotographedLine[] | undefined> {
  const page = await pageFrom(photo);
  if (script === 'Vietnamese') return read(page, 'Latin', 0);
  const found = await scriptOf(page);
  if (found?.isSure && !KNOWN_ELSEWHERE.test(found.script)) {
    if (!dataFor(found.script))
      throw new Unreadable(
        `This service can't read print in ${found.script} script. Give it the text itself, as a document or pasted.`,
      );
    return read(page, found.script, found.turn);
  }
  if (script === 'unlike Korean') return undefined;
  // Korean is hardly ever known, neither its script nor which way is up.
  return (await read(page, 'Korean', 0)) ?? read(page, 'Korean', 180);
}

async function pageFrom({ pixels, width, height }: Photo) {
  const side = Math.min(Math.max(width, height, SIDE.least), SIDE.most);
  const { data, info } = await sharp(pixels, { raw: { width, height, channels: 3 } })
    .resize(side, side, { fit: 'inside' })
    .toColourspace('b-w')
    .raw()
    .toBuffer({ resolveWithObject: true });
  const size = { width: info.width, height: info.height };
  return sharp(await evenlyLit({ data, ...size }), { raw: { ...size, channels: 1 } })
    .withMetadata({ density: 300 })
    .png({ compressionLevel: 1 })
    .toBuffer();
}

async function read(picture: Buffer, script: string, turn: number) {
  const worker = await engineFor(dataFor(script)!);
  const turned = turn === 0 ? picture : await sharp(picture).rotate(turn).toBuffer();
  const wanted = { blocks: true, imageGrey: true, imageBinary: true };
  const { data: page } = await worker.recognize(turned, { rotateAuto: true }, wanted);
  if (!page.imageGrey || !page.imageBinary) return undefined;
  const photo = await photoFrom(page.imageGrey);
  const all: ReadLine[] = [];
  for (const line of linesOf(page)) all.push(script === 'Latin' ? line : await withLatinWords(line, photo));
  const lines = all.filter(isLegible);
  if (!isReadWell(lines, all)) return undefined;

  const own = ownIn(lines).map(({ text }) => text);
  const language = foreignLanguage(own.join(' '), script);
  if (language)
    throw new Unreadable(
      `This service can't read print in ${language}. Give it the text itself, as a document or pasted.`,
    );
  const ink = await pictureIn(page.imageBinary).greyscale().raw().toBuffer({ resolveWithObject: true });
  return lines.map((line) => photographed(line, ink));
}

/** Latin words say nothing of whether a page is in this script and language. */
const ownIn = (lines: ReadLine[]) => lines.flatMap(({ words }) => words.filter(({ isLatin }) => !isLatin));

function isReadWell(legible: ReadLine[], all: ReadLine[]) {
  const score = ownIn(legible).reduce((sum, { text, confidence }) => sum + text.length * confidence, 0);
  const letters = ownIn(all).reduce((sum, { text }) => sum + text.length, 0);
  return score > 0 && score >= letters * CONFIDENCE.good;
}

const pictureIn = (address: string) => sharp(Buffer.from(address.slice(address.indexOf(',') + 1), 'base64'));

async function photoFrom(address: string): Promise<Photo> {
  const { data, info } = await pictureIn(address)
    .toColourspace('srgb')
    .removeAlpha()
    .raw()
    .toBuffer({ resolveWithObject: true });
  return { pixels: data, width: info.width, height: info.height };
}

function linesOf({ blocks }: Tesseract.Page): ReadLine[] {
  const lines = (blocks ?? []).flatMap((block) => block.paragraphs.flatMap((each) => each.lines));
  return lines.map((line) => ({ ...line, words: spacedWords(line) }));
}

/** A line's words with the blanks behind them. The engine also puts some where a script has none. */
function spacedWords({ text, words }: Tesseract.Line) {
  let end = 0;
  return words.map((word, index) => {
    const start = Math.max(text.indexOf(word.text, end), end);
    end = start + word.text.length;
    const next = words[index + 1]?.text.charAt(0) ?? '';
    const isApart = /\s/.test(text.charAt(end)) && !isUnspaced(next) && !isUnspaced(text.charAt(end - 1));
    return { ...word, text: isApart ? `${word.text} ` : word.text };
  });
}

/** What the engine takes a list's round dot for, where it stands by itself before a line. */
const MISREAD_DOT = /^[®¢] ?$/;

const textOf = ({ words }: ReadLine) => words.map(({ text }) => text).join('');

/** The engine also finds letters in drawings, and can read a page on its side but not lay it out. */
function isLegible(line: ReadLine) {
  const { bbox } = line;
  return (
    surenessOf(line) >= CONFIDENCE.line &&
    /[\p{L}\p{M}]{3}|\d/u.test(textOf(line)) &&
    bbox.x1 - bbox.x0 > (bbox.y1 - bbox.y0) / 2
  );
}

function photographed(line: ReadLine, ink: Ink): PhotographedLine {
  const size = line.rowAttributes.rowHeight;
  const words = line.words.map(({ text, bbox }, at) => ({
    text: at === 0 && MISREAD_DOT.test(text) ? '• ' : text,
    left: bbox.x0,
    right: bbox.x1,
    thickness: strokeWidth(ink, bbox),
  }));
  return { words, y: (line.baseline.y0 + line.baseline.y1) / 2, size };
}

/** A stroke's area over its outline. */
function strokeWidth({ data, info: { width } }: Ink, { x0, x1, y0, y1 }: Tesseract.Bbox) {
  let [area, outline] = [0, 0];
  for (let y = y0; y < y1; y++) {
    for (let at = y * width + x0; at < y * width + x1; at++) {
      if (data[at] !== 0) continue;
      area++;
      outline += Number(data[at - 1] !== 0) + Number(data[at - width] !== 0);
    }
  }
  return outline === 0 ? 0 : area / outline;
}
