import { Book } from 'epubjs';

const PHOTO = /\.(png|jpe?g|gif|webp)$/i;
const NOTHING = 'data:,';

/** What the engine's types keep private. */
type Internals = {
  unarchive: (...input: unknown[]) => Promise<unknown>;
  loadNavigation: (packaging: object) => Promise<unknown>;
};

/** Unpacks a book. One that lacks a picture or its table of contents still opens. */
export async function openBook(bytes: ArrayBuffer): Promise<Book> {
  const book = new Book();
  const internals = book as unknown as Internals;
  const unarchive = internals.unarchive.bind(book);
  const loadNavigation = internals.loadNavigation.bind(book);

  internals.loadNavigation = (packaging) => loadNavigation(packaging).catch(() => loadNavigation({}));
  internals.unarchive = async (...input) => {
    await unarchive(...input);
    const createUrl = book.archive.createUrl.bind(book.archive);
    // A "blob:" address has the app's origin, and a drawing opened in a tab of its own would run its scripts there.
    // A file that is missing needs an address too: without one, every later picture moves up by one place.
    book.archive.createUrl = (path) => createUrl(path, { base64: !PHOTO.test(path) }).catch(() => NOTHING);
  };

  await book.open(bytes, 'binary');
  await book.opened;
  return book;
}
