/*
 * Keeps the questionnaire as JSON in two columns of the user's row, one for finished answers and
 * one for progress. Only finished answers are read back here.
 */
import type { SavedOnboardingAnswers } from '../../../src/contract/models/user.ts';
import type { Database } from '../../ground/database/database.ts';

type Progress = { step: string; answers: Partial<SavedOnboardingAnswers> };

export function readOnboardingAnswers(db: Database, userId: string) {
  const row = db.get<{ json: string | null }>('SELECT onboarding_answers AS json FROM users WHERE id = ?', userId);
  // A missing user and a NULL column both give undefined.
  return row?.json ? (JSON.parse(row.json) as SavedOnboardingAnswers) : undefined;
}

export function saveOnboardingAnswers(db: Database, userId: string, answers: SavedOnboardingAnswers) {
  // One statement stores the answers and drops the progress, so neither happens without the other.
  const finish = 'UPDATE users SET onboarding_answers = ?, onboarding_progress = NULL WHERE id = ?';
  db.run(finish, JSON.stringify(answers), userId);
}

export function saveOnboardingProgress(db: Database, userId: string, progress: Progress) {
  db.run('UPDATE users SET onboarding_progress = ? WHERE id = ?', JSON.stringify(progress), userId);
}
