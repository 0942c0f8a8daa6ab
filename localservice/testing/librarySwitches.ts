/*
 * Fills a user's library on request. Each POST route takes the user's id from its JSON body,
 * passes it with the service's database to the student code, and answers in JSON. The bulk routes
 * return what the sample functions give them, while the two that make a single set answer with its
 * id and name.
 */
import { Hono } from 'hono';
import type { StudyMethod, StudyStatus } from '../../src/contract/constants.ts';
import { addStudySet } from '../student/library/studySets.ts';
import { addSample, type Sample } from '../student/samples/addSample.ts';
import { addManySets } from '../student/samples/manySets.ts';
import { STATISTICS } from '../student/samples/materials.ts';
import { fillWithSamples } from '../student/samples/sampleLibrary.ts';
import { addSharedSamples } from '../student/samples/sharedSamples.ts';
import type { Service } from '../student/service.ts';

type Wish = { userId: string; folderId?: string };

/** `statuses` are dealt out to each method's items in turn. */
export type ReadySetWish = Wish & { name: string; text?: string; methods?: StudyMethod[]; statuses?: StudyStatus[] };

export function librarySwitches({ db }: Service) {
  return new Hono()
    .post('/samples', async (c) => c.json(fillWithSamples(db, (await c.req.json<Wish>()).userId)))
    .post('/shared', async (c) => c.json(addSharedSamples(db, (await c.req.json<Wish>()).userId)))
    .post('/many-sets', async (c) => {
      const { userId, count, folderId } = await c.req.json<Wish & { count: number }>();
      return c.json(addManySets(db, userId, count, folderId));
    })
    .post('/ready-set', async (c) => {
      const { userId, folderId, name, text = STATISTICS, methods = [], statuses } = await c.req.json<ReadySetWish>();
      // Each listed method becomes a key marked `completed`, so a repeated one counts once, and
      // with no methods the object stays empty.
      const sample: Sample = {
        name,
        material: text,
        fileType: 'text',
        hoursAgo: { created: 0, viewed: 0 },
        methods: Object.fromEntries(methods.map((method) => [method, 'completed'])),
        statuses,
      };
      // The transaction keeps a failure inside `addSample` from leaving a half-written set behind.
      return c.json({ id: db.transaction(() => addSample(db, userId, sample, { folderId })), name });
    })
    .post('/new-set', async (c) => {
      const { userId, name, folderId } = await c.req.json<Wish & { name: string }>();
      // `as const` keeps `fileType` the literal 'pdf' instead of widening it to string.
      const set = { name, folderId, material: STATISTICS, fileType: 'pdf', lastViewed: Date.now() } as const;
      return c.json({ id: addStudySet(db, userId, set), name });
    });
}
