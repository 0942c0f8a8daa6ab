import { StackActions } from '@react-navigation/native';
import { STUDY_METHODS, type StudyMethod } from '@/contract/constants';
import type { StudySet } from '@/contract/models/studySet';
import { emptyStudySetProgress } from '@/contract/rules/progress';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import type { RootStackParams } from '@/core/navigation/routes';
import { nativeSheetRegistry } from '@/ui/sheets/nativeSheetRegistry';

/**
 * The one way in which a new set opens: above the screen that it was made from, which may be another set's. A route that is
 * pushed while a sheet closes would be removed with it.
 */
export async function openCreatedStudySet(params: RootStackParams['StudySet']) {
  await nativeSheetRegistry.whenAllHidden();
  rootNavigationRef.dispatch(StackActions.push('StudySet', params));
}

const forEachMethod = <Value>(value: Value) =>
  Object.fromEntries(STUDY_METHODS.map((method) => [method, value])) as Record<StudyMethod, Value>;

/** Stands for a set whose material is still being read, so that its screen can open at once. */
export function placeholderStudySet(_id: string, folderId: string | undefined): StudySet {
  const now = new Date().toISOString();
  return {
    _id,
    name: '',
    folderId: folderId ?? null,
    createdAt: now,
    lastModified: now,
    generationStatus: 'extracting',
    componentStatus: forEachMethod('pending'),
    studyMethods: forEachMethod(false),
    progress: emptyStudySetProgress(),
  };
}
