/*
 * Checks the time budget that askInTime keeps for one piece of work, with fake models that answer
 * at once. As hardly any real time passes, what is spent comes from the pace and the estimated
 * tokens. The pace also decides whether a model may write sets.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { z } from 'zod';
import { askInTime, canWriteSets, NoTimeLeft } from './inTime.ts';
import { BrokenDown, UnusableAnswer, type Model, type Pace } from './model.ts';

const schema = z.object({ said: z.string() });
const prompt = { instructions: '', messages: [{ role: 'user' as const, text: 'Tell me more. '.repeat(100) }] };

/** How many requests a model of that pace answers, and how many tokens it may write for the last one. */
async function answersOf(pace: Pace | undefined, answer: (asked: number) => string | undefined) {
  const allowed: (number | undefined)[] = [];
  const model = {
    pace,
    answer: ({ mostTokens }: { mostTokens?: number }) => {
      // push returns the new length, so answer gets the number of this request, counted from 1.
      const said = answer(allowed.push(mostTokens));
      return said === undefined ? Promise.reject(new UnusableAnswer('no end')) : Promise.resolve({ said });
    },
  } as unknown as Model;
  const ask = askInTime(model, new AbortController().signal);
  for (let request = 0; request < 50; request++) {
    try {
      await ask(prompt, schema);
    } catch (error) {
      // Other failures are passed over, as they too use up time.
      if (error instanceof NoTimeLeft) break;
    }
  }
  return { count: allowed.length, last: allowed.at(-1) };
}

test('a model answers as long as there is time for another answer like those before', async () => {
  // Some 350 tokens are read, and 250 written.
  const usual = () => 'word '.repeat(200);
  assert.equal((await answersOf(undefined, usual)).count, 50);
  // An answer takes about 350 / 100 + 250 / 15, some 20 seconds. After eight, some 18 of the 180
  // are left, less than the average, so a ninth is refused.
  const { count } = await answersOf({ reads: 100, writes: 15 }, usual);
  assert.ok(count > 7 && count <= 9, `${count}`);
  assert.ok((await answersOf({ reads: 150, writes: 27 }, usual)).count > count);
  // A failed request counts as if all its allowed tokens were written: 1000 / 15 + 3.5, some 70
  // seconds. Failure, answer and failure make about 160, and the fourth request is refused.
  const endless = await answersOf({ reads: 100, writes: 15 }, (asked) => (asked % 2 ? undefined : usual()));
  assert.ok(endless.count < 5 && (endless.last ?? 0) > 250, JSON.stringify(endless));
});

test('a model that would read too little leaves sets to rules', () => {
  // Three passages take some 64, 159 and 233 seconds at these paces, against a limit of 180.
  const paces = [undefined, { reads: 100, writes: 15 }, { reads: 40, writes: 6 }, { reads: 30, writes: 4 }];
  assert.deepEqual(
    paces.map((pace) => canWriteSets({ pace } as Model)),
    [true, true, true, false],
  );
});

test('what a model has said before it breaks down is of use, and without anything it has broken down', async () => {
  const answers = [() => Promise.resolve({ said: 'Yes.' }), () => Promise.reject(new BrokenDown('gone'))];
  const model = { pace: { reads: 100, writes: 15 }, answer: () => answers.shift()!() } as unknown as Model;
  const ask = askInTime(model, new AbortController().signal);
  assert.deepEqual(await ask(prompt, schema), { said: 'Yes.' });
  await assert.rejects(ask(prompt, schema), NoTimeLeft);
  // The model has no answer left to give here: the breakdown used up the whole budget, so it isn't
  // asked again.
  await assert.rejects(ask(prompt, schema), NoTimeLeft);
  answers.push(() => Promise.reject(new BrokenDown('gone')));
  await assert.rejects(askInTime(model, new AbortController().signal)(prompt, schema), BrokenDown);
});
