// Text recognition of print, each page in its own script and language.
import sharp from 'sharp';
import Tesseract from 'tesseract.js';
import { isUnspaced } from '../../language/words.ts';
import { Unreadable } from '../blocks.ts';
import { engineFor, scriptOf } from './engines.ts';
import { evenlyLit } from './lighting.ts';
import type { Line, Page } from './lines.ts';
import { dataForText, firstDataFor, USUAL_SCRIPTS } from './printedLanguages.ts';

/** The longer side, in pixels. Smaller pictures are enlarged, since small letters are read badly. */
const SIDE = { least: 1600, most: 2800 };
const TURNS = [0, 270, 90, 180];
const MOST_LANGUAGES = 2;
const CONFIDENCE = { good: 60, line: 55 };
/** From these factors of the page's usual measures on, a line is a heading and a word is bold. */
const TALLER = 1.22;
const THICKER = 1.22;
const LONGEST_HEADING = 75;
/** Less will do beside a bold word, or a term of two words would be cut in half. */
const THICKER_BESIDE_BOLD = 1.15;

type Ink = { data: Buffer; info: { width: number } };
type Setting = {
  /** For pixels in RGBA rather than a file. */
  raw?: { width: number; height: number };
  /** The size that the body text is to have, so that it fits other pages. */
  size?: number;
};

/** The pages of a scan are mostly in one language. */
const lastData = new Map<string, string>();

export async function recognise(picture: Uint8Array, { raw, size = 10 }: Setting = {}): Promise<Page> {
  const source = sharp(picture, {
    autoOrient: true,
    raw: raw && { width: raw.width, height: raw.height, channels: 4 },
  });
  const { width, height } = await source.metadata();
  const side = Math.min(Math.max(width, height, SIDE.least), SIDE.most);
  const grey = await source
    .flatten({ background: 'white' })
    .resize(side, side, { fit: 'inside' })
    .toColourspace('b-w')
    .raw()
    .toBuffer({ resolveWithObject: true });
  const { width: columns, height: rows } = grey.info;
  const page = await sharp(await evenlyLit({ data: grey.data, width: columns, height: rows }), {
    raw: { width: columns, height: rows, channels: 1 },
  })
    .withMetadata({ density: 300 })
    .png({ compressionLevel: 1 })
    .toBuffer();

  const { lines, binary } = (await readUpright(page)) ?? {};
  if (!lines || !binary) return [];
  const ink = await sharp(Buffer.from(binary.slice(binary.indexOf(',') + 1), 'base64'))
    .greyscale()
    .raw()
    .toBuffer({ resolveWithObject: true });
  return measure(lines, ink, size);
}

export type RecognisedWord = { text: string; confidence: number; right: number; symbols: Tesseract.Choice[] };

/** Every line of a clean, level picture as the engine reads it, however short or doubtful. */
export async function recogniseWords(picture: Buffer): Promise<RecognisedWord[][]> {
  const worker = await engineFor('eng');
  await worker.setParameters({ tessedit_pageseg_mode: Tesseract.PSM.SINGLE_BLOCK });
  const { data } = await worker.recognize(picture, {}, { blocks: true });
  await worker.setParameters({ tessedit_pageseg_mode: Tesseract.PSM.AUTO });
  return linesOf(data).map(({ words }) =>
    words.map(({ text, confidence, bbox, symbols }) => ({ text, confidence, right: bbox.x1, symbols })),
  );
}

function linesOf({ blocks }: Tesseract.Page) {
  return (blocks ?? []).flatMap((block) => block.paragraphs.flatMap((each) => each.lines));
}

const unreadable = (what: string) =>
  new Unreadable(`This service can't read print ${what}. Give it the text itself, as a document or pasted.`);

type Try = { script: string; turn: number };
type Reading = Try & { data: string; lines: Tesseract.Line[]; binary: string | null; score: number; isGood: boolean };

/** Where the page doesn't tell its script or how it lies, whatever reads best is taken. */
async function triesFor(picture: Buffer): Promise<Try[]> {
  const found = await scriptOf(picture);
  if (found?.isSure) return [found];
  const scripts = new Set([found?.script ?? 'Latin', ...USUAL_SCRIPTS].filter(firstDataFor));
  const turned = TURNS.slice(1).map((turn) => ({ script: 'Latin', turn }));
  return [...Array.from(scripts, (script) => ({ script, turn: 0 })), ...turned];
}

async function readUpright(picture: Buffer) {
  let best: Reading | undefined;
  for (const { script, turn } of await triesFor(picture)) {
    const data = lastData.get(script) ?? firstDataFor(script);
    if (!data) throw unreadable(`in ${script} script`);
    const reading = await read(picture, { script, turn }, data);
    if (!best || reading.score > best.score) best = reading;
    if (reading.isGood) break;
  }
  if (!best || best.lines.length === 0) return undefined;

  for (let tries = 0; tries < MOST_LANGUAGES; tries++) {
    const own = dataForText(best.lines.map(wordsIn).join('\n'), best.script, best.data);
    if (!own.data) throw unreadable(`in ${own.language}`);
    if (own.data === best.data) break;
    best = await read(picture, best, own.data);
  }
  lastData.set(best.script, best.data);
  return best;
}

async function read(picture: Buffer, { script, turn }: Try, data: string): Promise<Reading> {
  const worker = await engineFor(data);
  const turned = turn === 0 ? picture : await sharp(picture).rotate(turn).toBuffer();
  const { data: page } = await worker.recognize(turned, { rotateAuto: true }, { blocks: true, imageBinary: true });
  const lines = linesOf(page).filter(isLegible);
  const score = lines.reduce((sum, line) => sum + line.text.length * line.confidence, 0);
  const isGood = score > 0 && score >= page.text.length * CONFIDENCE.good;
  return { script, turn, data, lines, binary: page.imageBinary, score, isGood };
}

/** A line's words with the blanks before them. The engine also puts some where a script has none. */
function spacedWords({ text, words }: Tesseract.Line) {
  let end = 0;
  return words.map((word) => {
    const start = Math.max(text.indexOf(word.text, end), end);
    const isApart = start > end && !isUnspaced(word.text.charAt(0)) && !isUnspaced(text.charAt(end - 1));
    end = start + word.text.length;
    return isApart ? ` ${word.text}` : word.text;
  });
}

/** What the engine takes a list's round dot for, where it stands by itself before a line. */
const MISREAD_DOT = /^[®¢]$/;

const wordsIn = (line: Tesseract.Line) => spacedWords(line).join('');

/** The engine also finds letters in drawings, and can read a page on its side but not lay it out. */
function isLegible(line: Tesseract.Line) {
  const { confidence, bbox } = line;
  return (
    confidence >= CONFIDENCE.line &&
    /[\p{L}\p{M}]{3}|\d/u.test(wordsIn(line)) &&
    bbox.x1 - bbox.x0 > (bbox.y1 - bbox.y0) / 2
  );
}

const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;

function measure(lines: Tesseract.Line[], ink: Ink, size: number): Line[] {
  const heightOf = (line: Tesseract.Line) => line.rowAttributes.rowHeight;
  const usualHeight = median(lines.flatMap((line) => line.words.map(() => heightOf(line))));
  const strokes = lines.map((line) => line.words.map((word) => strokeWidth(ink, word.bbox)));
  const scale = size / usualHeight;

  return lines.map((line, index) => {
    // Light and focus change across a photo, so a word is held against its neighbourhood.
    const usualStroke = median(strokes.slice(Math.max(0, index - 3), index + 4).flat());
    const isThick = (at: number, factor = THICKER) => (strokes[index]?.[at] ?? 0) > usualStroke * factor;
    const words = spacedWords(line).map((word, at) => (at === 0 && MISREAD_DOT.test(word) ? '•' : word));
    const isHeading = heightOf(line) > usualHeight * TALLER && words.join('').length <= LONGEST_HEADING;
    return {
      runs: words.map((text, at) => ({
        text,
        bold:
          // Dense characters look bold among simple ones.
          !isUnspaced(line.text) &&
          // A word of a letter or two says too little by itself.
          (isThick(at - 1) || isThick(at + 1)
            ? isThick(at, THICKER_BESIDE_BOLD)
            : isThick(at) && text.trim().length > 2),
      })),
      left: line.bbox.x0 * scale,
      right: line.bbox.x1 * scale,
      y: ((line.baseline.y0 + line.baseline.y1) / 2) * scale,
      size: isHeading ? size * 1.5 : size,
    };
  });
}

/** The engine doesn't tell bold print, but a stroke's area over its outline does. */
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
