// Works out a great many questions, each of which takes some milliseconds.
import { availableParallelism } from 'node:os';
import { isMainThread, parentPort, Worker, workerData } from 'node:worker_threads';
import { answersTo } from '../../localservice/solving/variations/weighing/readings.ts';

const MOST_WORKERS = 6;

const solveShare = (questions: string[]) =>
  new Promise<string[]>((resolve, reject) => {
    const worker = new Worker(new URL(import.meta.url), { workerData: questions });
    worker.once('message', resolve);
    worker.once('error', reject);
  });

export async function answersFor(questions: ReadonlySet<string>): Promise<Map<string, string>> {
  const all = [...questions];
  const workers = Math.min(availableParallelism(), MOST_WORKERS);
  const shares = Array.from({ length: workers }, (_, share) => all.filter((_, at) => at % workers === share));
  const answers = await Promise.all(shares.map(solveShare));
  return new Map(shares.flatMap((share, at) => share.map((question, place) => [question, answers[at]![place]!])));
}

if (!isMainThread) parentPort!.postMessage((workerData as string[]).map(answersTo));
