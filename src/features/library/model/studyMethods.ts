import type { StudyMethod } from '@/contract/constants';
import { msg } from '@/core/localisation/translate';
import type { IconName } from '@/ui/icons/iconMap';
import { withAlpha } from '@/ui/theme/color';
import type { ThemeColors } from '@/ui/theme/palette';

/** The methods that a set shows. The live tutor is started, never generated, and has no place in these tables. */
export type ShownStudyMethod = Exclude<StudyMethod, 'liveTutor'>;

/** The order on cards and in lists. */
export const STUDY_METHOD_ORDER: readonly ShownStudyMethod[] = [
  'flashcards',
  'quiz',
  'fillInTheBlank',
  'writtenTests',
  'personalTutor',
  'notes',
  'podcast',
];

/** The order of a set's tabs, and in which its entry tab is chosen. */
export const STUDY_METHOD_ENTRY_ORDER: readonly ShownStudyMethod[] = [
  'personalTutor',
  'quiz',
  'flashcards',
  'podcast',
  'fillInTheBlank',
  'writtenTests',
  'notes',
];

export const STUDY_METHOD_TAB = {
  flashcards: 'flashcards',
  quiz: 'quiz',
  fillInTheBlank: 'fillInTheBlank',
  writtenTests: 'writtenTests',
  personalTutor: 'tutorLesson',
  notes: 'notes',
  podcast: 'podcast',
} as const satisfies Record<ShownStudyMethod, string>;

/** "content" shows the set's material, "add" offers methods to choose. */
export type StudySetTab = (typeof STUDY_METHOD_TAB)[ShownStudyMethod] | 'content' | 'add';

export const STUDY_METHOD_LABELS = {
  flashcards: msg('Flashcards'),
  quiz: msg('Quiz'),
  fillInTheBlank: msg('Fill in the Blank'),
  writtenTests: msg('Written Test'),
  personalTutor: msg('Personal Tutor'),
  notes: msg('Notes'),
  podcast: msg('Podcast'),
} as const satisfies Record<ShownStudyMethod, string>;

export const STUDY_METHOD_ICONS: Record<ShownStudyMethod, IconName> = {
  flashcards: 'flashcards',
  quiz: 'quiz',
  fillInTheBlank: 'fill-in-the-blank',
  writtenTests: 'written-test',
  personalTutor: 'tutor-lesson',
  notes: 'notes',
  podcast: 'podcast',
};

const METHOD_COLORS = {
  flashcards: { tint: 'brand', alpha: 0.15, accent: 'brand' },
  quiz: { tint: 'sky', alpha: 0.15, accent: 'sky' },
  fillInTheBlank: { tint: 'honey', alpha: 0.2, accent: 'honeyText' },
  writtenTests: { tint: 'grape', alpha: 0.15, accent: 'grape' },
  personalTutor: { tint: 'mint', alpha: 0.15, accent: 'mintText' },
  notes: { tint: 'action', alpha: 0.15, accent: 'actionText' },
  podcast: { tint: 'pink', alpha: 0.15, accent: 'pink' },
} as const satisfies Record<ShownStudyMethod, { tint: keyof ThemeColors; alpha: number; accent: keyof ThemeColors }>;

export function isShownStudyMethod(value: unknown): value is ShownStudyMethod {
  return STUDY_METHOD_ORDER.some((method) => method === value);
}

export function studyMethodTint(method: ShownStudyMethod, colors: ThemeColors): string;
export function studyMethodTint(method: string, colors: ThemeColors): string | undefined;
export function studyMethodTint(method: string, colors: ThemeColors) {
  if (!isShownStudyMethod(method)) return undefined;
  const { tint, alpha } = METHOD_COLORS[method];
  return withAlpha(colors[tint], alpha);
}

export function studyMethodAccent(method: ShownStudyMethod, colors: ThemeColors): string;
export function studyMethodAccent(method: string, colors: ThemeColors): string | undefined;
export function studyMethodAccent(method: string, colors: ThemeColors) {
  return isShownStudyMethod(method) ? colors[METHOD_COLORS[method].accent] : undefined;
}

export function studyMethodForTab(tab: string): ShownStudyMethod | undefined {
  return STUDY_METHOD_ENTRY_ORDER.find((method) => STUDY_METHOD_TAB[method] === tab);
}
