// What stands only in the pictures of Word files and slides: definitions on screenshots, and photographed pages and boards.
import type { Reading } from '../blocks.ts';
import {
  allOf,
  documentPath,
  hasPictures,
  openArchive,
  relationsOf,
  slidePaths,
  type Archive,
  type Element,
  type Parent,
} from './archive.ts';

/** By the part of the file in which a picture stands, and its place there. */
export type PicturedText = Map<string, string[]>;
type Picture = { name: string; path: string; area: number; frame: Element | undefined };

/** In the units of office files. */
const POINT = 12_700;
/** In square points, as on a PDF's page. Smaller pictures are logos and signs. */
const LEAST_AREA = 20_000 * POINT ** 2;
/** So often, a picture is a ground or a logo. */
const GROUND = 3;
/** What is cut off at a side is told in parts of this. */
const WHOLE = 100_000;

/** Those in `parent`, a piece of the part at `path`, by the names under which their text is kept. */
const picturesIn = (path: string, parent: Parent) =>
  allOf(parent, 'pic').map((picture) => {
    const id = allOf(picture, 'blip')[0]?.attribs['r:embed'];
    const [frame] = allOf(picture, 'srcRect');
    const size = allOf(picture, 'ext').find(({ attribs }) => attribs.cx)?.attribs;
    const name = [path, id, ...Object.values(frame?.attribs ?? {})].join(' ');
    return { name, id, frame, area: Number(size?.cx) * Number(size?.cy) };
  });

/** Each is said once, where it stands first. */
export const picturedBlocks = (pictured: PicturedText | undefined, path: string, parent: Parent) =>
  pictured?.size
    ? picturesIn(path, parent).flatMap(({ name }) => {
        const texts = pictured.get(name) ?? [];
        pictured.delete(name);
        return texts;
      })
    : [];

/** `reading` is what the file says without them. */
export async function picturedText(bytes: Uint8Array, reading: Reading): Promise<PicturedText> {
  const pictured: PicturedText = new Map();
  if (!hasPictures(bytes)) return pictured;
  const archive = openArchive(bytes);
  const slides = slidePaths(archive);
  const parts = slides.length > 0 ? slides : [documentPath(archive)];
  const pictures = parts.flatMap((path) => largePictures(archive, path));
  const uses = Map.groupBy(pictures, ({ path }) => path);
  const own = pictures.filter(({ path }) => uses.get(path)!.length < GROUND);
  if (own.length === 0) return pictured;

  let said = lettersIn(reading.blocks.join(' '));
  const { MOST } = await import('../pages/photos/picturedText.ts');
  const until = performance.now() + MOST.seconds * 1000;
  for (const picture of own.slice(0, MOST.looks)) {
    if (performance.now() > until) break;
    const texts = (await textsIn(archive, picture)).filter((text) => !isSaidIn(said, text));
    if (texts.every((text) => text.startsWith('#'))) continue;
    pictured.set(picture.name, texts);
    said += lettersIn(texts.join(' '));
  }
  return pictured;
}

function largePictures(archive: Archive, part: string): Picture[] {
  const large = picturesIn(part, archive.xml(part)).filter(({ area }) => area >= LEAST_AREA);
  if (large.length === 0) return [];
  const paths = relationsOf(archive, part);
  return large.map(({ id, ...picture }) => ({ ...picture, path: paths.get(id) ?? '' }));
}

/**
 * Only of print and whole slides: single sentences in a figure are examples, tasks and labels more often than anything to learn.
 * A picture that can't be opened takes no text along.
 */
async function textsIn(archive: Archive, { path, frame }: Picture) {
  const [{ cut, lookAt }, { photoFrom }] = await Promise.all([
    import('../pages/photos/picturedText.ts'),
    import('../pages/photos/recognition.ts'),
  ]);
  const bytes = archive.picture(path);
  const photo = bytes && (await photoFrom(bytes).catch(() => undefined));
  if (!photo) return [];
  const { width, height } = photo;
  const hidden = (side: string) => Math.max(0, Number(frame?.attribs[side] ?? 0) / WHOLE);
  const shown = {
    left: width * hidden('l'),
    right: width * (1 - hidden('r')),
    top: height * hidden('t'),
    bottom: height * (1 - hidden('b')),
  };
  if (shown.right - shown.left < 1 || shown.bottom - shown.top < 1) return [];
  const { print } = await lookAt(cut(photo, shown, 1));
  return print.map((text) => text.replace(/^#+ /, '#### '));
}

const lettersIn = (text: string) => text.toLowerCase().replace(/[^\p{L}\p{N}]/gu, '');

/** Piece by piece, since a letter may have been misread. */
function isSaidIn(said: string, text: string) {
  const pieces = lettersIn(text).match(/.{12}/gsu) ?? [];
  return pieces.filter((piece) => said.includes(piece)).length > pieces.length / 2;
}
