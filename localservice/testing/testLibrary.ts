import { setTimeout } from 'node:timers/promises';
import type { StudySetSort } from '../../src/contract/models/studySet.ts';
import type { RunningServer } from '../server.ts';
import { addStudySet, type NewStudySet } from '../student/library/studySets.ts';
import { STATISTICS } from '../student/samples/materials.ts';
import type { JobsWish } from './jobSwitches.ts';
import { signInTestUser, type TestApi } from './testClient.ts';

export type TestLibrary = Awaited<ReturnType<typeof signInWithLibrary>>;

export const NOT_FOUND = { status: 404 };
export const CUSTOM_ORDER: StudySetSort = { sortBy: 'custom', sortDirection: 'desc' };

/** The set once nothing is under way any more. Methods that wait for a failed reading are not. */
export async function whenSettled(api: TestApi, id: string) {
  for (;;) {
    const set = await api.studySets.get({ id });
    const isWriting = Object.values(set.componentStatus ?? {}).some((each) => ['pending', 'generating'].includes(each));
    if (set.generationStatus === 'failed' || (set.generationStatus === 'completed' && !isWriting)) return set;
    await setTimeout(25);
  }
}

/** A new signed-in user, with short ways to fill and to read their library. */
export async function signInWithLibrary(server: RunningServer) {
  const user = await signInTestUser(server);
  const { api } = user;

  /** Every set of the library or of a folder, read page by page. */
  async function listAll(sort: Partial<StudySetSort> = {}, folderId?: string) {
    const read = (after?: string) =>
      folderId ? api.folders.listStudySets({ id: folderId, ...sort, after }) : api.studySets.list({ ...sort, after });
    let page = await read();
    const sets = [...page.studySets];
    while (page.hasMore) {
      page = await read(sets.at(-1)?._id);
      sets.push(...page.studySets);
    }
    return sets;
  }

  return {
    ...user,
    listAll,
    names: async (sort?: Partial<StudySetSort>, folderId?: string) =>
      (await listAll(sort, folderId)).map((set) => set.name),
    /** Answers its id. The material has four facts. */
    addSet: (name: string, fields: Partial<NewStudySet> = {}) =>
      addStudySet(server.service.db, user.id, { name, material: STATISTICS, fileType: 'text', ...fields }),
    /** Answers its id at once, as the app gets it. */
    createSet: async (sourceContent: string | string[], name?: string) =>
      (await api.content.createStudySet({ sourceContent, name })).data._id,
    settled: (id: string) => whenSettled(api, id),
    setJobs: async (state: JobsWish['state'], only?: JobsWish['only']) => {
      const wish: JobsWish = { userId: user.id, state, only };
      await fetch(`${server.origin}/local/test/jobs`, { method: 'POST', body: JSON.stringify(wish) });
    },
    addFolder: async (name: string, studySetIds?: string[]) => (await api.folders.create({ name, studySetIds }))._id,
  };
}
