/*
 * Runs openModels against small HTTP servers on this machine, whose answers, refusals and stalls
 * are scripted. Most tests get a named model from modelSaying, ask it through `judge` or `write`,
 * and then count `server.asked` to show what was asked again and what was remembered or shared.
 * Tests of choice change `server.lists` instead. Where waiting matters, the clock is mocked and
 * moved by hand, and a test first lets requests reach the server before it moves the clock or
 * stops them.
 */
import assert from 'node:assert/strict';
import { once } from 'node:events';
import { createServer, request as forward } from 'node:http';
import type { AddressInfo } from 'node:net';
import { test, type TestContext } from 'node:test';
import { z } from 'zod';
import { startModelServer, type Script } from '../testing/modelServer.ts';
import { startModelsSite } from '../testing/modelsSite.ts';
import { temporaryFolder } from '../testing/testServer.ts';
import { modelAtWork } from './atWork.ts';
import type { Prompt } from './languageModel/model.ts';
import { byModelOrRules, openModels } from './models.ts';
import { openOwnModels } from './ownModels/ownModels.ts';

const PROMPT: Prompt = {
  instructions: 'Mark the answer.',
  messages: [{ role: 'user', text: 'Water boils at 100 °C.' }],
};
const VERDICT = z.object({ right: z.boolean() });
/**
 * Nobody keeps its controller, so it can't be aborted: for requests that are to run to their end.
 */
const STANDING = new AbortController().signal;

/** A model that says what `script` tells, request by request. */
async function modelSaying(t: TestContext, ...script: Script[]) {
  // Each request takes the next script. When none is left, the answer is a right verdict, so a
  // test scripts only the requests that it is about.
  const server = await startModelServer(() => script.shift() ?? { says: '{"right":true}' });
  t.after(server.stop);
  const models = openModels({ url: server.url, name: 'tutor', key: 'sk-secret' });
  const model = await models.inUse();
  assert.ok(model);
  return {
    server,
    model,
    // Unless told otherwise, somebody waits for the verdict. With `true` it is a job, which makes
    // way for others.
    judge: (isJob = false, signal = STANDING) => model.answer(PROMPT, VERDICT, { isJob, signal }),
  };
}

test('of the models on this machine, one that sees comes first, then the newest', async (t) => {
  const server = await startModelServer(() => ({}));
  t.after(server.stop);
  // The day fills a single digit of the date, so it has to be from 1 to 9.
  const model = (name: string, day: number, capabilities = ['completion'], more = {}) => ({
    ...{ name, modified_at: `2026-05-0${day}T10:00:00Z`, capabilities, ...more },
  });
  const chosen = async (...tags: object[]) => {
    server.lists.tags = tags;
    return (await openModels({ url: server.url }).inUse())?.name;
  };

  const [old, young] = [model('old', 1), model('young', 2)];
  const seeing = model('seeing', 1, ['completion', 'vision']);
  const elsewhere = model('elsewhere', 9, ['completion', 'vision'], { remote_host: 'https://example.org' });
  const indexer = model('indexer', 9, ['embedding']);
  // The two newest are out, although one of them sees: "elsewhere" has a remote host, and
  // "indexer" only embeds. Of the rest, day 2 beats day 1.
  assert.equal(await chosen(old, young, elsewhere, indexer), 'young');
  // Seeing counts before age: "seeing" is of day 1 and "young" of day 2.
  assert.equal(await chosen(young, seeing), 'seeing');
  await assert.rejects(chosen(elsewhere, indexer), /names no language model/);

  server.lists.loaded = [{ name: 'young', context_length: 32_768 }];
  server.lists.tags = [young];
  const { seesPictures, contextTokens } = (await openModels({ url: server.url }).inUse())!;
  // The capabilities already say that it doesn't see, so it isn't shown a picture: no request was
  // made.
  assert.deepEqual([await seesPictures(STANDING), contextTokens, server.asked.length], [false, 32_768, 0]);
});

test('whoever names only the server means the protocol there, also where it is at the root', async (t) => {
  const server = await startModelServer(() => ({ says: 'Yes.' }));
  // Passes on only this one path, to the same path below `/v1` of the real server. Whatever is
  // looked for elsewhere gets a 404, as from a server that has no `/v1`.
  const atRoot = createServer((request, response) => {
    if (request.url !== '/chat/completions') return response.writeHead(404).end();
    return request.pipe(
      forward(`${server.url}${request.url}`, { method: 'POST', headers: request.headers }, (answer) => {
        response.writeHead(answer.statusCode!);
        answer.pipe(response);
      }),
    );
  }).unref();
  await once(atRoot.listen(0, '127.0.0.1'), 'listening');
  t.after(() => (server.stop(), atRoot.close()));
  const { port } = atRoot.address() as AddressInfo;
  const bare = server.url.replace('/v1', '');
  for (const setting of [
    { url: bare },
    { url: `${bare}/`, name: 'a' },
    { url: `http://127.0.0.1:${port}`, name: 'b' },
  ]) {
    const model = await openModels(setting).inUse();
    assert.deepEqual(await Array.fromAsync(model!.write(PROMPT, STANDING)), ['Yes.']);
  }
});

test('a named model that can’t be asked isn’t called at work, and one that takes no pictures is', async (t) => {
  // The first and the last refuse with the same status, so the message has to tell them apart:
  // only the last speaks of an image, which means that the model is there and takes text.
  const cases: [script: Script, shown: RegExp][] = [
    [{ refuses: 404, because: 'model "tutor" not found' }, /^none; .*not found/],
    [{ refuses: 401 }, /^none; .*refuses the key/],
    [{ refuses: 404, because: 'No endpoint takes image input' }, /^tutor, takes text$/],
  ];
  for (const [script, shown] of cases) {
    const server = await startModelServer(() => script);
    t.after(server.stop);
    assert.match((await modelAtWork(openModels({ url: server.url, name: 'tutor' })))!.name, shown);
  }
});

test('where the server doesn’t tell whether a model sees, it is shown a picture once', async (t) => {
  const cases: [script: Script, sees: boolean][] = [
    [{ says: 'A deep purple.' }, true],
    [{ says: 'Blue' }, false],
    [{ refuses: 400, because: 'This model takes no image input.' }, false],
  ];
  // Only the date is mocked. Timers stay real, so the requests to the server run as usual.
  t.mock.timers.enable({ apis: ['Date'] });
  for (const [script, sees] of cases) {
    const { server, model } = await modelSaying(t, script);
    assert.equal(await model.seesPictures(STANDING), sees);
    t.mock.timers.tick(24 * 60 * 60_000);
    // A day later the outcome still holds, also when it is no, and the single request below shows
    // that it wasn't asked for again.
    assert.equal(await model.seesPictures(STANDING), sees);
    assert.equal(server.asked.length, 1);
  }
});

test('a passing fault blinds a model for minutes at most, and one that can’t be asked at all not even that', async (t) => {
  t.mock.timers.enable({ apis: ['Date'] });
  // The first message speaks of an image, too, but a status of 500 is no refusal of pictures,
  // which takes one from 400 to 499. So neither fault may settle the matter.
  for (const fault of [{ refuses: 500, because: 'failed to process image' }, { then: 'breaks off' }] as const) {
    const { server, model } = await modelSaying(t, fault, { says: 'purple' });
    // The second "false" is remembered from the first: the server has been asked once.
    assert.deepEqual([await model.seesPictures(STANDING), await model.seesPictures(STANDING)], [false, false]);
    assert.equal(server.asked.length, 1);
    t.mock.timers.tick(5 * 60_000);
    assert.equal(await model.seesPictures(STANDING), true);
  }
  // Here the caller gets an error instead of "false", and nothing is remembered: the next call
  // asks at once, without any time passing.
  const { model } = await modelSaying(t, { refuses: 429 }, { says: 'purple' });
  await assert.rejects(model.seesPictures(STANDING), /can't answer/);
  assert.equal(await model.seesPictures(STANDING), true);
});

test('speech is recognised by a model that takes sound, or by a server of its own', async (t) => {
  const server = await startModelServer(() => ({}));
  t.after(server.stop);
  const chosen = async (...settings: Parameters<typeof openModels>) =>
    (await openModels(...settings).recogniser())?.name;
  const model = (name: string, capabilities: string[], more = {}) => ({ name, capabilities, ...more });

  server.lists.tags = [
    model('writer', ['completion']),
    model('elsewhere', ['audio'], { remote_host: 'https://a.org' }),
  ];
  // One takes no sound and the other has a remote host. Having no recogniser is an ordinary
  // outcome here, not an error.
  assert.equal(await chosen({ url: server.url }), undefined);
  server.lists.tags.push(model('ear', ['completion', 'audio']));
  assert.equal(await chosen({ url: server.url }), 'ear');
  assert.equal(await chosen(undefined, { url: server.url, name: 'named' }), 'named');
  assert.equal(await chosen(undefined), undefined);
  // Without tags the server can't say which model hears, yet one that was given for speech is used
  // all the same.
  delete server.lists.tags;
  assert.equal(await chosen(undefined, { url: server.url }), 'only-one');
});

test('the recogniser of this machine hears where no better one does, and is waited for while it arrives', async (t) => {
  const server = await startModelServer(() => ({}));
  t.after(server.stop);
  server.lists.tags = [{ name: 'writer', capabilities: ['completion'] }];
  const { setting, requests } = await startModelsSite();
  const models = openModels({ url: server.url }, undefined, openOwnModels(setting, temporaryFolder()));
  // The order matters: the first name is asked for before anything is awaited, so it shows what
  // was there until then.
  const chosen = async () => [(await models.recogniser())?.name, (await models.awaitedRecogniser(STANDING)).name];

  assert.equal(await models.recogniser(), undefined);
  // Asking which recogniser there is fetches nothing. Only waiting for one does, in the next line.
  assert.equal(requests.length, 0);
  assert.deepEqual(await chosen(), [undefined, 'hearing']);
  assert.deepEqual(await chosen(), ['hearing', 'hearing']);
  server.lists.tags.push({ name: 'ear', capabilities: ['audio'] });
  // The same `models` notices a model that was added after it was opened, and prefers it to its
  // own.
  assert.deepEqual(await chosen(), ['ear', 'ear']);
  await assert.rejects(openModels(undefined).awaitedRecogniser(STANDING), /No speech recogniser is at work\. \w+/);
});

test('an answer has the shape that was asked for, at the second try at the latest', async (t) => {
  const { server, judge } = await modelSaying(t, { says: 'Well, it depends.' }, { says: '{"right":false}' });
  assert.deepEqual(await judge(), { right: false });
  // The second try differs in temperature, as the same request might only bring the same answer.
  assert.notEqual(server.asked[0]?.temperature, server.asked[1]?.temperature);
  assert.equal(server.asked[0]?.response_format?.type, 'json_schema');

  // The first answer is JSON of the wrong shape, the second can't be read at all. A third request
  // would get a right verdict, so the rejection also shows that there are no more than two tries.
  const { judge: judgeAgain } = await modelSaying(t, { says: '{"right":"perhaps"}' }, { says: '' });
  await assert.rejects(judgeAgain(), /no answer that could be used/);
});

test('a text that says the same again and again is ended, and one that only ends in zeros is whole', async (t) => {
  // Fifteen characters, filled up to 110 with 19 times "very ". With the figure and up to two more
  // spaces, the texts end at 120, 121 and 122 characters, repetitive but whole.
  const asked = 'Light is fast: '.padEnd(110, 'very ');
  const texts = [`${asked}1000000000`, `${asked} 1000000000`, `${asked}  1000000000`];
  for (const says of texts) {
    const { model } = await modelSaying(t, { says });
    assert.equal((await Array.fromAsync(model.write(PROMPT, STANDING))).join(''), says);
  }
  const { model } = await modelSaying(t, { says: 'Light is very fast, and sound is slower than that. '.repeat(100) });
  await assert.rejects(Array.fromAsync(model.write(PROMPT, STANDING)), /found no end/);
});

test('whoever waits goes before a job, whose request is asked again afterwards', async (t) => {
  const { server, model, judge } = await modelSaying(
    t,
    { says: '{"rig', then: 'stalls' },
    { says: 'Because it is hot.' },
  );
  const job = judge(true);
  // The job has to be under way at the server first. Otherwise it would merely be overtaken in the
  // queue, and no running request would have to make way.
  while (server.asked.length === 0) await new Promise(setImmediate);
  const [reply, next] = [Array.fromAsync(model.write(PROMPT, STANDING)), judge(true)];
  assert.equal((await reply).join(''), 'Because it is hot.');
  assert.deepEqual(await Promise.all([job, next]), [{ right: true }, { right: true }]);
  // The job that was cut off, the reply, the job once more, and the second job.
  assert.equal(server.asked.length, 4);
});

test('a request that fails says why, and never tells the key', async (t) => {
  // The refusal of the key quotes a part of it. The pattern ends right after "key.", so nothing of
  // that may follow.
  const cases: [script: Script, reason: RegExp][] = [
    [{ says: '{"right":', then: 'breaks off' }, /broke off/],
    [{ refuses: 401, because: 'Incorrect API key provided: sk-se…ret' }, /refuses the key\.$/],
    [{ refuses: 400, because: 'request exceeds the available context size' }, /exceeds the available context size/],
    [{ says: ' '.repeat(40_000) }, /found no end/],
  ];
  for (const [script, reason] of cases) await assert.rejects((await modelSaying(t, script)).judge(), reason);

  const { server, judge } = await modelSaying(t);
  // It stops after the model was found but before it is asked, so the connection itself fails.
  server.stop();
  await assert.rejects(judge(), /doesn't answer/);
});

test('a model or a recogniser that falls silent is given up', async (t) => {
  const { server, judge } = await modelSaying(t, { says: '{"right":', then: 'stalls' });
  const sounds: Buffer[] = [];
  // It takes the sound and never answers, as its promise is never settled.
  const deaf = await startModelServer(
    () => ({}),
    (sound) => (sounds.push(sound), new Promise(() => {})),
  );
  t.after(deaf.stop);
  const recogniser = await openModels(undefined, { url: deaf.url, name: 'ear' }).recogniser();

  // Mocked before the requests begin, so that their time limits run on this clock and not for real
  // minutes.
  t.mock.timers.enable({ apis: ['setTimeout'] });
  const outcomes = [
    assert.rejects(judge(), /language model fell silent/),
    assert.rejects(recogniser!.hear({ sound: new Uint8Array(9) }, { signal: STANDING }), /recogniser fell silent/),
  ];
  // Both requests have to be waiting before the clock moves. `setImmediate` isn't mocked, so this
  // loop still lets them arrive.
  while (server.asked.length === 0 || sounds.length === 0) await new Promise(setImmediate);
  t.mock.timers.tick(240_000);
  await Promise.all(outcomes);
});

test('a request that is stopped ends as stopped, also while it waits for its turn', async (t) => {
  const { server, judge } = await modelSaying(t, { says: '{', then: 'stalls' });
  const stops = [new AbortController(), new AbortController()];
  const requests = stops.map(({ signal }) => judge(false, signal));
  while (server.asked.length === 0) await new Promise(setImmediate);
  // The last comes first: the request still in the queue is stopped with "Stopped 0", then the
  // running one with "Stopped 1".
  for (const [index, stop] of stops.reverse().entries()) stop.abort(new Error(`Stopped ${index}`));
  await Promise.all([assert.rejects(requests[0]!, /Stopped 1/), assert.rejects(requests[1]!, /Stopped 0/)]);
  // Neither may keep its place in the queue, or this request would never get its turn.
  assert.deepEqual(await judge(), { right: true });
});

test('several who want to know what a model can do try it once, and again after a fault', async (t) => {
  const { model } = await modelSaying(t);
  const outcomes = [Promise.reject(new Error('busy')), Promise.resolve(true)];
  const ask = () => model.triedOnce('counting', () => outcomes.shift()!);
  // Had each call made its own trial, the second would have got `true`. Both are rejected, so they
  // share one.
  await Promise.all([assert.rejects(ask(), /busy/), assert.rejects(ask(), /busy/)]);
  assert.deepEqual(await Promise.all([ask(), ask()]), [true, true]);
  // No outcome is left to take, so this one is remembered.
  assert.equal(await ask(), true);
});

test('rules do what can’t wait until a new model has been tried', async (t) => {
  const server = await startModelServer(() => ({}));
  t.after(server.stop);
  server.trial.isUnderWay = true;
  const models = openModels({ url: server.url, name: 'new' });
  const done = () =>
    byModelOrRules(
      models,
      () => Promise.resolve('by the model'),
      () => 'by rules',
      50,
    );
  assert.deepEqual([await done(), await done()], ['by rules', 'by rules']);
  // The second call finds the first one's trial still under way and begins no other.
  assert.equal(server.trial.count, 1);
});

test('what a server doesn’t know is left out from then on', async (t) => {
  const { server, judge } = await modelSaying(t, { refuses: 400, because: "Unsupported parameter: 'temperature'" });
  assert.deepEqual([await judge(), await judge()], [{ right: true }, { right: true }]);
  // The first request is refused and repeated without the temperature. The second verdict leaves
  // it out from the start, which makes three requests and not four.
  assert.deepEqual(
    server.asked.map((asked) => 'temperature' in asked),
    [true, false, false],
  );
});
