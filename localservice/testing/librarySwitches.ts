import { Hono } from 'hono';
import { addManySets } from '../library/samples/manySets.ts';
import { STATISTICS } from '../library/samples/materials.ts';
import { fillWithSamples } from '../library/samples/sampleLibrary.ts';
import { addSharedSamples } from '../library/samples/sharedSamples.ts';
import { addStudySet } from '../library/studySets.ts';
import type { Service } from '../service.ts';

type Wish = { userId: string; folderId?: string };

export function librarySwitches({ db }: Service) {
  return new Hono()
    .post('/samples', async (c) => c.json(fillWithSamples(db, (await c.req.json<Wish>()).userId)))
    .post('/shared', async (c) => c.json(addSharedSamples(db, (await c.req.json<Wish>()).userId)))
    .post('/many-sets', async (c) => {
      const { userId, count, folderId } = await c.req.json<Wish & { count: number }>();
      return c.json(addManySets(db, userId, count, folderId));
    })
    .post('/new-set', async (c) => {
      const { userId, name, folderId } = await c.req.json<Wish & { name: string }>();
      const set = { name, folderId, material: STATISTICS, fileType: 'pdf', lastViewed: Date.now() } as const;
      return c.json({ id: addStudySet(db, userId, set), name });
    });
}
