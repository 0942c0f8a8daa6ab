/*
 * Sends requests the whole way from a model's queues down to a real child process, and kills that
 * process to see what is answered all the same. Each test opens its own model with `openParrot`,
 * which also empties `engines`, so that counts and indexes begin anew. As the tests share that
 * list, they have to run one after the other.
 */
import assert from 'node:assert/strict';
import { once } from 'node:events';
import { syncBuiltinESMExports } from 'node:module';
import os from 'node:os';
import { test, type TestContext } from 'node:test';
import { z } from 'zod';
import { ownModelsWith, PARROT_SAYS, parrotFile, processesOf } from '../../../testing/parrot.ts';
import { openModels } from '../../models.ts';
import { BrokenDown, type Prompt } from '../model.ts';

const PROMPT: Prompt = { instructions: 'You are a tutor.', messages: [{ role: 'user', text: 'What do leaves do?' }] };
const CARDS = z.object({ cards: z.array(z.object({ asks: z.string(), isHard: z.boolean() })) });
const STANDING = new AbortController().signal;

const engines = processesOf('engine.ts');

async function openParrot(t: TestContext, weights?: Buffer<ArrayBuffer>) {
  const models = openModels(undefined, undefined, ownModelsWith(weights));
  t.after(models.close);
  // Emptied in place: new processes are added to this same array.
  engines.length = 0;
  return (await models.inUse())!;
}

const said = async (pieces: AsyncIterable<string>) => (await Array.fromAsync(pieces)).join('');

test('it writes piece by piece, and answers in the shape that is asked for', async (t) => {
  const model = await openParrot(t);
  assert.deepEqual([model.name, await model.seesPictures(STANDING)], ['parrot', false]);
  const pieces = await Array.fromAsync(model.write(PROMPT, STANDING));
  assert.deepEqual([pieces.join(''), pieces.length], [PARROT_SAYS, 6]);
  const answer = await model.answer(PROMPT, CARDS, { signal: STANDING });
  assert.deepEqual(answer, { cards: [{ asks: PARROT_SAYS, isHard: true }] });
  assert.equal(engines.length, 1);
});

test('whoever waits is answered while a job is at work, which goes on afterwards', async (t) => {
  const model = await openParrot(t);
  // Loads the model first, so that the job meets an engine that is ready.
  await model.ahead?.read(PROMPT, STANDING);
  const long = { ...PROMPT, instructions: 'Leaves turn light into sugar. '.repeat(100) };
  const order: string[] = [];
  const job = model.answer(long, CARDS, { isJob: true, signal: STANDING }).then(() => order.push('job'));
  await Promise.all([
    said(model.write(PROMPT, STANDING)).then(() => order.push('reply')),
    model.answer(PROMPT, CARDS, { signal: STANDING }).then(() => order.push('answer')),
  ]);
  await job;
  assert.deepEqual(order.toSorted(), ['answer', 'job', 'reply']);
  // Reply and answer have lanes of their own, so either may come first. The job rests before its
  // next piece while one of them is awaited.
  assert.equal(order.at(-1), 'job');
});

test('what is stopped ends at once, and leaves the model to others', async (t) => {
  const model = await openParrot(t);
  const stop = new AbortController();
  const pieces = model.write(PROMPT, stop.signal);
  await pieces.next();
  stop.abort(new Error('Stopped'));
  await assert.rejects(pieces.next(), /Stopped/);
  // Leaving the loop stops a text without any signal: the generator's `finally` gives its turn
  // back, which the next request needs.
  for await (const piece of model.write(PROMPT, STANDING)) if (piece) break;
  assert.equal(await said(model.write(PROMPT, STANDING)), PARROT_SAYS);
  assert.equal(engines.length, 1);
});

test('where its process dies, a text goes on where it broke off, and an answer is asked for again', async (t) => {
  const model = await openParrot(t);
  const pieces = model.write(PROMPT, STANDING);
  const { value: first } = await pieces.next();
  engines[0]?.kill('SIGKILL');
  // The same generator goes on: it sends the first piece along as a begun answer, so the new
  // process writes just the rest.
  assert.equal(first + (await said(pieces)), PARROT_SAYS);

  const answer = model.answer(PROMPT, CARDS, { signal: STANDING });
  engines.at(-1)?.kill('SIGKILL');
  assert.equal((await answer).cards.length, 1);
  assert.ok(engines.length > 1);
});

test('a request over which it dies twice is given up, and the next one is answered', async (t) => {
  const model = await openParrot(t);
  // This process has loaded before it is killed, so its end counts as no failed load. Two failed
  // loads in a row would have the last request here refused.
  await said(model.write(PROMPT, STANDING));
  const answer = model.answer(PROMPT, CARDS, { signal: STANDING });
  const isGivenUp = assert.rejects(answer, BrokenDown);
  for (const number of [1, 2]) {
    while (engines.length < number) await new Promise(setImmediate);
    const engine = engines[number - 1]!;
    if (number === 2) await once(engine, 'message');
    engine.kill('SIGKILL');
  }
  await isGivenUp;
  assert.equal(await said(model.write(PROMPT, STANDING)), PARROT_SAYS);
});

test('a file that can’t be loaded breaks down at once, and isn’t tried again with each request', async (t) => {
  const model = await openParrot(t, parrotFile().subarray(0, 200_000));
  await assert.rejects(said(model.write(PROMPT, STANDING)), BrokenDown);
  await assert.rejects(said(model.write(PROMPT, STANDING)), BrokenDown);
  // Each request is tried twice, but after the second failed load `start` throws for five minutes,
  // before it forks a third process.
  assert.equal(engines.length, 2);
});

test('whoever may not change its priority is answered all the same, by one process', async (t) => {
  const refused = t.mock.method(os, 'setPriority', () => {
    throw new Error('permission denied');
  });
  // Named imports of `node:os` see the replaced function only after this, and the restored one
  // only after the second call.
  syncBuiltinESMExports();
  t.after(() => (refused.mock.restore(), syncBuiltinESMExports()));
  const model = await openParrot(t);
  assert.equal(await said(model.write(PROMPT, STANDING)), PARROT_SAYS);
  assert.deepEqual([refused.mock.callCount(), engines.length], [1, 1]);
});

test('it is unloaded when nobody has asked for a while, and loaded again for the next one', async (t) => {
  // Has to come before the model sets its first timer. `setImmediate` and the messages of the
  // process stay real.
  t.mock.timers.enable({ apis: ['setTimeout'] });
  const model = await openParrot(t);
  assert.equal(await said(model.write(PROMPT, STANDING)), PARROT_SAYS);
  const unloaded = once(engines[0]!, 'exit');
  // First it is measured, since nobody waits for anything.
  t.mock.timers.tick(3000);
  await once(engines[0]!, 'message');
  // The time until unloading starts when the measured pace has been taken in, which may be after
  // the first tick: so it ticks until the process is killed.
  while (!engines[0]!.killed) {
    t.mock.timers.tick(10 * 60_000);
    await new Promise(setImmediate);
  }
  await unloaded;
  assert.equal(await said(model.write(PROMPT, STANDING)), PARROT_SAYS);
  assert.equal(engines.length, 2);
});
