import type { Book, NavItem } from 'epubjs';
import type { Chapter } from '@/platform/media/ebook/EbookView.types';

export function readChapters(entries: NavItem[]): Chapter[] {
  return entries.map(({ label, href, subitems = [] }) => ({ label, href, subitems: readChapters(subitems) }));
}

/** Books write an entry's address from the package, from the root, or from the table of contents' own folder. */
export function placeOf(book: Book, href: string): string {
  const contentsPath = book.packaging.navPath || book.packaging.ncxPath || '';
  const { pathname, hash } = new URL(href, `https://book.invalid/${contentsPath}`);
  return [href, href.replace(/^\/+/, ''), pathname.slice(1) + hash].find((place) => book.spine.get(place)) ?? href;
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
