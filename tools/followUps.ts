// Fits the weights by which a message after a solution is understood, and prints how they judge questions that they haven't seen.
import { writeFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { Worker } from 'node:worker_threads';
import { BARS } from '../localservice/solving/variations/variationOf.ts';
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

function judged(each: ReadCase, weights: Weights['weights']) {
  const sums = [each.none, ...each.options.map(({ measures }) => measures)].map((measures) => sumOf(measures, weights));
  return { ...each, best: likeliest(each.options, chancesOf(sums)) };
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

for (const bar of [0.8, 0.85, 0.9, 0.95, 0.97]) {
  console.log(`From ${bar} on:`);
  for (const [source, own] of Map.groupBy(all, (each) => each.source)) {
    const given = own.filter(({ best }) => best && best.chance >= bar);
    const right = given.filter(({ best }) => best!.option.isRight);
    const open = own.filter(({ wanted }) => wanted !== '').length - right.length;
    console.log(
      `  ${source}: ${right.length} answered right, ${given.length - right.length} wrongly, ${open} left open`,
    );
  }
}
if (process.argv.includes('--wrong'))
  for (const { question, said, wanted, best } of all)
    if (best && best.chance >= BARS.alone && !best.option.isRight)
      console.log(
        `${best.chance.toFixed(2)} ${question} ## ${said} {${wanted}} ${best.option.question} ${best.option.answer}`,
      );

writeFileSync(FILE, `${JSON.stringify({ words: commonWords(), weights: fit(cases) }, null, 2)}\n`);
