import { ALL_STUDY_SETS } from '@/features/library/data/queryKeys';

/** The folder of a new set: the one that its creation was started with, or else the one that the library shows. */
export function resolveCreationFolderId(override: string | undefined, shownFolderId: string | undefined) {
  return override === ALL_STUDY_SETS ? undefined : override || shownFolderId;
}
