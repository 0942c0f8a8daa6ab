import { cache, lettersOf, page, paged, studySet } from '@/features/library/data/testing/renderLibraryHook';
import type { StudySet } from '@/contract/models/studySet';
import {
  flattenStudySetPages,
  isStudySetListStalled,
  nextStudySetListAnchor,
  replaceStudySetListPage,
  updateStudySetList,
  type PagedStudySets,
} from '@/features/library/data/studySetPages';

const KEY = ['studySets', 'some sort'];
const listOf = (pages: string[]) => paged(...pages.map((letters) => page(letters)));

test.each([
  { pages: ['ABC+'], flat: 'ABC', anchor: 'C', isStalled: false },
  { pages: ['ABC+', 'CD'], flat: 'ABCD', anchor: undefined, isStalled: false },
  { pages: ['ABC+', 'DA+'], flat: 'ABCD', anchor: 'A', isStalled: false },
  { pages: ['AB+', 'C+', 'AC+'], flat: 'ABC', anchor: 'C', isStalled: true },
  { pages: ['ABC+', '+'], flat: 'ABC', anchor: 'C', isStalled: true },
  { pages: ['ABC+', ''], flat: 'ABC', anchor: undefined, isStalled: true },
  { pages: ['+'], flat: '', anchor: undefined, isStalled: false },
])('the pages $pages read as "$flat" and go on after $anchor', ({ pages, ...expected }) => {
  const list = listOf(pages);
  expect({
    flat: lettersOf(flattenStudySetPages(list)),
    anchor: nextStudySetListAnchor(page(pages.at(-1) ?? ''), list.pages),
    isStalled: isStudySetListStalled(list),
  }).toEqual(expected);
});

test.each([
  ['a set that rose from further down', undefined, 'HAB+', 'HABCDEFGIJ'],
  ['a new set', 'C', 'XDE+', 'ABCXDEFGHIJ'],
  ['a set that has gone', 'C', 'DFG+', 'ABCDFGHIJ'],
  ['a set that sank', undefined, 'BCD+', 'BCDEFGHIJ'],
  ['the end', 'I', '', 'ABCDEFGHI'],
])('a page that was read anew brings %s', (_, after, letters, expected) => {
  cache.setQueryData(KEY, listOf(['ABC+', 'DEF+', 'GHI+', 'J+']));
  replaceStudySetListPage(cache, KEY, after, page(letters));
  expect(lettersOf(flattenStudySetPages(cache.getQueryData(KEY)))).toBe(expected);
});

describe('an edit', () => {
  test.each<[string, (sets: StudySet[]) => StudySet[], string[]]>([
    ['that removes a set', (sets) => sets.slice(1), ['BCD+', 'E']],
    ['that adds two', (sets) => [studySet('X'), studySet('Y'), ...sets], ['XYA+', 'BCDE']],
  ])('%s leaves the difference to the last page', (_, change, expected) => {
    cache.setQueryData(KEY, listOf(['ABC+', 'DE']));
    updateStudySetList(cache, KEY, change);
    expect(cache.getQueryData(KEY)).toEqual({ pages: listOf(expected).pages, pageParams: [undefined, 'C'] });
  });

  test('writes nothing without a list or without a change', () => {
    updateStudySetList(cache, KEY, () => [studySet('A')]);
    expect(cache.getQueryData(KEY)).toBeUndefined();

    const list = cache.setQueryData<PagedStudySets>(KEY, listOf(['AB+', 'BC']));
    updateStudySetList(cache, KEY, (sets) => sets);
    expect(cache.getQueryData(KEY)).toBe(list);
  });
});
