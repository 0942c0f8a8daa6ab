import type { Book } from 'epubjs';
import type { Chapter } from '@/platform/media/ebook/EbookView.types';

const contentsPathOf = ({ packaging }: Book) => packaging.navPath || packaging.ncxPath || '';

const childrenOf = (parent: Element | null | undefined, name: string) =>
  [...(parent?.children ?? [])].filter(({ localName }) => localName === name);

function listedChapters(parent?: Element): Chapter[] {
  return childrenOf(childrenOf(parent, 'ol')[0], 'li').map((item) => {
    const link = item.firstElementChild;
    const subitems = listedChapters(item);
    // A heading without a link leads to the first entry under it.
    return { label: link?.textContent ?? '', href: link?.getAttribute('href') ?? subitems[0]?.href ?? '', subitems };
  });
}

function mappedChapters(parent: Element | null): Chapter[] {
  return childrenOf(parent, 'navPoint').map((point) => ({
    label: childrenOf(point, 'navLabel')[0]?.textContent ?? '',
    href: childrenOf(point, 'content')[0]?.getAttribute('src') ?? '',
    subitems: mappedChapters(point),
  }));
}

/** The entries of a table of contents in either of its forms: EPUB 3's list, or EPUB 2's map. */
export function chaptersIn(contents: Document): Chapter[] {
  const lists = [...contents.querySelectorAll('nav')];
  const list = lists.find((nav) => nav.getAttribute('epub:type')?.split(' ').includes('toc')) ?? lists[0];
  return list ? listedChapters(list) : mappedChapters(contents.querySelector('navMap'));
}

/** None where the table is missing or damaged. The engine's own reading loses entries whose ids aren't unique. */
export async function readChapters(book: Book): Promise<Chapter[]> {
  try {
    return chaptersIn((await book.load(contentsPathOf(book))) as Document);
  } catch {
    return [];
  }
}

/** Books write an entry's address from the package, from the root, from the table's own folder, or as a bare name. */
export function placeOf(book: Book, href: string): string {
  const [file = '', anchor] = href.split('#');
  const fromContents = new URL(`./${file}`, `https://book.invalid/${contentsPathOf(book)}`).pathname.slice(1);
  const namesake = Object.values(book.packaging.manifest).find((item) => item.href.endsWith(`/${file}`))?.href;
  const found = [file, file.replace(/^\/+/, ''), fromContents, namesake].find((path) => path && book.spine.get(path));
  return found ? found + (anchor ? `#${anchor}` : '') : href;
}

type Spot = { sectionIndex: number; page: number };

/** The first entry that begins on the page, else the last one before it. `chosen` wins among those on the page. */
export function chapterAt(
  entries: (Spot & { href: string })[],
  { sectionIndex, page }: Spot,
  chosen?: string,
): string | undefined {
  const distance = (entry: Spot) => entry.sectionIndex - sectionIndex || entry.page - page;
  const onPage = entries.filter((entry) => distance(entry) === 0);
  const entry = onPage.find(({ href }) => href === chosen) ?? onPage[0];
  return (entry ?? entries.findLast((other) => distance(other) < 0))?.href;
}
