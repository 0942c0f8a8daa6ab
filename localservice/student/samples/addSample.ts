/*
 * Adds sample study sets and folders to a user's library, with the ages, states and items that a
 * sample asks for. What is written from a text is kept in memory under that text, so further sets
 * with it reuse the work. With a sample key, an existing set or folder is looked up first and its
 * id answered, which makes repeated calls harmless to what the user already has.
 */
import type { FolderColor, StudyMethod, StudyStatus } from '../../../src/contract/constants.ts';
import type { StudySetFileType } from '../../../src/contract/models/studySet.ts';
import type { Database } from '../../ground/database/database.ts';
import { nameOfText } from '../../skills/reading/naming.ts';
import { chatSuggestions } from '../../skills/writing/chatSuggestions.ts';
import { writeMethod } from '../../skills/writing/writeMethod.ts';
import { addFolder } from '../library/folders.ts';
import { putMethod, type StoredItem } from '../library/generation.ts';
import { addStudySet } from '../library/studySets.ts';

const HOUR_MS = 3_600_000;

/** A set in a state that never moves on. */
export type Sample = {
  name: string;
  material: string;
  fileType: StudySetFileType;
  /**
   * Counted back from `now`. Without `modified` the time of creation is taken, and without
   * `viewed` the set has no time of viewing.
   */
  hoursAgo: { created: number; modified?: number; viewed?: number };
  extraction?: 'extracting' | 'failed';
  /**
   * Only the methods named here are added to the set.
   */
  methods?: Partial<Record<StudyMethod, 'generating' | 'completed' | 'failed'>>;
  /** Dealt out to each method's items in turn. */
  statuses?: StudyStatus[];
};

type Place = { sampleKey?: string; folderId?: string; now?: number };

/** Thousands of numbered sets share a handful of texts, which are written only once. */
const written = new Map<string, { suggestions: string[]; items: Partial<Record<StudyMethod, StoredItem[]>> }>();

function writtenFrom(text: string) {
  const material = { name: nameOfText(text) ?? '', text };
  // Suggestions are written when a text is first met, but a method's items wait until a completed
  // sample needs them.
  const known = written.get(text) ?? { suggestions: chatSuggestions(material), items: {} };
  written.set(text, known);
  return {
    suggestions: known.suggestions,
    // A podcast gets no items, even when completed. The other lists are shared between sets, so
    // callers must copy an item before changing it, as addSample does.
    itemsOf: (method: StudyMethod) =>
      method === 'podcast' ? [] : (known.items[method] ??= writeMethod(method, material)),
  };
}

export function findSample(db: Database, table: 'study_sets' | 'folders', userId: string, sampleKey: string) {
  // SQL takes no placeholder for a table's name, so it is put into the text, and the parameter's
  // type allows just these two.
  return db.get<{ id: string }>(`SELECT id FROM ${table} WHERE user_id = ? AND sample_key = ?`, userId, sampleKey)?.id;
}

/** Answers the set's id. Under a `sampleKey` that the user has already, nothing is added. */
export function addSampleOnce(db: Database, userId: string, sample: Sample, place: Place & { sampleKey: string }) {
  return findSample(db, 'study_sets', userId, place.sampleKey) ?? addSample(db, userId, sample, place);
}

export function addSample(db: Database, userId: string, sample: Sample, { now = Date.now(), ...place }: Place) {
  const { hoursAgo, extraction, methods = {}, statuses = [], ...described } = sample;
  // With `now` at 10,800,000, 1.5 hours ago is 5,400,000. Rounding keeps the times whole when the
  // hours are fractions.
  const timeOf = (hours: number) => Math.round(now - hours * HOUR_MS);
  const createdAt = timeOf(hoursAgo.created);
  const { suggestions, itemsOf } = writtenFrom(sample.material);
  const id = addStudySet(db, userId, {
    ...described,
    ...place,
    createdAt,
    lastModified: timeOf(hoursAgo.modified ?? hoursAgo.created),
    lastViewed: hoursAgo.viewed === undefined ? undefined : timeOf(hoursAgo.viewed),
    readingStatus: extraction,
    chatSuggestions: extraction ? [] : suggestions,
  });

  for (const method of Object.keys(methods) as StudyMethod[]) {
    const status = methods[method] ?? 'completed';
    // A method that is generating or has failed is stored without items. With two statuses, the
    // items get the first, the second, the first again and so on. An empty list gives the index
    // NaN, and so an undefined status.
    const items = (status === 'completed' ? itemsOf(method) : []).map((item, index) => ({
      ...item,
      status: statuses[index % statuses.length],
    }));
    putMethod(db, id, { method, status, requested_at: createdAt, regenerations: 0, options: '{}' }, items);
  }
  return id;
}

export function addSampleFolder(
  db: Database,
  userId: string,
  sampleKey: string,
  folder: { name: string; color: FolderColor },
) {
  // A folder that is found keeps its own name and colour, whatever `folder` says.
  return findSample(db, 'folders', userId, sampleKey) ?? addFolder(db, userId, { ...folder, sampleKey });
}
