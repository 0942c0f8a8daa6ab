import { STUDY_STATUSES, type StudyStatus } from '../constants.ts';
import type { StudyProgress } from '../models/progress.ts';

export type MasteryLevel = 'master' | 'expert' | 'advanced' | 'intermediate' | 'beginner';
export type NextStep = { focus: 'levelUp' } | { focus: Exclude<StudyStatus, 'mastered'>; count: number };
/** `sharePercent` is not rounded. */
export type StageShare = { status: StudyStatus; count: number; sharePercent: number };

export function emptyStudySetProgress(): StudyProgress {
  return { unfamiliar: 0, learning: 0, familiar: 0, mastered: 0 };
}

export function progressTotal(progress?: Partial<StudyProgress>): number {
  return STUDY_STATUSES.reduce((total, status) => total + (progress?.[status] ?? 0), 0);
}

export function knownStatus(value: unknown): StudyStatus {
  return STUDY_STATUSES.find((status) => status === value) ?? 'unfamiliar';
}

/** One stage up or down the ladder, and no further than its ends. */
export function getNextStatus(current: string | null | undefined, isCorrect: boolean): StudyStatus {
  const status = knownStatus(current);
  return STUDY_STATUSES[STUDY_STATUSES.indexOf(status) + (isCorrect ? 1 : -1)] ?? status;
}

export function countByStatus(items: readonly { status?: unknown }[]): StudyProgress {
  const progress = emptyStudySetProgress();
  for (const item of items) progress[knownStatus(item.status)] += 1;
  return progress;
}

export function isFullyMastered(progress?: StudyProgress): boolean {
  const total = progressTotal(progress);
  return total > 0 && progress?.mastered === total;
}

export function percentageOf(part: number, total: number): number {
  return total > 0 ? Math.round((part / total) * 100) : 0;
}

/** Largest remainder method; of equal remainders the earlier one gets the point. */
export function percentagesSummingToHundred(counts: readonly number[]): number[] {
  const total = sum(counts);
  if (total === 0) return counts.map(() => 0);

  // Whole remainders, because fractions that are equal on paper differ in their last bits.
  const shares = counts.map((count) => ({
    percent: Math.floor((count * 100) / total),
    remainder: (count * 100) % total,
  }));
  const missing = 100 - sum(shares.map(({ percent }) => percent));
  const roundedUp = [...shares].sort((a, b) => b.remainder - a.remainder).slice(0, missing);
  return shares.map((share) => share.percent + (roundedUp.includes(share) ? 1 : 0));
}

/** "master" takes every item: a share that only rounds to 100 stays "expert". */
export function masteryLevel(progress: StudyProgress): MasteryLevel {
  if (isFullyMastered(progress)) return 'master';
  const percent = percentageOf(progress.mastered, progressTotal(progress));
  if (percent >= 75) return 'expert';
  if (percent >= 50) return 'advanced';
  return percent >= 25 ? 'intermediate' : 'beginner';
}

export function nextStep(progress: StudyProgress): NextStep {
  if (isFullyMastered(progress)) return { focus: 'levelUp' };
  const focus = (['unfamiliar', 'learning'] as const).find((status) => progress[status] > 0) ?? 'familiar';
  return { focus, count: progress[focus] };
}

export function stageShares(progress: StudyProgress): StageShare[] {
  const total = progressTotal(progress);
  return STUDY_STATUSES.map((status) => ({
    status,
    count: progress[status],
    sharePercent: total > 0 ? (progress[status] / total) * 100 : 0,
  }));
}

function sum(numbers: readonly number[]): number {
  return numbers.reduce((total, number) => total + number, 0);
}
