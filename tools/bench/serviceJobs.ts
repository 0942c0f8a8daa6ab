import { setTimeout } from 'node:timers/promises';
import type { RunningServer } from '../../localservice/server.ts';
import { addManySets } from '../../localservice/student/samples/manySets.ts';
import { uploadTestFile } from '../../localservice/testing/testClient.ts';
import { bookFile } from '../../localservice/testing/testFiles.ts';
import { signInWithLibrary } from '../../localservice/testing/testLibrary.ts';
import type { StudyMethod } from '../../src/contract/constants.ts';
import { alternate, median, printRatio } from './compare.ts';

const ROUNDS = 5;
const METHODS: StudyMethod[] = ['flashcards', 'quiz', 'writtenTests', 'fillInTheBlank', 'notes', 'personalTutor'];

export async function benchServiceJobs(server: RunningServer) {
  console.log('\nThe local service: from a PDF to six methods');
  const { id: userId, api, createSet, settled } = await signInWithLibrary(server);
  addManySets(server.service.db, userId, 100);

  async function jobOf(pageCount: number) {
    const url = await uploadTestFile(api, bookFile(pageCount), 'book.pdf');
    return async () => {
      const started = performance.now();
      const id = await createSet(url);
      await api.studySets.generate({ id, methods: METHODS });
      const { componentStatus } = await settled(id);
      if (METHODS.some((method) => componentStatus?.[method] !== 'completed')) throw new Error('A job failed.');
      return { time: performance.now() - started };
    };
  }

  async function pagesDuring(work: Promise<unknown>) {
    let isDone = false;
    const done = work.finally(() => (isDone = true));
    const times = [];
    while (!isDone) {
      const started = performance.now();
      await api.studySets.list({ sortBy: 'createdAt', sortDirection: 'asc' });
      times.push(performance.now() - started);
      await setTimeout(20);
    }
    await done;
    return { time: median(times) };
  }

  const [long, short] = [await jobOf(200), await jobOf(20)];
  printRatio('200 pages : 20 pages', (await alternate(ROUNDS, long, short))('time'), 'ms', 12);
  const pages = await alternate(
    ROUNDS,
    () => pagesDuring(long()),
    () => pagesDuring(setTimeout(1000)),
  );
  printRatio('a library page meanwhile : when idle', pages('time'), 'ms', 2);
}
