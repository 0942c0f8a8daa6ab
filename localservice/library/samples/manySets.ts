import { STUDY_STATUSES } from '../../../src/service/contract/constants.ts';
import type { Database } from '../../database/database.ts';
import { addSample, type Sample } from './addSample.ts';
import * as materials from './materials.ts';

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
      .map((sample) => ({ id: addSample(db, userId, sample, { folderId, now }), name: sample.name }))
      .toReversed(),
  );
}
