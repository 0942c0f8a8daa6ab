import type { Database } from '../database/database.ts';
import { inChild } from '../jobs/inChild.ts';
import { materialOf, type StudySetRow } from '../library/studySets.ts';
import type { speakableSentences } from './weightiest.ts';

const finding = inChild<{ speakableSentences: typeof speakableSentences }>(new URL('weightiest.ts', import.meta.url));

/** A set's key points in the order of its text, each a sentence or two to show and to `speak`. None unless English. */
export function speakableKeyPoints(db: Database, set: StudySetRow, signal?: AbortSignal): Promise<string[]> {
  const material = { name: set.name, text: materialOf(db, set.id) };
  return finding('speakableSentences', [material], { seconds: 120, megabytes: 1024, signal });
}
