import type { GenerationStatus } from '@/contract/constants';
import { translate } from '@/core/localisation/translate';
import {
  enabledStudyMethods,
  failedStudyMethods,
  isStudyMethodGenerating,
  isStudySetCreating,
  isStudySetGenerating,
  isStudySetReadingMaterial,
  methodsShownBeingCreated,
  readyMethods,
  strandedStudyMethods,
  studySetEntryTab,
  studySetMethodRow,
  type GenerationFields,
} from '@/features/library/model/generation';
import { materialReadingTitle, studySetGeneratingLabel } from '@/features/library/model/generationLabels';
import {
  STUDY_METHOD_ORDER,
  studyMethodAccent,
  studyMethodForTab,
  studyMethodTint,
} from '@/features/library/model/studyMethods';
import type { ThemeColors } from '@/ui/theme/palette';

type Statuses = NonNullable<GenerationFields['componentStatus']>;

/** Every method that is named in `chosen` is chosen. */
function setOf(generationStatus: GenerationStatus, chosen: Statuses = {}, others: Statuses = {}): GenerationFields {
  const studyMethods = Object.fromEntries(Object.keys(chosen).map((method) => [method, true]));
  return { generationStatus, studyMethods, componentStatus: { ...chosen, ...others } };
}

const STATES = { reading: isStudySetReadingMaterial, generating: isStudySetGenerating, creating: isStudySetCreating };

test.each<[GenerationFields, string, string, string]>([
  [{ generationStatus: 'pending' }, 'reading generating', 'add', 'addMethods'],
  [setOf('extracting'), 'reading generating', 'add', 'addMethods'],
  [setOf('extracting', { quiz: 'pending' }), 'reading generating creating', 'content', 'methods'],
  [setOf('generating'), 'generating creating', 'add', 'none'],
  [setOf('completed', { quiz: 'generating' }), 'generating creating', 'content', 'methods'],
  [setOf('completed', { quiz: 'generating', notes: 'completed' }), 'generating', 'notes', 'methods'],
  [setOf('completed', { flashcards: 'completed', personalTutor: 'completed' }), '', 'tutorLesson', 'methods'],
  [setOf('completed', { quiz: 'failed', notes: undefined }), '', 'notes', 'methods'],
  [setOf('completed', {}, { flashcards: 'failed', quiz: 'failed' }), '', 'quiz', 'addMethods'],
  [setOf('completed', {}, { quiz: 'completed', notes: 'generating' }), '', 'add', 'addMethods'],
  [setOf('completed', { liveTutor: 'generating' }), '', 'add', 'addMethods'],
  [setOf('failed', { quiz: 'completed', notes: 'pending' }), '', 'add', 'methods'],
  [setOf('failed'), '', 'add', 'none'],
])('%j is "%s", opens on %s and has the footer %s', (set, ...expected) => {
  const states = Object.entries(STATES).flatMap(([name, holds]) => (holds(set) ? [name] : []));
  expect([states.join(' '), studySetEntryTab(set), studySetMethodRow(set)]).toEqual(expected);
});

test('chosen methods come in the order of the card, ready ones in that of the tabs', () => {
  const set = setOf('completed', { notes: 'pending', personalTutor: 'completed', flashcards: 'completed' });
  expect(enabledStudyMethods(set)).toEqual(['flashcards', 'personalTutor', 'notes']);
  expect(readyMethods(set)).toEqual(['personalTutor', 'flashcards']);
  expect(methodsShownBeingCreated(set)).toEqual(['notes']);
  expect(methodsShownBeingCreated(setOf('generating'))).toEqual(['flashcards', 'quiz', 'notes']);
});

test('methods that wait for material which could not be read are stranded, and not being made', () => {
  const waiting: Statuses = { quiz: 'completed', notes: 'pending', podcast: 'generating' };
  const tell = (set: GenerationFields) => [
    STUDY_METHOD_ORDER.filter((method) => isStudyMethodGenerating(set, method)),
    strandedStudyMethods(set),
  ];
  expect(tell(setOf('extracting', waiting))).toEqual([['notes', 'podcast'], []]);
  expect(tell(setOf('failed', waiting))).toEqual([[], ['notes', 'podcast']]);
});

test.each<[Statuses | undefined, boolean, string[]]>([
  [undefined, true, []],
  [{ podcast: 'completed', quiz: 'failed', liveTutor: 'failed' }, true, ['quiz', 'podcast']],
  [{ podcast: 'completed' }, false, []],
  [{ podcast: 'generating' }, true, []],
])('of %j, with failed audio %p, %j have failed', (statuses, hasAudioFailed, expected) => {
  expect(failedStudyMethods(statuses, hasAudioFailed)).toEqual(expected);
});

const THREE: Statuses = { notes: 'pending', quiz: 'generating', flashcards: 'generating' };

test.each([
  [setOf('extracting', THREE), "We're reading your lecture"],
  [setOf('pending'), "We're making your study methods"],
  [setOf('completed', { quiz: 'generating', notes: 'completed' }), 'Making Quiz'],
  [setOf('completed', { podcast: 'pending', writtenTests: 'pending' }), 'Making Written Test and Podcast'],
  [setOf('completed', THREE), 'Making Flashcards, Quiz and Notes'],
  [setOf('completed', { ...THREE, podcast: 'pending' }), 'Making 4 study methods'],
])('%j is labelled "%s"', (set, expected) => {
  expect(studySetGeneratingLabel({ ...set, fileType: 'PDF' }, translate)).toBe(expected);
});

test('what the tables do not know gets a fallback or nothing', () => {
  const colors = {} as ThemeColors;
  expect(['epub', undefined].map(materialReadingTitle)).toEqual(["We're reading your file", "We're reading your file"]);
  expect(['tutorLesson', 'content'].map(studyMethodForTab)).toEqual(['personalTutor', undefined]);
  expect([studyMethodTint('liveTutor', colors), studyMethodAccent('toString', colors)]).toEqual([undefined, undefined]);
});
