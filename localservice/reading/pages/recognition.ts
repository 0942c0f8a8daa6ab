// Text recognition of English print. The engine is never shut down, since its process ends with the task.
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import sharp from 'sharp';
import Tesseract from 'tesseract.js';
import type { Line, Page } from './lines.ts';

/** The longer side, in pixels. Smaller pictures are enlarged, since small letters are read badly. */
const SIDE = { least: 1600, most: 2800 };
const TURNS = [0, 270, 90, 180];
const CONFIDENCE = { upright: 60, line: 55 };
/** From these factors of the page's usual measures on, a line is a heading and a word is bold. */
const TALLER = 1.22;
const THICKER = 1.22;
/** Less will do beside a bold word, or a term of two words would be cut in half. */
const THICKER_BESIDE_BOLD = 1.15;

type Ink = { data: Buffer; info: { width: number } };
type Setting = {
  /** For pixels in RGBA rather than a file. */
  raw?: { width: number; height: number };
  /** The size that the body text is to have, so that it fits other pages. */
  size?: number;
};

let engine: Promise<Tesseract.Worker> | undefined;
/** The pages of a scan mostly lie the same way. */
let lastTurn = 0;

async function startEngine() {
  const data = dirname(createRequire(import.meta.url).resolve('@tesseract.js-data/eng'));
  // Without these it downloads its data, leaves a copy in the working folder, and throws outside its promises.
  const options = { langPath: join(data, '4.0.0_best_int'), cacheMethod: 'none', errorHandler: () => undefined };
  const worker = await Tesseract.createWorker('eng', Tesseract.OEM.LSTM_ONLY, options);
  // A threshold for each part of the page reads through shadows.
  await worker.setParameters({
    tessedit_pageseg_mode: Tesseract.PSM.AUTO,
    thresholding_method: '2',
    user_defined_dpi: '300',
  });
  return worker;
}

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
    .greyscale()
    .png({ compressionLevel: 1 })
    .toBuffer();

  const { lines, binary } = await readUpright(grey);
  if (lines.length === 0 || !binary) return [];
  const ink = await sharp(Buffer.from(binary.slice(binary.indexOf(',') + 1), 'base64'))
    .greyscale()
    .raw()
    .toBuffer({ resolveWithObject: true });
  return measure(lines, ink, size);
}

export type RecognisedWord = { text: string; confidence: number; right: number; symbols: Tesseract.Choice[] };

/** Every line of a clean, level picture as the engine reads it, however short or doubtful. */
export async function recogniseWords(picture: Buffer): Promise<RecognisedWord[][]> {
  const worker = await (engine ??= startEngine());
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

/** A page may lie on its side or its head without saying so. Then the turn that reads best is taken. */
async function readUpright(picture: Buffer) {
  const worker = await (engine ??= startEngine());
  let best = { lines: [] as Tesseract.Line[], binary: null as string | null, score: 0 };
  for (const turn of new Set([lastTurn, ...TURNS])) {
    const turned = turn === 0 ? picture : await sharp(picture).rotate(turn).toBuffer();
    const { data } = await worker.recognize(turned, { rotateAuto: true }, { blocks: true, imageBinary: true });
    const lines = linesOf(data).filter(isLegible);
    const score = lines.reduce((sum, line) => sum + line.text.length * line.confidence, 0);
    if (score > best.score) best = { lines, binary: data.imageBinary, score };
    if (score > 0 && score >= data.text.length * CONFIDENCE.upright) {
      lastTurn = turn;
      break;
    }
  }
  return best;
}

/** The engine also finds letters in drawings, and can read a page on its side but not lay it out. */
function isLegible({ confidence, text, bbox }: Tesseract.Line) {
  return confidence >= CONFIDENCE.line && /\p{L}{3}|\d/u.test(text) && bbox.x1 - bbox.x0 > (bbox.y1 - bbox.y0) / 2;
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
    const isHeading = heightOf(line) > usualHeight * TALLER && line.words.length <= 10;
    return {
      runs: line.words.map(({ text }, at) => ({
        text: at === 0 ? text : ` ${text}`,
        // A word of a letter or two says too little by itself.
        bold: isThick(at - 1) || isThick(at + 1) ? isThick(at, THICKER_BESIDE_BOLD) : isThick(at) && text.length > 2,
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
