// Reads print in scripts that the networks for photos don't know: Arabic, Devanagari, Cyrillic and Korean, and Vietnamese.
import sharp from 'sharp';
import type Tesseract from 'tesseract.js';
import { isUnspaced } from '../../../language/words.ts';
import { Unreadable } from '../../blocks.ts';
import type { Photo } from '../eyes/strips.ts';
import type { PhotographedLine } from '../photographedPage.ts';
import { engineFor, scriptOf } from './engines.ts';
import { evenlyLit } from './lighting.ts';
import { dataFor, foreignLanguage } from './printedLanguages.ts';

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
  const { data: page } = await worker.recognize(turned, { rotateAuto: true }, { blocks: true, imageBinary: true });
  const lines = linesOf(page).filter(isLegible);
  const score = lines.reduce((sum, line) => sum + line.text.length * line.confidence, 0);
  if (!page.imageBinary || score === 0 || score < page.text.length * CONFIDENCE.good) return undefined;

  const language = foreignLanguage(lines.map(textOf).join('\n'), script);
  if (language)
    throw new Unreadable(
      `This service can't read print in ${language}. Give it the text itself, as a document or pasted.`,
    );
  const ink = await sharp(Buffer.from(page.imageBinary.slice(page.imageBinary.indexOf(',') + 1), 'base64'))
    .greyscale()
    .raw()
    .toBuffer({ resolveWithObject: true });
  return lines.map((line) => photographed(line, ink));
}

function linesOf({ blocks }: Tesseract.Page) {
  return (blocks ?? []).flatMap((block) => block.paragraphs.flatMap((each) => each.lines));
}

/** A line's words with the blanks behind them. The engine also puts some where a script has none. */
function spacedWords({ text, words }: Tesseract.Line) {
  let end = 0;
  return words.map((word, index) => {
    const start = Math.max(text.indexOf(word.text, end), end);
    end = start + word.text.length;
    const next = words[index + 1]?.text.charAt(0) ?? '';
    const isApart = /\s/.test(text.charAt(end)) && !isUnspaced(next) && !isUnspaced(text.charAt(end - 1));
    return isApart ? `${word.text} ` : word.text;
  });
}

/** What the engine takes a list's round dot for, where it stands by itself before a line. */
const MISREAD_DOT = /^[®¢] ?$/;

const textOf = (line: Tesseract.Line) => spacedWords(line).join('');

/** The engine also finds letters in drawings, and can read a page on its side but not lay it out. */
function isLegible(line: Tesseract.Line) {
  const { confidence, bbox } = line;
  return (
    confidence >= CONFIDENCE.line &&
    /[\p{L}\p{M}]{3}|\d/u.test(textOf(line)) &&
    bbox.x1 - bbox.x0 > (bbox.y1 - bbox.y0) / 2
  );
}

function photographed(line: Tesseract.Line, ink: Ink): PhotographedLine {
  const size = line.rowAttributes.rowHeight;
  const words = spacedWords(line).map((word, at) => ({
    text: at === 0 && MISREAD_DOT.test(word) ? '• ' : word,
    left: line.words[at]!.bbox.x0,
    right: line.words[at]!.bbox.x1,
    thickness: strokeWidth(ink, line.words[at]!.bbox),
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
