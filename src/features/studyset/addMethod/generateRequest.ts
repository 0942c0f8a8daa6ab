import type { StudyMethodOptions } from '@/contract/inputs/studySets';
import type { ShownStudyMethod } from '@/features/library/model/studyMethods';
import { buildOptionsPayload, type OptionValues } from '@/features/studyset/options/optionValues';

/** The first of them is the tab that opens. */
const REQUEST_ORDER: readonly ShownStudyMethod[] = [
  'notes',
  'quiz',
  'flashcards',
  'podcast',
  'personalTutor',
  'writtenTests',
  'fillInTheBlank',
];

export type ValuesByMethod = Partial<Record<ShownStudyMethod, OptionValues>>;

export function generateRequest(selection: readonly ShownStudyMethod[], valuesByMethod: ValuesByMethod) {
  const methods = REQUEST_ORDER.filter((method) => selection.includes(method));
  const options = methods.reduce<StudyMethodOptions>((all, method) => {
    const { speakers, ...values } = valuesByMethod[method] ?? {};
    // Here speakers count only as a pair.
    return { ...all, ...buildOptionsPayload(method, speakers?.length === 2 ? { ...values, speakers } : values) };
  }, {});
  return { methods, options };
}
