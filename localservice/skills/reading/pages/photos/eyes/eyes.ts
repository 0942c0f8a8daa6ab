// Reads print and neat handwriting on a photo, line by line, whichever way up it lies and however its page bends.
import sharp from 'sharp';
import { openNetwork, type Network } from './network.ts';
import { spell, type Letter } from './spelling.ts';
import { spotsIn, type Spot } from './spots.ts';
import { stripOf, type Photo, type Strip } from './strips.ts';

/** A line, and the strip that it was read from. */
export type SeenLine = { spot: Spot; strip: Strip; letters: Letter[] };

/** The longer side, in pixels. */
const SIDE = { least: 960, most: 1920 };
/** The network that finds print works in blocks of so many pixels. */
const BLOCK = 32;
/** So many long lines tell which way up a photo lies, and how sure they are on average if they do. */
const SAMPLE = 6;
const SURE = 0.8;
/** So few letters read well either way ("x = 96"), and most photos are the right way up. */
const FEW = 20;

/** A line that lies on its side. A fraction is tall, too, but less so. */
const TALL = 3;

/** Read only once. */
type Found = { spot: Spot; strip: Strip; letters?: Letter[] };

let networks: Promise<{ finder: Network; reader: Network }> | undefined;

async function open() {
  const [finder, reader] = await Promise.all([
    openNetwork('PP-OCRv6_det_small.onnx'),
    openNetwork('PP-OCRv6_rec_small.onnx'),
  ]);
  return { finder, reader };
}

/** The lines from the top down, and the photo on which they lie: upright, and as large as it was looked at. */
export type Sight = { photo: Photo; lines: SeenLine[] };

/** In heights. No sentence is shorter than that in all its lines, but the labels of a figure are. */
const SENTENCE = 9;

/** A figure from a document stands upright, and is read only if there may be a sentence in it. */
export async function see(picture: Photo, { isFigure = false } = {}): Promise<Sight> {
  const { finder, reader } = await (networks ??= open());

  async function find(turn: number) {
    const photo = await inBlocks(picture, turn);
    const { width, height } = photo;
    const { data } = await finder(colourByColour(photo), [1, 3, height, width]);
    const found = spotsIn({ data, width, height }).map((spot): Found => ({ spot, strip: stripOf(photo, spot) }));
    return { photo, found: found.toSorted((a, b) => a.strip.width - b.strip.width) };
  }

  /** One at a time: several at once take twice the memory, and no less time. */
  async function read(found: Found[]) {
    const lines: SeenLine[] = [];
    for (const line of found) {
      const { spot, strip } = line;
      const letters = (line.letters ??= spell(await reader(strip.data, [1, 3, strip.height, strip.width])));
      lines.push({ spot, strip, letters });
    }
    return lines;
  }

  async function readAll(found: Found[]) {
    const lines = (await read(found)).filter(({ letters }) => letters.length > 0);
    return lines.toSorted((a, b) => a.spot.top - b.spot.top);
  }

  /** Print that lies upside down is read, too, but few letters of it, and none for sure. */
  async function weigh({ found }: Awaited<ReturnType<typeof find>>) {
    const letters = (await read(found.slice(-SAMPLE))).flatMap((line) => line.letters);
    const isSure = sum(letters.map(({ sureness }) => sureness)) > letters.length * SURE;
    return { weight: sum(letters.map(({ sureness }) => sureness ** 4)), isSure, isFew: letters.length < FEW };
  }

  let best = await find(0);
  if (isFigure) {
    const isLong = ({ spot }: Found) => spot.right - spot.left > spot.high * SENTENCE;
    return { photo: best.photo, lines: best.found.some(isLong) ? await readAll(best.found) : [] };
  }
  const isTall = ({ spot }: Found) => spot.bottom - spot.top > TALL * (spot.right - spot.left);
  const liesOnSide = best.found.filter(isTall).length > best.found.length / 2;
  if (liesOnSide) best = await find(90);
  const seen = await weigh(best);
  if (seen.isFew ? liesOnSide : !seen.isSure) {
    const turned = await find(liesOnSide ? 270 : 180);
    if ((await weigh(turned)).weight > seen.weight) best = turned;
  }
  return { photo: best.photo, lines: await readAll(best.found) };
}

/** A line whose place is known already, and maybe also the signs that it can have. */
export async function readLine(photo: Photo, spot: Spot, among?: string): Promise<SeenLine> {
  const { reader } = await (networks ??= open());
  const strip = stripOf(photo, spot);
  return { spot, strip, letters: spell(await reader(strip.data, [1, 3, strip.height, strip.width]), among) };
}

const sum = (numbers: number[]) => numbers.reduce((total, each) => total + each, 0);

/** Turned clockwise, by so many degrees. */
async function inBlocks({ pixels, width, height }: Photo, turn: number): Promise<Photo> {
  const longer = Math.max(width, height);
  const scale = Math.min(Math.max(SIDE.least, longer), SIDE.most) / longer;
  const [wide, high] = [width, height].map((side) => Math.max(1, Math.round((side * scale) / BLOCK)) * BLOCK);
  const { data, info } = await sharp(pixels, { raw: { width, height, channels: 3 } })
    .resize(wide, high, { fit: 'fill' })
    .rotate(turn)
    .raw()
    .toBuffer({ resolveWithObject: true });
  return { pixels: data, width: info.width, height: info.height };
}

/** Blue, green and red as the network that finds print has learnt them: how bright each is, and how much it varies. */
const USUAL = [
  { mean: 0.485, spread: 0.229 },
  { mean: 0.456, spread: 0.224 },
  { mean: 0.406, spread: 0.225 },
];

function colourByColour({ pixels, width, height }: Photo) {
  const size = width * height;
  const values = new Float32Array(3 * size);
  for (const [colour, { mean, spread }] of USUAL.entries())
    for (let at = 0; at < size; at++) values[colour * size + at] = (pixels[at * 3 + 2 - colour]! / 255 - mean) / spread;
  return values;
}
