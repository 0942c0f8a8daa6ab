/*
 * Checks which prompt a slow model gets for a question, depending on whether it has finished
 * reading ahead. `askedWith` runs `readAhead` and then `writeReply` against a fake model that
 * records the prompts of both. The calls share the `beginning` kept in tutor.ts, which is replaced
 * whenever the material differs.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Model, Prompt } from '../../../models/languageModel/model.ts';
import { readAhead, writeReply } from './tutor.ts';

const STANDING = new AbortController().signal;
const FACTS = Array.from({ length: 400 }, (_, index) => `Stone ${index} was found beside a river in the north.`);
const LONG = FACTS.toSpliced(200, 0, 'Chlorophyll catches the light in a leaf.').join('\n\n');
const EARLIER = [{ question: 'What is a leaf?', reply: 'A part of a plant.' }];

/** A slow model that has read what it was given ahead, or that hasn't come to it yet. */
function slowModel(hasRead: boolean) {
  // With `reads` at 130, about 91 tokens are chosen for a question, and up to 65 unread ones still
  // count as read. The 0 and 1000 of `unread` lie on either side of that limit.
  const [ahead, asked]: [Prompt[], Prompt[]] = [[], []];
  const model = {
    ...{ contextTokens: 4096, pace: { reads: 130, writes: 20 } },
    ahead: { read: (prompt: Prompt) => Promise.resolve(void ahead.push(prompt)), unread: () => (hasRead ? 0 : 1000) },
    async *write(prompt: Prompt) {
      asked.push(prompt);
      yield await Promise.resolve('It catches light.');
    },
  } as Partial<Model> as Model;
  return { model, ahead, asked };
}

async function askedWith(text: string, hasRead: boolean) {
  const { model, ahead, asked } = slowModel(hasRead);
  const material = { name: 'Leaves', text };
  const question = { message: 'What does chlorophyll do?', language: 'en' as const, pictures: [], earlier: EARLIER };
  await readAhead(model, material, EARLIER, STANDING);
  await Array.fromAsync(writeReply(model, material, question, STANDING));
  const { instructions = '', messages = [] } = asked[0] ?? {};
  // The last prompt read ahead counts, since new material is preceded by one with the bare
  // instructions.
  return { ahead: ahead.at(-1), instructions, talk: messages.slice(0, -1), last: messages.at(-1)?.text ?? '' };
}

test('a question to a slow model begins with what that has read ahead, and ends with little else', async () => {
  const { ahead, instructions, talk, last } = await askedWith(LONG, true);
  assert.deepEqual({ instructions, messages: talk }, ahead);
  assert.match(last, /Chlorophyll catches the light.*What does chlorophyll do\?/s);
  assert.ok(last.length < 900);

  // This text fits whole into the instructions, so nothing is chosen from it for the last message.
  const short = await askedWith('Chlorophyll catches the light in a leaf.', true);
  assert.match(short.instructions, /catches the light/);
  assert.doesNotMatch(short.last, /catches the light/);
});

test('whoever asks before it has read ahead doesn’t wait for that', async () => {
  const { instructions, talk, last } = await askedWith(LONG, false);
  assert.equal(talk.length, 2);
  assert.match(last, /Chlorophyll catches the light/);
  assert.ok((instructions + last).length < 1200);
});
