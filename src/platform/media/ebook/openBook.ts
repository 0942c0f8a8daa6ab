import { Book } from 'epubjs';

const PHOTO = /\.(png|jpe?g|gif|webp)$/i;
const NOTHING = 'data:,';

/** The engine reads all style sheets as it opens a book, and the browser again for each chapter. */
const MAX_STYLE_BYTES = 5_000_000;

/** What the engine's types keep private. */
type Internals = {
  rendition?: { q: { stop: () => void }; manager?: { isRendered: () => boolean; currentLocation: () => unknown } };
  archive: {
    zip: {
      file: (path: string) => { _data: { uncompressedSize: number } } | null;
      remove: (path: string) => void;
    };
  };
  resources: { cssUrls: string[] };
  unarchive: (...input: unknown[]) => Promise<unknown>;
  loadNavigation: (packaging: object) => Promise<unknown>;
};

function dropEndlessStyles(book: Book) {
  const { archive, resources } = book as unknown as Internals;
  let bytesLeft = MAX_STYLE_BYTES;
  for (const href of resources.cssUrls) {
    const path = decodeURIComponent(book.resolve(href).slice(1));
    const bytes = archive.zip.file(path)?._data.uncompressedSize ?? 0;
    if (bytes > bytesLeft) archive.zip.remove(path);
    else bytesLeft -= bytes;
  }
}

/** Unpacks a book. One that lacks a picture, a chapter or its table of contents still opens. */
export async function openBook(bytes: ArrayBuffer): Promise<Book> {
  const book = new Book();
  const internals = book as unknown as Internals;
  const unarchive = internals.unarchive.bind(book);
  const loadNavigation = internals.loadNavigation.bind(book);

  internals.loadNavigation = () => {
    dropEndlessStyles(book);
    // The engine would never finish opening a book whose table of contents is missing.
    return loadNavigation({});
  };
  internals.unarchive = async (...input) => {
    await unarchive(...input);
    const createUrl = book.archive.createUrl.bind(book.archive);
    // A "blob:" address has the app's origin, and a drawing opened in a tab of its own would run its scripts there.
    // A file that is missing needs an address too: without one, every later picture moves up by one place.
    book.archive.createUrl = (path) => createUrl(path, { base64: !PHOTO.test(path) }).catch(() => NOTHING);
  };

  await book.open(bytes, 'binary');
  await book.opened;
  // Turning a page passes over chapters that are listed but not there.
  book.spine.each((section: { url: string; linear: boolean }) => {
    section.linear &&= internals.archive.zip.file(decodeURIComponent(section.url.slice(1))) !== null;
  });
  return book;
}

/** Safe at any moment: by itself the engine fails on pages that are not yet, or no longer, there. */
export function closeBook(book: Book) {
  const { rendition } = book as unknown as Internals;
  if (rendition) {
    rendition.q.stop();
    if (rendition.manager?.isRendered()) rendition.manager.currentLocation = () => undefined;
    else rendition.manager = undefined;
  }
  book.destroy();
}
