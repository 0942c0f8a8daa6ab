/*
 * Maps a user's settings to columns of their row in users, where NULL means not chosen. Reading
 * turns NULL into undefined, and saving turns undefined into NULL, which coalesce takes as "keep
 * the old value". So savePreferences can replace a choice but not take it back. The email opt-out
 * is always either on or off and has a writer of its own.
 */
import type { StudySetLayout, UserTheme } from '../../../src/contract/constants.ts';
import type { StudySetSort } from '../../../src/contract/models/studySet.ts';
import type { UserProfile } from '../../../src/contract/models/user.ts';
import type { Database } from '../../ground/database/database.ts';

type Preferences = Pick<UserProfile, 'language' | 'theme' | 'studySetLayout' | 'studySetSort' | 'soundEffects'>;

/**
 * The two flags are numbers because SQLite has no boolean type.
 */
type Row = {
  language: string | null;
  theme: UserTheme | null;
  layout: StudySetLayout | null;
  sortBy: StudySetSort['sortBy'] | null;
  sortDirection: StudySetSort['sortDirection'] | null;
  soundEffects: number | null;
  emailOptOut: number;
};

/** What the user never chose is absent. */
export function readPreferences(db: Database, userId: string): Preferences & { emailOptOut: boolean } {
  const row = db.get<Row>(
    `SELECT language, theme, study_set_layout AS layout, study_set_sort_by AS sortBy,
       study_set_sort_direction AS sortDirection, sound_effects AS soundEffects, email_opt_out AS emailOptOut
     FROM users WHERE id = ?`,
    userId,
  );
  // For an unknown user everything is undefined and emailOptOut false. A sort counts only when
  // both of its halves are stored.
  return {
    language: row?.language ?? undefined,
    theme: row?.theme ?? undefined,
    studySetLayout: row?.layout ?? undefined,
    studySetSort:
      row?.sortBy && row.sortDirection ? { sortBy: row.sortBy, sortDirection: row.sortDirection } : undefined,
    soundEffects: row?.soundEffects == null ? undefined : row.soundEffects === 1,
    emailOptOut: row?.emailOptOut === 1,
  };
}

/** Changes the given preferences and leaves the others. */
export function savePreferences(db: Database, userId: string, changes: Preferences) {
  // With { soundEffects: false } the value bound is 0, which isn't NULL and is stored. The other
  // settings bind NULL and keep what they had.
  db.run(
    `UPDATE users SET language = coalesce(?, language), theme = coalesce(?, theme),
       study_set_layout = coalesce(?, study_set_layout), study_set_sort_by = coalesce(?, study_set_sort_by),
       study_set_sort_direction = coalesce(?, study_set_sort_direction), sound_effects = coalesce(?, sound_effects)
     WHERE id = ?`,
    changes.language ?? null,
    changes.theme ?? null,
    changes.studySetLayout ?? null,
    changes.studySetSort?.sortBy ?? null,
    changes.studySetSort?.sortDirection ?? null,
    changes.soundEffects === undefined ? null : Number(changes.soundEffects),
    userId,
  );
}

export function saveEmailOptOut(db: Database, userId: string, optOut: boolean) {
  db.run('UPDATE users SET email_opt_out = ? WHERE id = ?', Number(optOut), userId);
}
