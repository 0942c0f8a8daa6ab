import type { Database } from '../../ground/database/database.ts';
import { inChild } from '../../ground/jobs/inChild.ts';
import type { KeyPoints, speakableSentences } from '../../skills/speaking/weightiest.ts';
import { materialOf, type StudySetRow } from './studySets.ts';

const finding = inChild<{ speakableSentences: typeof speakableSentences }>(
  new URL('../../skills/speaking/weightiest.ts', import.meta.url),
);

/** A set's key points in the order of its text, each a sentence or two to show and to `speak`. None where nothing can be said. */
export function speakableKeyPoints(db: Database, set: StudySetRow, signal?: AbortSignal): Promise<KeyPoints> {
  const material = { name: set.name, text: materialOf(db, set.id) };
  return finding('speakableSentences', [material], { seconds: 120, megabytes: 1024, signal });
}
