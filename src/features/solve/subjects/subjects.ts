import type { IconName } from '@/ui/icons/iconMap';
import { FILLS } from '@/ui/theme/palette';

/** In the order of the pickers. */
export const SUBJECT_OPTIONS = [
  'Psychology',
  'Physics',
  'Biology',
  'Math',
  'General',
  'Chemistry',
  'Language',
  'History',
  'Economics',
] as const;

export type Subject = (typeof SUBJECT_OPTIONS)[number];

export const DEFAULT_SUBJECT: Subject = 'General';

export type SubjectTheme = {
  color: string;
  /** The nearest shade of `color` on which white text reaches a contrast of 4.5. */
  fill: string;
  icon: IconName;
};

const GENERAL: SubjectTheme = { color: '#FA4614', fill: FILLS.brand.face, icon: 'general' };

const THEMES = new Map<string, SubjectTheme>([
  ['general', GENERAL],
  ['math', { color: '#3B82F6', fill: '#2563EB', icon: 'math' }],
  ['physics', { color: '#EF4444', fill: '#DC2626', icon: 'physics' }],
  ['chemistry', { color: '#8B5CF6', fill: '#7C3AED', icon: 'chemistry' }],
  ['biology', { color: '#10B981', fill: '#04815B', icon: 'biology' }],
  ['english', { color: '#6B7280', fill: '#6B7280', icon: 'literature' }],
  ['language', { color: '#6B7280', fill: '#6B7280', icon: 'languages' }],
  ['history', { color: '#92400E', fill: '#92400E', icon: 'history' }],
  ['economics', { color: '#F59E0B', fill: '#A86200', icon: 'economics' }],
  ['psychology', { color: '#EC4899', fill: '#DB2777', icon: 'psychology' }],
]);

/** Takes any letter case. A missing or unknown subject looks like "General". */
export function getSubjectTheme(subject?: string | null): SubjectTheme {
  return THEMES.get(subject?.toLowerCase() ?? '') ?? GENERAL;
}
