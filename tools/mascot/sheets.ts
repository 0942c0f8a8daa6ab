// Sheets to judge the art by. They are made from the files under assets/, so they show what the app shows.
import { join } from 'node:path';
import sharp, { type OverlayOptions } from 'sharp';
import { ROOT } from '../lib/folders.ts';
import type { ArtFile } from './files.ts';

const GROUNDS = ['#FFFFFF', '#111111', '#F2541B'];
const GAP = 12;

export const assetPath = ({ path }: Pick<ArtFile, 'path'>) => join(ROOT, 'assets', path);

const canvas = (width: number, height: number, background: string) =>
  sharp({ create: { width, height, channels: 3, background } });

/** Lays square cells out in rows across `width`, each group starting a new row. */
function layOut(groups: { side: number; cells: Buffer[] }[], width: number) {
  const layers: OverlayOptions[] = [];
  let top = GAP;
  for (const { side, cells } of groups) {
    const step = side + GAP;
    const columns = Math.floor((width - GAP) / step);
    for (const [index, input] of cells.entries()) {
      layers.push({ input, left: GAP + (index % columns) * step, top: top + Math.floor(index / columns) * step });
    }
    top += Math.ceil(cells.length / columns) * step;
  }
  return { layers, height: top };
}

const cell = (file: ArtFile, side: number) =>
  sharp(assetPath(file)).resize(side, side, { fit: 'contain', background: '#0000' }).png().toBuffer();

/** Every file at every size, on light, dark and orange; without captions, since each should speak for itself. */
export async function contactSheet(files: ArtFile[], sides: number[]) {
  const width = 1800;
  const groups = await Promise.all(
    sides.map(async (side) => ({ side, cells: await Promise.all(files.map((file) => cell(file, side))) })),
  );
  const { layers, height } = layOut(groups, width);
  const bands = await Promise.all(
    GROUNDS.map((ground) => canvas(width, height, ground).composite(layers).png().toBuffer()),
  );
  return canvas(width, height * bands.length, '#FFFFFF')
    .composite(bands.map((input, index) => ({ input, left: 0, top: index * height })))
    .png();
}

/** Every stored frame of a loop in reading order. A rest is stored as one long frame. */
export async function frameStrip(file: ArtFile) {
  const [width, side] = [1800, 150];
  const frames = await sharp(assetPath(file), { animated: true }).resize(side).png().toBuffer();
  const { height: total } = await sharp(frames).metadata();
  const cells = await Promise.all(
    Array.from({ length: total / side }, (_, index) =>
      sharp(frames)
        .extract({ left: 0, top: index * side, width: side, height: side })
        .toBuffer(),
    ),
  );
  const { layers, height } = layOut([{ side, cells }], width);
  return canvas(width, height, '#1754D8').composite(layers).png();
}
