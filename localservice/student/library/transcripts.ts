import type { TranscriptLine } from '../../../src/contract/models/studySet.ts';
import type { Database } from '../../ground/database/database.ts';

/** What is said in a set's recording or video, and when. Its words alone are the set's material. */
export function transcriptOf(db: Database, setId: string) {
  const stored = db.get<{ lines: string }>('SELECT lines FROM study_transcripts WHERE study_set_id = ?', setId);
  return stored && (JSON.parse(stored.lines) as TranscriptLine[]);
}

export function putTranscript(db: Database, setId: string, lines: TranscriptLine[] | undefined) {
  db.run('DELETE FROM study_transcripts WHERE study_set_id = ?', setId);
  if (!lines) return;
  db.run('INSERT INTO study_transcripts (study_set_id, lines) VALUES (?, ?)', setId, JSON.stringify(lines));
}
