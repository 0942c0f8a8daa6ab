import type { Book } from 'epubjs';
import { chapterAt, chaptersIn, placeOf } from '@/platform/media/ebook/bookChapters';

const parse = (xml: string) => new DOMParser().parseFromString(xml, 'application/xml');
const point = (name: string, inner = '') =>
  `<navPoint id="same"><navLabel><text>${name}</text></navLabel><content src="${name}.html"/>${inner}</navPoint>`;

test('entries with one and the same id stay apart, and a bare heading leads to its first entry', () => {
  const b = { label: 'b', href: 'b.html', subitems: [] };
  expect(chaptersIn(parse(`<ncx><navMap>${point('a', point('b')) + point('b')}</navMap></ncx>`))).toEqual([
    { label: 'a', href: 'a.html', subitems: [b] },
    b,
  ]);
  const list = '<nav e:type="toc"><ol><li><span>Part</span><ol><li><a href="b.html">b</a></li></ol></li></ol></nav>';
  expect(chaptersIn(parse(`<html xmlns:epub="e"><nav/>${list.replace('e:', 'epub:')}</html>`))).toEqual([
    { label: 'Part', href: 'b.html', subitems: [b] },
  ]);
});

test.each([
  ['/text/one.html#x', 'text/one.html#x'],
  ['../text/one.html', 'text/one.html'],
  ['one.html#x', 'text/one.html#x'],
  ['lost.html', 'lost.html'],
])('the entry %s leads to %s', (href, place) => {
  const packaging = { navPath: 'nav/contents.html', manifest: { one: { href: 'text/one.html' } } };
  const book = { packaging, spine: { get: (path: string) => path === 'text/one.html' } };
  expect(placeOf(book as unknown as Book, href)).toBe(place);
});

test.each([
  [2, undefined, 'a'],
  [3, undefined, 'b'],
  [3, 'c', 'c'],
  [4, 'a', 'c'],
])('page %i, after choosing %s, stands under %s', (page, chosen, href) => {
  const entries = Object.entries({ a: 1, b: 3, c: 3 }).map(([href, page]) => ({ href, page, sectionIndex: 0 }));
  expect(chapterAt([...entries, { href: 'd', page: 1, sectionIndex: 1 }], { sectionIndex: 0, page }, chosen)).toBe(
    href,
  );
});
