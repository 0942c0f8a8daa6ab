import type { StudyMethod } from '../../src/contract/constants.ts';
import type { StudyMethodOptions } from '../../src/contract/inputs/studySets.ts';
import type { Database } from '../database/database.ts';
import { inChild } from '../jobs/inChild.ts';
import type { Models } from '../model/models.ts';
import type { Material } from '../writing/material.ts';
import type { writeMethod, WrittenItem } from '../writing/writeMethod.ts';
import { putMethod } from './generation.ts';
import { methodJob } from './methodJob.ts';
import { materialOf } from './studySets.ts';

const writing = inChild<{ writeMethod: typeof writeMethod }>(new URL('../writing/writeMethod.ts', import.meta.url));
const BOUNDS = { seconds: 120, megabytes: 1024 };

type Wish = { method: StudyMethod; material: Material; options: StudyMethodOptions };

/** The items of one method. All that decides who writes them stands here. */
function writeItems({ method, material, options }: Wish, signal: AbortSignal): Promise<WrittenItem[]> {
  return writing('writeMethod', [method, material, options], { ...BOUNDS, signal });
}

export const writingJob = ({ db }: { db: Database; models: Models }) =>
  methodJob(db, 3, async (set, row, signal) => {
    if (row.method === 'liveTutor') throw new Error('This service has no live tutor.');
    const material = { name: set.name, text: materialOf(db, set.id) };
    const options = JSON.parse(row.options) as StudyMethodOptions;
    const items = await writeItems({ method: row.method, material, options }, signal);
    return () => putMethod(db, set.id, { ...row, status: 'completed' }, items);
  });
