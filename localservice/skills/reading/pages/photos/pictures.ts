import { readFile } from 'node:fs/promises';
import type { Picture } from '../../../../models/languageModel/model.ts';
import { fileKindOf, type NamedFile } from '../../sourceKinds.ts';
import { openPicture } from './openPicture.ts';

/** Models see no more than that of the longer side, in pixels. */
const SIDE = 1600;

/** What a language model can look at: a photo, or the pages of a scan. Nothing, if the file is neither. */
export async function* picturesOf(path: string, file: NamedFile): AsyncGenerator<Picture> {
  const kind = fileKindOf(file);
  if (kind === 'image') yield asSeen(await readFile(path));
  if (kind !== 'pdf') return;
  const [{ openPdf }, { scansIn }] = await Promise.all([import('../pdf.ts'), import('../seenPdf.ts')]);
  for await (const page of scansIn(await openPdf(await readFile(path)))) yield asSeen(page);
}

/** Upright, and no larger than needed. */
export async function asSeen(picture: Uint8Array): Promise<Picture> {
  const bytes = await (
    await openPicture(picture)
  )
    .resize(SIDE, SIDE, { fit: 'inside', withoutEnlargement: true })
    .jpeg()
    .toBuffer();
  return { bytes, contentType: 'image/jpeg' };
}
