import { DEFAULT_STUDY_SET_SORT, STUDY_SET_SORT_BY_VALUES, type StudySetSortBy } from '../constants.ts';
import type { StudySetSort } from '../models/studySet.ts';

export function isStudySetSortBy(value: unknown): value is StudySetSortBy {
  return STUDY_SET_SORT_BY_VALUES.some((sortBy) => sortBy === value);
}

/** Reads a stored or received sort; each field that is not valid takes its default. */
export function parseStudySetSort(value: unknown): StudySetSort {
  const { sortBy, sortDirection }: Partial<Record<keyof StudySetSort, unknown>> =
    typeof value === 'object' && value !== null ? value : {};
  return {
    sortBy: isStudySetSortBy(sortBy) ? sortBy : DEFAULT_STUDY_SET_SORT.sortBy,
    sortDirection: sortDirection === 'asc' ? 'asc' : 'desc',
  };
}
