import type { SchoolLevel } from '../constants.ts';

/** Both ends are included. */
export function range(first: number, last: number): number[] {
  return Array.from({ length: last - first + 1 }, (_, offset) => first + offset);
}

export function countsUniversityYears(level: SchoolLevel | undefined): boolean {
  return level === 'undergraduate' || level === 'graduate';
}

export function schoolYearsFor(level?: SchoolLevel): number[] {
  if (level === 'elementary') return range(0, 8);
  if (level === 'high_school') return range(9, 12);
  return countsUniversityYears(level) ? range(1, 6) : [];
}

export function isSchoolYearOfLevel({
  schoolLevel,
  schoolYear,
}: {
  schoolLevel?: SchoolLevel;
  schoolYear?: number;
}): boolean {
  return schoolYear === undefined || schoolYearsFor(schoolLevel).includes(schoolYear);
}
