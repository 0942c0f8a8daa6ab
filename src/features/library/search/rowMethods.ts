import type { StudySet } from '@/contract/models/studySet';
import type { ShownStudyMethod } from '@/features/library/model/studyMethods';

export const METHOD_BUTTON_SIZE = 32;
export const METHOD_GAP = 8;
const PITCH = METHOD_BUTTON_SIZE + METHOD_GAP;

/** Not the order of a library card. */
const ROW_ORDER: readonly ShownStudyMethod[] = [
  'notes',
  'personalTutor',
  'flashcards',
  'quiz',
  'writtenTests',
  'fillInTheBlank',
  'podcast',
];

/** The chosen methods, ready or not. */
export function rowMethods({ studyMethods }: Pick<StudySet, 'studyMethods'>): ShownStudyMethod[] {
  return ROW_ORDER.filter((method) => studyMethods?.[method]);
}

/** How many buttons fit beside the whole name, leaving room for the badge that counts the rest. */
export function visibleMethodCount(count: number, widths: { row: number; name: number; badge: number }): number {
  const room = widths.row - widths.name - METHOD_GAP;
  if (widths.row === 0 || count * PITCH <= room) return count;
  return Math.max(0, Math.floor((room - widths.badge) / PITCH));
}
