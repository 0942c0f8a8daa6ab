import type { SchoolLevel } from '@/contract/constants';
import { countsUniversityYears } from '@/contract/rules/schoolYears';
import type { MessageKey, Translate } from '@/core/localisation/translate';

const LEVEL_LABELS: Partial<Record<SchoolLevel, MessageKey>> = {
  elementary: 'Elementary school',
  high_school: 'Secondary school',
  undergraduate: 'Undergrad student',
  graduate: 'Graduate student',
};

const UNIVERSITY_YEARS: MessageKey[] = [
  'First year',
  'Second year',
  'Third year',
  'Fourth year',
  'Fifth year',
  'Sixth year',
];

export function schoolLevelLabel(t: Translate, level: SchoolLevel) {
  return t(LEVEL_LABELS[level] ?? 'Other');
}

export function schoolYearLabel(t: Translate, level: SchoolLevel | undefined, year: number) {
  if (!countsUniversityYears(level)) return year === 0 ? t('Kindergarten') : t('Grade {grade}', { grade: year });
  const label = UNIVERSITY_YEARS[year - 1];
  return label ? t(label) : '';
}
