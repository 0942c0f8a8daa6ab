import { readFile } from 'node:fs/promises';
import sharp, { type Raw } from 'sharp';
import type { Picture } from '../../model/model.ts';
import { fileKindOf, type NamedFile } from '../sourceKinds.ts';

/** Models see no more than that of the longer side, in pixels. */
const SIDE = 1600;

/** What a language model can look at: a photo, or the pages of a scan. Nothing, if the file is neither. */
export async function* picturesOf(path: string, file: NamedFile): AsyncGenerator<Picture> {
  const kind = fileKindOf(file);
  if (kind === 'image') yield asSeen(await readFile(path));
  if (kind !== 'pdf') return;
  const { scansIn } = await import('./pdf.ts');
  for await (const { data, width, height } of scansIn(await readFile(path))) {
    yield asSeen(data, { width, height, channels: 4 });
  }
}

/** Upright, and no larger than needed. */
async function asSeen(picture: Uint8Array, raw?: Raw): Promise<Picture> {
  const bytes = await sharp(picture, { autoOrient: true, raw })
    .flatten({ background: 'white' })
    .resize(SIDE, SIDE, { fit: 'inside', withoutEnlargement: true })
    .jpeg()
    .toBuffer();
  return { bytes, contentType: 'image/jpeg' };
}
