import sharp, { type Sharp } from 'sharp';

type Grey = { data: Buffer; width: number; height: number };

/** One measure for so many pixels in each direction. */
const STEP = 8;
/** How many measures to look around for paper without print. */
const REACH = 3;
const PAPER = 245;

/** Takes the shadows off a photographed page: print is read by how dark it is, and so must be dark on white everywhere. */
export async function evenlyLit({ data, width, height }: Grey): Promise<Buffer> {
  const size = { width: Math.ceil(width / STEP), height: Math.ceil(height / STEP) };
  const raw = { width, height, channels: 1 } as const;
  const coarse = await greyOf(sharp(data, { raw }).resize({ ...size, fit: 'fill' }));
  const paper = sharp(brightestAround(coarse, size), { raw: { ...size, channels: 1 } }).blur(REACH);
  const light = await greyOf(
    sharp(await greyOf(paper), { raw: { ...size, channels: 1 } }).resize({ width, height, fit: 'fill' }),
  );
  return data.map((value, at) => Math.min(255, (value * PAPER) / Math.max(1, light[at] ?? PAPER))) as Buffer;
}

const greyOf = (picture: Sharp) => picture.toColourspace('b-w').raw().toBuffer();

function brightestAround(data: Buffer, { width, height }: { width: number; height: number }) {
  const brightest = Buffer.alloc(data.length);
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      let most = 0;
      for (let row = Math.max(0, y - REACH); row <= Math.min(height - 1, y + REACH); row++) {
        const [start, end] = [row * width + Math.max(0, x - REACH), row * width + Math.min(width - 1, x + REACH)];
        for (let at = start; at <= end; at++) most = Math.max(most, data[at] ?? 0);
      }
      brightest[y * width + x] = most;
    }
  }
  return brightest;
}
