import { STUDY_STATUSES } from '../../../src/contract/constants.ts';
import type { Database } from '../../ground/database/database.ts';
import { addSample, findSample, type Sample } from './addSample.ts';
import * as materials from './materials.ts';

const SAMPLE_KEY = 'numbered';

const COURSES = [
  { course: 'Physiology', material: materials.HEART },
  { course: 'Statistics', material: materials.STATISTICS },
  { course: 'Contract Law', material: materials.CONTRACT_LAW },
  { course: 'Organic Chemistry', material: materials.ORGANIC_CHEMISTRY },
  { course: 'Linear Algebra', material: materials.LINEAR_ALGEBRA },
] as const;

function numberedSample(index: number): Sample {
  const { course, material } = COURSES[index % COURSES.length] ?? COURSES[0];
  return {
    name: `${course}, Lecture ${index + 1}`,
    material,
    fileType: 'pdf',
    hoursAgo: { created: 48 + index * 3, modified: 24 + index * 2, viewed: 1 + index },
    methods: { flashcards: 'completed', quiz: 'completed', notes: 'completed' },
    statuses: STUDY_STATUSES.slice(index % 3, 2 + (index % 4) + (index % 3)),
  };
}

/** Ready sets, "… Lecture 1" to "… Lecture <count>": in that order in the custom order and wherever the newest is first. */
export function addManySets(db: Database, userId: string, count: number, folderId?: string) {
  const now = Date.now();
  const samples = Array.from({ length: count }, (_, index) => numberedSample(index));
  return db.transaction(() =>
    samples
      .toReversed()
      .map((sample) => ({
        id: addSample(db, userId, sample, { sampleKey: SAMPLE_KEY, folderId, now }),
        name: sample.name,
      }))
      .toReversed(),
  );
}

export function hasManySets(db: Database, userId: string) {
  return findSample(db, 'study_sets', userId, SAMPLE_KEY) !== undefined;
}

export function removeManySets(db: Database, userId: string) {
  db.run('DELETE FROM study_sets WHERE user_id = ? AND sample_key = ?', userId, SAMPLE_KEY);
}
