/*
 * Makes the job that writes one method of a study set. It gathers the set's name, its text and the
 * stored options into one wish and offers two ways to fulfil it, by the model or by rules.
 * `writeInTurn` decides between them, and both stop with the same signal.
 */
import type { StudyMethodOptions } from '../../../src/contract/inputs/studySets.ts';
import type { Database } from '../../ground/database/database.ts';
import type { JobKind } from '../../ground/jobs/jobs.ts';
import type { Ask } from '../../models/languageModel/inTime.ts';
import type { Models } from '../../models/models.ts';
import { inWriter } from '../../skills/writing/inWriter.ts';
import { writeWithModel } from '../../skills/writing/withModel/writeWithModel.ts';
import { putMethod } from './generation.ts';
import { methodJob } from './methodJob.ts';
import { materialOf } from './studySets.ts';
import { writeInTurn } from './writeInTurn.ts';

/** The methods of a set share its reading, and so its place. */
export const writingJob = (stores: { db: Database; models: Models }): JobKind => ({
  sharesPlace: true,
  ...methodJob(stores.db, 3, async (set, row, signal) => {
    const { method } = row;
    if (method === 'liveTutor') throw new Error('This service has no live tutor.');
    const material = { name: set.name, text: materialOf(stores.db, set.id) };
    const options = JSON.parse(row.options) as StudyMethodOptions;
    const wish = { method, material, options, language: row.language ?? undefined };
    const ways = {
      byModel: (ask: Ask) => writeWithModel(wish, ask, signal),
      byRules: () => inWriter(material, 'writeMethod', [method, material, options], signal),
    };
    const items = await writeInTurn(stores, set.id, row, ways, signal);
    // Storing is left to the function that is returned. If writing throws or is stopped, there is
    // none, and no unfinished items are put in place.
    return () => putMethod(stores.db, set.id, { ...row, status: 'completed' }, items);
  }),
});
