/*
 * Checks which language a live talk is held in, and what a student is told before one can begin.
 * Two tests put `whyNotYet` to a test site of models, once with spoiled files and once with a site
 * that can't be reached. The last feeds a made-up sound into `createTalk` and reads the first
 * answer back from the messages it sends. It passes no recogniser, so the answer comes from the
 * key points alone.
 */
import assert from 'node:assert/strict';
import { once } from 'node:events';
import { test } from 'node:test';
import type { LiveServiceMessage } from '../../../src/contract/messages/live.ts';
import { bytesOf, SAMPLE_RATE } from '../../ground/sound/pcm.ts';
import { openModels } from '../../models/models.ts';
import { openOwnModels } from '../../models/ownModels/ownModels.ts';
import { tonesOf } from '../../testing/humming.ts';
import { startModelsSite } from '../../testing/modelsSite.ts';
import { temporaryFolder } from '../../testing/testServer.ts';
import { NOWHERE } from '../../testing/testSite.ts';
import { whyNotYet } from './readiness.ts';
import { createTalk } from './talk.ts';

const POINT = 'Die Osmose ist die Bewegung von Wasser.';

/** What a speaker says of a German set when the student has made a sound. */
async function firstTurn(voiceModel?: string) {
  const said = new EventTarget();
  const messages: LiveServiceMessage[] = [];
  const talk = createTalk({
    ...{ speaker: 'jubo', voiceModel, models: openModels(undefined) },
    material: { name: 'Osmose', text: POINT },
    findPoints: () => Promise.resolve({ language: 'de', points: [POINT] }),
    send(message) {
      messages.push(message);
      said.dispatchEvent(new Event(message.type));
    },
    onSpeech: () => {},
    onFailure: (error) => assert.fail(error as Error),
  });
  // Listening starts before the first block is fed, since `once` misses what was dispatched
  // earlier. The turn sends its transcript ahead of its sound, so the text is there too when the
  // first chunk comes.
  const heard = once(said, 'audio_chunk');
  // A word in a quiet room.
  for (let block = 0; block < 45; block++)
    talk.hear(bytesOf(new Int16Array(800).fill(block > 2 && block < 20 ? 5000 : 0)));
  await heard;
  // The turn may still be waiting until its sound has been played. Stopping makes that wait
  // reject, and an aborted turn isn't reported to `onFailure`, which would fail the test.
  talk.stop();
  const sound = messages.flatMap((each) => (each.type === 'audio_chunk' ? each.audio : []))[0] ?? '';
  // Copied into an array of its own, because a Buffer may lie somewhere inside a shared pool, and
  // `bytes.buffer` must hold these samples and nothing else.
  const bytes = Uint8Array.from(Buffer.from(sound, 'base64'));
  return {
    text: messages.flatMap((each) => (each.type === 'transcript' && each.speaker === 'ai' ? each.text : [])).join(),
    tones: tonesOf(new Int16Array(bytes.buffer), SAMPLE_RATE),
  };
}

test('whoever wants to talk learns what is still on its way, and German waits for the voice', async () => {
  const { setting, spoil } = await startModelsSite();
  const ownModels = openOwnModels(setting, temporaryFolder());
  const service = { ownModels, models: openModels(undefined, undefined, ownModels) };
  const { signal } = new AbortController();
  spoil('vocoder.int8.onnx', 'missing');
  spoil('base-decoder.int8.onnx', 'break', 'break', 'break');
  assert.match((await whyNotYet(service, () => Promise.resolve('en'))) ?? '', /^What hears you is on its way/);
  await ownModels.arrivalOf('hearing', signal);
  // English can start once the hearing is there, while German needs the voice as well, so the same
  // service gives two answers.
  assert.equal(await whyNotYet(service, () => Promise.resolve('en')), undefined);
  assert.match((await whyNotYet(service, () => Promise.resolve('de'))) ?? '', /^The voice has not arrived/);
});

test('where what hears can’t be fetched, the talk goes through the key points at once and again later', async (t) => {
  const { setting } = await startModelsSite();
  const ownModels = openOwnModels({ ...setting, site: NOWHERE }, temporaryFolder());
  const service = { ownModels, models: openModels(undefined, undefined, ownModels) };
  const wish = () => whyNotYet(service, () => Promise.resolve('en'));
  assert.equal(await wish(), undefined);
  assert.equal(await wish(), undefined);
  // By then it is fetched anew, which mustn't count as being on its way.
  t.mock.timers.enable({ apis: ['Date'], now: Date.now() + 120_000 });
  assert.equal(await wish(), undefined);
});

test('a talk is in the language of its set, and in English as long as only that can be spoken', async () => {
  const { setting } = await startModelsSite();
  const { signal } = new AbortController();
  const voice = await openOwnModels(setting, temporaryFolder()).arrivalOf('voice', signal);
  const german = await firstTurn(voice);
  assert.match(german.text, /Die Osmose/);
  assert.deepEqual(german.tones, { speaker: 'jubo', language: 'de' });
  // Without a voice model the German points are swapped for an empty English set, hence the
  // mention of no key points.
  assert.match((await firstTurn()).text, /^I can hear you.*no key points/s);
});
