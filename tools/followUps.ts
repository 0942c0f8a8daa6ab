// Fits the weights by which a message after a solution is understood, and prints how they judge questions that they haven't seen.
import { writeFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { Worker } from 'node:worker_threads';
import { wayOf } from '../localservice/solving/variations/variationOf.ts';
import { chancesOf, likeliest, sumOf, type Weights } from '../localservice/solving/variations/weighing/likeliest.ts';
import { fitChoices } from './followUps/fitChoices.ts';
import { commonWords, type ReadCase } from './followUps/readCases.ts';
import { ROOT } from './lib/folders.ts';

const FILE = join(ROOT, 'localservice/solving/variations/weighing/weights.json');
const FOLDS = 5;
/** Holds the weights back, so that none of them learns a question by heart. */
const RESTRAINT = 0.5;
const LEAST_WEIGHT = 0.02;
const MOST_READERS = 6;

const readShare = (share: number, shares: number) =>
  new Promise<ReadCase[]>((resolve, reject) => {
    const worker = new Worker(new URL('followUps/readCases.ts', import.meta.url), { workerData: { share, shares } });
    worker.once('message', resolve);
    worker.once('error', reject);
  });

const shares = Math.min(availableParallelism(), MOST_READERS);
const cases = (await Promise.all(Array.from({ length: shares }, (_, share) => readShare(share, shares)))).flat();

function fit(known: ReadCase[]): Weights['weights'] {
  const weights = fitChoices(
    known.map(({ none, options }) => ({
      options: [{ measures: none, isRight: !options.some(({ isRight }) => isRight) }, ...options],
    })),
    RESTRAINT,
  );
  const telling = Object.entries(weights).filter(([, weight]) => Math.abs(weight) >= LEAST_WEIGHT);
  return Object.fromEntries(telling.map(([name, weight]) => [name, Number(weight.toFixed(2))]));
}

/** What a student would get. */
function judged({ strict, none, options, ...each }: ReadCase, weights: Weights['weights']) {
  const chances = chancesOf([none, ...options.map(({ measures }) => measures)].map((all) => sumOf(all, weights)));
  const best = likeliest(options, chances);
  const alike = chances.filter((_, at) => options[at]!.answer === strict?.answer);
  const chance = alike.length > 0 ? alike.reduce((sum, one) => sum + one) : undefined;
  const way = wayOf(strict && { chance }, best);
  return { ...each, given: way === 'strict' ? strict : way === 'weighed' ? best?.option : undefined };
}

const questions = [...new Set(cases.map(({ question }) => question))];
const foldOf = new Map(questions.map((question, at) => [question, at % FOLDS]));
const all = Array.from({ length: FOLDS }, (_, fold) => {
  const [own, known] = [true, false].map((isOwn) =>
    cases.filter(({ question }) => (foldOf.get(question) === fold) === isOwn),
  ) as [ReadCase[], ReadCase[]];
  const weights = fit(known);
  return own.map((each) => judged(each, weights));
}).flat();

for (const [source, own] of Map.groupBy(all, (each) => each.source)) {
  const given = own.flatMap((each) => each.given ?? []);
  const right = given.filter(({ isRight }) => isRight).length;
  const answerable = own.filter(({ wanted }) => wanted !== '').length;
  console.log(`${source}: ${right} of ${answerable} answered right, ${given.length - right} answers wrong`);
}
if (process.argv.includes('--wrong'))
  for (const { question, said, wanted, given } of all)
    if (given && !given.isRight)
      console.log(`${question}\n  ${said}\n  ${given.answer} instead of ${wanted || 'none'}`);

writeFileSync(FILE, `${JSON.stringify({ words: commonWords(), weights: fit(cases) }, null, 2)}\n`);
