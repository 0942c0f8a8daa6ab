import type { StudyMethod } from '@/contract/constants';
import type { StudySet } from '@/contract/models/studySet';
import {
  isShownStudyMethod,
  STUDY_METHOD_ENTRY_ORDER,
  STUDY_METHOD_ORDER,
  STUDY_METHOD_TAB,
  type ShownStudyMethod,
  type StudySetTab,
} from '@/features/library/model/studyMethods';

/** What these rules read of a study set. */
export type GenerationFields = Pick<StudySet, 'generationStatus' | 'componentStatus' | 'studyMethods'>;

/** The footer of a library card: method tiles, nothing, or a button to add methods. */
export type MethodRow = 'methods' | 'none' | 'addMethods';

const USUAL_METHODS: readonly ShownStudyMethod[] = ['flashcards', 'quiz', 'notes'];

export function enabledStudyMethods(set: GenerationFields): ShownStudyMethod[] {
  return STUDY_METHOD_ORDER.filter((method) => set.studyMethods?.[method]);
}

/** In the order of the set's tabs. A chosen method without a status counts as ready. */
export function readyMethods(set: GenerationFields): ShownStudyMethod[] {
  return STUDY_METHOD_ENTRY_ORDER.filter(
    (method) => set.studyMethods?.[method] && (set.componentStatus?.[method] ?? 'completed') === 'completed',
  );
}

function isAwaited(set: GenerationFields, method: StudyMethod) {
  if (!isShownStudyMethod(method) || !set.studyMethods?.[method]) return false;
  const status = set.componentStatus?.[method];
  return status === 'pending' || status === 'generating';
}

/** When the material could not be read, the service leaves the methods waiting, though nothing will come of them. */
export function strandedStudyMethods(set: GenerationFields): ShownStudyMethod[] {
  return set.generationStatus === 'failed' ? STUDY_METHOD_ORDER.filter((method) => isAwaited(set, method)) : [];
}

export function isStudyMethodGenerating(set: GenerationFields, method: StudyMethod): boolean {
  return set.generationStatus !== 'failed' && isAwaited(set, method);
}

export function generatingStudyMethods(set: GenerationFields): ShownStudyMethod[] {
  return STUDY_METHOD_ORDER.filter((method) => isStudyMethodGenerating(set, method));
}

/** Chosen or not. A podcast whose script was written has failed all the same when its audio did. */
export function failedStudyMethods(statuses: StudySet['componentStatus'], hasPodcastAudioFailed = false) {
  return STUDY_METHOD_ORDER.filter(
    (method) =>
      statuses?.[method] === 'failed' ||
      (method === 'podcast' && hasPodcastAudioFailed && statuses?.podcast === 'completed'),
  );
}

/** What the creating scene shows: the usual three until the service names any. */
export function methodsShownBeingCreated(set: GenerationFields): readonly ShownStudyMethod[] {
  const generating = generatingStudyMethods(set);
  return generating.length > 0 ? generating : USUAL_METHODS;
}

export function isStudySetReadingMaterial({ generationStatus }: GenerationFields): boolean {
  return generationStatus === 'pending' || generationStatus === 'extracting';
}

function isMakingMethods(set: GenerationFields): boolean {
  return set.generationStatus === 'generating' || generatingStudyMethods(set).length > 0;
}

/** Whether the service is still at work on the set, which is therefore polled. */
export function isStudySetGenerating(set: GenerationFields): boolean {
  return isStudySetReadingMaterial(set) || isMakingMethods(set);
}

/** Its first methods are being made, and there is nothing to study yet. */
export function isStudySetCreating(set: GenerationFields): boolean {
  return isMakingMethods(set) && readyMethods(set).length === 0;
}

/** The tab that a set opens on when the caller names none. */
export function studySetEntryTab(set: GenerationFields): StudySetTab {
  if (set.generationStatus === 'failed') return 'add';
  const method =
    readyMethods(set)[0] ?? STUDY_METHOD_ENTRY_ORDER.find((each) => set.componentStatus?.[each] === 'failed');
  if (method) return STUDY_METHOD_TAB[method];
  return enabledStudyMethods(set).length > 0 ? 'content' : 'add';
}

export function studySetMethodRow(set: GenerationFields): MethodRow {
  if (enabledStudyMethods(set).length > 0) return 'methods';
  return isStudySetCreating(set) || set.generationStatus === 'failed' ? 'none' : 'addMethods';
}
