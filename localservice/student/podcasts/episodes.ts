/*
 * Keeps one podcast episode for a study set as a row of the `podcasts` table, and finds, adds and
 * copies such rows.
 */
import type { Database } from '../../ground/database/database.ts';

export type EpisodeRow = {
  study_set_id: string;
  file_key: string;
  format: 'mp3' | 'wav';
  size: number;
  duration_ms: number;
  speaker1: string;
  speaker2: string;
  /**
   * The turns as JSON text, which is parsed when the episode is read.
   */
  conversation: string;
};

export function findEpisode(db: Database, setId: string) {
  return db.get<EpisodeRow>('SELECT * FROM podcasts WHERE study_set_id = ?', setId);
}

/** The set must have the method, and no episode yet. */
export function addEpisode(db: Database, row: EpisodeRow) {
  db.run(
    `INSERT INTO podcasts (study_set_id, file_key, format, size, duration_ms, speaker1, speaker2, conversation)
     VALUES (?, ?, ?, ?, ?, ?, ?, ?)`,
    ...[
      row.study_set_id,
      row.file_key,
      row.format,
      row.size,
      row.duration_ms,
      row.speaker1,
      row.speaker2,
      row.conversation,
    ],
  );
}

/**
 * The copy names the same `file_key`, so both sets share one audio file, which must stay while
 * either row exists. Without an episode nothing happens.
 */
export function copyEpisode(db: Database, originalId: string, copyId: string) {
  const episode = findEpisode(db, originalId);
  if (episode) addEpisode(db, { ...episode, study_set_id: copyId });
}
