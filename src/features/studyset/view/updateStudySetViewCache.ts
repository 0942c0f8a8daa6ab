import type { QueryClient, QueryKey } from '@tanstack/react-query';
import { DEFAULT_STUDY_SET_SORT } from '@/contract/constants';
import type { StudySet, StudySetListPage, StudySetSort } from '@/contract/models/studySet';
import { updateStudySetView, type StudySetView } from '@/contract/rules/studySetView';
import { LIST_FAMILIES, patchEntry, studySetKey } from '@/features/library/data/queryKeys';
import {
  flattenStudySetPages,
  refetchFirstStudySetListPage,
  updateStudySetList,
  type PagedStudySets,
} from '@/features/library/data/studySetPages';

function sortOf(key: QueryKey): StudySetSort {
  const isSort = (part: unknown): part is StudySetSort => typeof part === 'object' && part !== null && 'sortBy' in part;
  return key.find(isSort) ?? DEFAULT_STUDY_SET_SORT;
}

/** Brings a recorded view into every cached list and the cached set, so that the library's order is right on return. */
export function updateStudySetViewCache(cache: QueryClient, view: StudySetView) {
  const lists = LIST_FAMILIES.flatMap((queryKey) =>
    cache.getQueriesData<PagedStudySets | StudySetListPage>({ queryKey }),
  );

  for (const [key, list] of lists) {
    if (!list) continue;
    if ('pages' in list) {
      const hasMore = list.pages.at(-1)?.hasMore ?? false;
      updateStudySetList(cache, key, (sets) => updateStudySetView(sets, view, sortOf(key), hasMore));
      const isEmptied = hasMore && flattenStudySetPages(cache.getQueryData<PagedStudySets>(key)).length === 0;
      if (isEmptied) void refetchFirstStudySetListPage(cache, key);
    } else {
      const studySets = updateStudySetView(list.studySets, view, sortOf(key), list.hasMore);
      if (studySets !== list.studySets) patchEntry<StudySetListPage>(cache, key, () => ({ ...list, studySets }));
    }
  }

  patchEntry<StudySet>(cache, studySetKey(view._id), (set) => updateStudySetView([set], view)[0] ?? set);
}
