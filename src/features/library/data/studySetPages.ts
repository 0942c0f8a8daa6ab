import type { InfiniteData, QueryClient, QueryKey } from '@tanstack/react-query';
import type { StudySet, StudySetListPage } from '@/contract/models/studySet';
import { LIST_FAMILIES, patchEntry } from '@/features/library/data/queryKeys';

/** The pages read so far, each with the id of the set that it was read after. */
export type PagedStudySets = InfiniteData<StudySetListPage, string | undefined>;

type Pages = Pick<PagedStudySets, 'pages'>;

/** The recent list is a single page; all others are paged. */
type CachedList = PagedStudySets | StudySetListPage;

/** A set that moved between two reads shows once, where it was first seen. */
export function flattenStudySetPages(list?: Pages): StudySet[] {
  const byId = new Map<string, StudySet>();
  for (const set of list?.pages.flatMap((page) => page.studySets) ?? []) {
    if (!byId.has(set._id)) byId.set(set._id, set);
  }
  return [...byId.values()];
}

export function nextStudySetListAnchor(lastPage: StudySetListPage, pages: StudySetListPage[]): string | undefined {
  if (!lastPage.hasMore) return undefined;
  return pages.flatMap((page) => page.studySets.slice(-1)).at(-1)?._id;
}

/** Whether the last page brought nothing new, so that paging on would go round in circles. */
export function isStudySetListStalled(list?: Pages): boolean {
  const earlier = [...(list?.pages ?? [])];
  const last = earlier.pop();
  if (!last || earlier.length === 0) return false;
  const seen = new Set(earlier.flatMap((page) => page.studySets.map((set) => set._id)));
  return last.studySets.every((set) => seen.has(set._id));
}

/** Pours the changed list back into the pages, which keep their sizes. The last one takes the rest. */
export function updateStudySetList(cache: QueryClient, key: QueryKey, change: (sets: StudySet[]) => StudySet[]) {
  patchEntry<PagedStudySets>(cache, key, (list) => {
    const before = flattenStudySetPages(list);
    const after = change(before);
    if (after === before) return list;

    const rest = [...after];
    const pages = list.pages.map((page, index) => ({
      ...page,
      studySets: index < list.pages.length - 1 ? rest.splice(0, page.studySets.length) : rest,
    }));
    return { ...list, pages };
  });
}

/** The page on which the list's card of that number stands. */
export function pageHolding(pages: readonly StudySetListPage[], card: number): number {
  let end = 0;
  return pages.findIndex((page) => card < (end += page.studySets.length));
}

/** Puts a page that was read anew from behind the set `after` into the list, where its sets may have moved or gone. */
export function replaceStudySetListPage(
  cache: QueryClient,
  key: QueryKey,
  after: string | undefined,
  { studySets: fresh, hasMore }: StudySetListPage,
) {
  const freshIds = new Set(fresh.map((set) => set._id));
  let isLastPage = false;
  updateStudySetList(cache, key, (sets) => {
    const start = sets.findIndex((set) => set._id === after) + 1;
    const reach = sets.slice(start, start + 2 * fresh.length).map((set) => set._id);
    // What stood above the page's last set and isn't on the page has gone. Sets that rose to the page hide nothing else.
    const lastKept = fresh.findLast((set) => reach.includes(set._id));
    const end = start + (lastKept ? reach.indexOf(lastKept._id) + 1 : 0);
    const others = (from: number, to?: number) => sets.slice(from, to).filter((set) => !freshIds.has(set._id));
    const below = hasMore ? others(end) : [];
    isLastPage = below.length === 0;
    return [...others(0, start), ...fresh, ...below];
  });
  if (!isLastPage) return;
  patchEntry<PagedStudySets>(cache, key, (list) => ({
    ...list,
    pages: list.pages.map((page, index) => (index === list.pages.length - 1 ? { ...page, hasMore } : page)),
  }));
}

/** Cuts the list back to its first page and reads that again. */
export async function refetchFirstStudySetListPage(cache: QueryClient, queryKey: QueryKey) {
  cache.setQueryData<PagedStudySets>(
    queryKey,
    (list) => list && { pages: list.pages.slice(0, 1), pageParams: [undefined] },
  );
  await cache.refetchQueries({ queryKey, exact: true });
}

/** Every cached list of either family that holds the set, with its entry there. */
function listsHolding(cache: QueryClient, id: string) {
  return LIST_FAMILIES.flatMap((queryKey) => cache.getQueriesData<CachedList>({ queryKey })).flatMap(([key, list]) => {
    if (!list) return [];
    const entry = ('pages' in list ? flattenStudySetPages(list) : list.studySets).find((set) => set._id === id);
    return entry ? [{ key, entry }] : [];
  });
}

export function findListedStudySet(cache: QueryClient, id: string): StudySet | undefined {
  return listsHolding(cache, id)[0]?.entry;
}

/** Writes the fields into the set's entry in every cached list. */
export function changeListedStudySet(cache: QueryClient, id: string, fields: Partial<StudySet>) {
  const changePage = (page: StudySetListPage) => ({
    ...page,
    studySets: page.studySets.map((set) => (set._id === id ? { ...set, ...fields } : set)),
  });
  for (const { key } of listsHolding(cache, id)) {
    patchEntry<CachedList>(cache, key, (list) =>
      'pages' in list ? { ...list, pages: list.pages.map(changePage) } : changePage(list),
    );
  }
}
