/*
 * Runs a talk without a socket, between a scripted recogniser and a scripted language model.
 * `startTalk` feeds sound into `talk.hear` and collects the messages that come out. It also turns
 * them into events, so a test speaks, waits for the event it needs and then compares the words of
 * either side. The scripts are used up in order, so an unexpected request shifts all answers after
 * it.
 */
import assert from 'node:assert/strict';
import { once } from 'node:events';
import { test, type TestContext } from 'node:test';
import type { LiveServiceMessage } from '../../../src/contract/messages/live.ts';
import { bytesOf } from '../../ground/sound/pcm.ts';
import { openModels } from '../../models/models.ts';
import { startModelServer, type Heard, type Script } from '../../testing/modelServer.ts';
import { makeOwn } from '../../testing/ownModel.ts';
import { createTalk } from './talk.ts';

const POINTS = ['Osmosis is the movement of water across a membrane.', 'A ribosome builds the proteins of the cell.'];

/** A talk in which the recogniser hears what `hears` tells, one by one, and the model says what `says` tells. */
async function startTalk(t: TestContext, hears: (Heard | Promise<Heard>)[], says?: Script[]) {
  // Carries `heard` for each request to the recogniser, the speaker for each transcript, and the
  // type for any other message.
  const told = new EventTarget();
  const server = await startModelServer(
    () => says?.shift() ?? {},
    () => {
      // Told before the answer is given, so a test can act while the recogniser is still at work.
      told.dispatchEvent(new Event('heard'));
      return hears.shift() ?? { text: '' };
    },
  );
  t.after(server.stop);
  const models = openModels(says && { url: server.url, name: 'tutor' }, { url: server.url });
  const messages: LiveServiceMessage[] = [];
  const talk = createTalk({
    ...{ speaker: 'korvin', models, recogniser: await models.recogniser() },
    material: { name: 'Cells', text: POINTS.join('\n\n') },
    findPoints: () => Promise.resolve({ language: 'en', points: POINTS }),
    send(message) {
      messages.push(message);
      told.dispatchEvent(new Event('speaker' in message ? message.speaker : message.type));
    },
    onSpeech: () => {},
    onFailure: (error) => assert.fail(error as Error),
  });
  t.after(() => talk.stop());

  // Two silent blocks set the level of the room, and twenty at the end, a full second, outlast the
  // pause that ends a speech.
  function sound(seconds: number, sample: (index: number) => number) {
    const block = bytesOf(Int16Array.from({ length: 800 }, (_, index) => sample(index)));
    const silence = bytesOf(new Int16Array(800));
    for (let count = 0; count < 2; count++) talk.hear(silence);
    for (let count = 0; count < seconds * 20; count++) talk.hear(block);
    for (let count = 0; count < 20; count++) talk.hear(silence);
  }
  return {
    /** At a pitch of 160 Hz. */
    say: (seconds = 1) => sound(seconds, (index) => (index % 100) * 100 - 5000),
    // Random samples are about as loud as those of `say`, far above the least loudness of a voice.
    // Loudness alone would take them for speech, so it is the look for a voice that must turn them
    // down.
    rustle: () => sound(1, () => Math.random() * 10_000 - 5000),
    server,
    models,
    // Sees only events that come after the call, so it has to be awaited right after the sound
    // that causes them.
    next: (event: 'heard' | 'ai' | 'turn_complete') => once(told, event),
    wordsOf: (speaker: 'user' | 'ai') =>
      messages.flatMap((each) => (each.type === 'transcript' && each.speaker === speaker ? each.text : [])).join('|'),
  };
}

test('the speaker answers what was said, goes on from it, and asks again for what it did not catch', async (t) => {
  const { say, next, wordsOf, server } = await startTalk(
    t,
    [{ text: ' What is osmosis?' }, { text: 'And why?' }, { text: '' }],
    [
      { says: 'Water that moves. It crosses $2^2$ **membranes**. See https://example.org/osmosis.' },
      { says: 'Salt draws it.' },
    ],
  );
  for (let turn = 0; turn < 3; turn++) {
    say();
    await next('ai');
    // `ai` comes with the first sentence. This answer has two, and speaking on before its turn is
    // complete would cut it short.
    if (turn === 0) await next('turn_complete');
  }
  assert.equal(wordsOf('user'), 'What is osmosis?|And why?');
  assert.match(
    wordsOf('ai'),
    /^Water that moves\.\| It crosses 2 squared membranes\.\|Salt draws it\.\|Sorry, I didn't catch that/,
  );
  // The second request carries the talk so far, with the answer as it was spoken: formula in
  // words, no markup, no link. The first message and the material are taken off before comparing.
  assert.deepEqual(
    server.asked[1]?.messages.slice(1).map(({ content }) => String(content).replace(/^<material>.*\n\n/s, '')),
    ['What is osmosis?', 'Water that moves. It crosses 2 squared membranes.', 'And why?'],
  );
  assert.match(String(server.asked[0]?.messages.at(-1)?.content), /Osmosis is the movement/);
});

test('a question with a pause in it is one question', async (t) => {
  // The first answer never settles, so the second stretch comes while the first is still being
  // recognised. The two texts after it then make up one question.
  const hears = [new Promise<Heard>(() => {}), { text: 'What is' }, { text: 'a ribosome?' }];
  const { say, next, wordsOf, server } = await startTalk(t, hears, [{ says: 'A builder.' }]);
  say();
  await next('heard');
  say();
  await next('ai');
  assert.equal(wordsOf('user'), 'What is| a ribosome?');
  assert.match(String(server.asked[0]?.messages.at(-1)?.content), /\n\nWhat is a ribosome\?$/);
});

test('noise is no question, and interrupts nobody', async (t) => {
  const { say, rustle, next, wordsOf } = await startTalk(t, [{ text: 'What is osmosis?' }, { text: ' [Music]' }]);
  // If this noise reached the recogniser, it would use up the first text, and the question below
  // would get the wrong one.
  rustle();
  say();
  await next('ai');
  rustle();
  await next('turn_complete');
  // `|` separates transcripts, so its absence shows that the noise brought no second answer.
  assert.match(wordsOf('ai'), /^Osmosis[^|]*$/);
  say();
  await next('ai');
  // A text that only names a sound counts as nothing caught, and is not shown as the user's words.
  assert.match(wordsOf('ai'), /\|Sorry, I didn't catch that/);
  assert.equal(wordsOf('user'), 'What is osmosis?');
});

test('without a language model the speaker says the point that fits', async (t) => {
  const hears = ['What does a ribosome do?', 'Go on.', 'Who was Napoleon?'].map((text) => ({ text }));
  const { say, next, wordsOf } = await startTalk(t, hears);
  for (let turn = 0; turn < 3; turn++) {
    say();
    await next('ai');
  }
  // "Go on." fits no point, so the one after the ribosome follows, which is the first again.
  // Napoleon fits none either, but the question mark adds that nothing was found, before the next
  // point.
  assert.match(wordsOf('ai'), /^A ribosome.*\|Osmosis.*\|I found nothing on that.*A ribosome/s);
});

test("where this machine's own model breaks down, the speaker says the point that fits, or ends with what it has said", async (t) => {
  const hears = ['What is osmosis?', 'What does a ribosome do?'].map((text) => ({ text }));
  // The first answer breaks off after one whole sentence, which stands, while the begun "It " is
  // dropped. The second breaks off before any sentence, so the fitting point takes its place.
  const { say, next, wordsOf, models } = await startTalk(t, hears, [
    { says: 'Water that moves. It ', then: 'breaks off' },
    { then: 'breaks off' },
  ]);
  makeOwn(models);
  for (let turn = 0; turn < 2; turn++) {
    say();
    await next('turn_complete');
  }
  assert.equal(wordsOf('ai'), `Water that moves.|${POINTS[1]}`);
});
