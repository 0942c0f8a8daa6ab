import type { RunningServer } from '../../localservice/server.ts';
import { addManySets } from '../../localservice/student/samples/manySets.ts';
import { signInTestUser } from '../../localservice/testing/testClient.ts';
import { STUDY_SET_SORT_BY_VALUES, type StudySetSortBy } from '../../src/contract/constants.ts';
import { alternate, printRatio } from './compare.ts';

const ROUNDS = 61;

async function libraryOf(server: RunningServer, count: number) {
  const { id, api } = await signInTestUser(server);
  // From the middle, so that a scan would show.
  const after = addManySets(server.service.db, id, count)[count / 2]?.id;

  return (sortBy: StudySetSortBy) => async () => {
    const started = performance.now();
    await api.studySets.list({ sortBy, sortDirection: 'desc', after });
    return { time: performance.now() - started };
  };
}

export async function benchServicePages(server: RunningServer) {
  console.log('\nThe local service: a page of 10,000 sets : of 100');
  const large = await libraryOf(server, 10_000);
  const small = await libraryOf(server, 100);

  for (const sortBy of STUDY_SET_SORT_BY_VALUES) {
    const medians = await alternate(ROUNDS, large(sortBy), small(sortBy));
    printRatio(sortBy, medians('time'), 'ms', 1.5);
  }
}
