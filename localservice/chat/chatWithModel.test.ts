import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';
import { startModelServer, type Script } from '../testing/modelServer.ts';
import { addReadySet } from '../testing/readySet.ts';
import { signInTestUser, takeEvents, uploadTestFile } from '../testing/testClient.ts';
import { startTestServer } from '../testing/testServer.ts';

type Seen = { fullResponse?: string; error?: string; messages?: unknown[] };

const MATERIAL = 'Osmosis moves water through a membrane.\n\nEnzymes speed up reactions.';
const LOOKS_IT_UP = /Only copy the one or two sentences/;

/**
 * A student with a set, whose service has a model that gives these answers, one after another. It copies `copied` when
 * it looks a question up in the material.
 */
async function studentWithTutor(t: TestContext, scripts: Script[], { material = MATERIAL, copied = 'Hm.' } = {}) {
  const model = await startModelServer(({ messages }) =>
    LOOKS_IT_UP.test(JSON.stringify(messages))
      ? { says: copied }
      : (scripts.shift() ?? { refuses: 500, because: 'nothing is left to say' }),
  );
  t.after(model.stop);
  const server = await startTestServer({ model: { url: model.url, name: 'tutor' } });
  const { api, id: userId } = await signInTestUser(server);
  const card = { front: 'Osmosis', back: 'Water moving through a membrane' };
  const { id } = addReadySet(server.service.db, userId, { material, flashcards: [card] });
  const [first] = (await api.studyMethods.flashcards.list({ id })).flashcards;
  return {
    api,
    id,
    cardId: first?._id ?? '',
    asked: (index: number) => JSON.stringify(model.asked.at(index)?.messages),
    ask: async (message: string, more: object = {}) =>
      (await takeEvents<Seen>(await api.studySetChat.send({ id, message, ...more }))).at(-1),
  };
}

test('a tutor answers from the material, the conversation and the item on screen', async (t) => {
  const { ask, asked, cardId } = await studentWithTutor(t, [{ says: 'Water passes.' }, { says: 'Through a wall.' }]);
  assert.equal((await ask('What is osmosis?'))?.fullResponse, 'Water passes.');
  const contextSources = [{ type: 'flashcard', id: cardId }];
  assert.equal((await ask('And how?', { contextSources }))?.fullResponse, 'Through a wall.');
  assert.match(asked(-1), /Enzymes speed up.*What is osmosis\?.*Water passes\..*Water moving through.*And how\?/s);
});

const PARAGRAPHS = Array.from({ length: 400 }, (_, index) => `Paragraph ${index} tells of stones and rivers.`);
const LONG = PARAGRAPHS.toSpliced(300, 0, 'Chlorophyll catches the light in a leaf.').join('\n\n');

test('of a long material, the tutor reads what the question is about, also where that uses other words', async (t) => {
  const noWords = { says: 'None come to mind.' };
  const { ask, asked } = await studentWithTutor(
    t,
    [
      { says: 'Light.' },
      { says: '{"words":["chlorophyll"]}' },
      { says: 'Green.' },
      { says: '{"translation":"What does chlorophyll do?"}' },
      { says: 'Licht fangen.' },
      ...[noWords, noWords, { says: 'Leonardo.' }],
    ],
    { material: LONG },
  );

  await ask('What does chlorophyll catch?');
  assert.match(asked(-1), /Chlorophyll catches the light/);
  assert.ok(asked(-1).length < 4096 * 4);
  for (const [question, reply] of [
    ['Why is foliage green?', 'Green.'],
    ['Wozu dient das Blattgrün?', 'Licht fangen.'],
  ] as const) {
    assert.equal((await ask(question))?.fullResponse, reply);
    assert.match(asked(-1), /Chlorophyll catches the light/);
    assert.doesNotMatch(asked(-1), /seem to cover/);
  }
  assert.equal((await ask('Who painted the Mona Lisa?'))?.fullResponse, 'Leonardo.');
  assert.match(asked(-1), /Mona Lisa\?.*doesn't seem to cover this/s);
});

test('for a question in another language, the material is looked up in its own', async (t) => {
  const replies = [
    '{"translation":"What does chlorophyll do?"}',
    'Licht fangen.',
    '{"translation":"Summarise the text"}',
    'Steine.',
  ];
  const { ask, asked } = await studentWithTutor(
    t,
    replies.map((says) => ({ says })),
    { material: LONG, copied: 'Chlorophyll in the leaf catches all light. Whales sing.' },
  );
  assert.equal((await ask('Wozu dient das Blattgrün?'))?.fullResponse, 'Licht fangen.');
  assert.match(asked(-2), /What does chlorophyll do\?.*Only copy/);
  assert.match(asked(-1), /My material says:[^.]*Chlorophyll catches the light in a leaf\.\\nParagraph 300/);

  // A summary goes beyond what a sentence or two say.
  assert.equal((await ask('Fasse den Text zusammen'))?.fullResponse, 'Steine.');
  assert.doesNotMatch(asked(-1), /My material says/);
});

test('a follow-up is about what was spoken of, and a model that recites the material is stopped', async (t) => {
  const about = (thing: string) =>
    Array.from({ length: 30 }, (_, index) => `The ${thing} has a part number ${index} that somebody can measure.`).join(
      ' ',
    );
  const material = ['lighthouse', 'windmill', 'drawbridge'].map(about).join('\n\n');
  const { ask, asked } = await studentWithTutor(t, [{ says: 'It grinds.' }, { says: about('windmill') }], { material });
  await ask('What does a windmill do?');
  const { fullResponse = '' } = (await ask('And how do I measure it?')) ?? {};
  assert.match(asked(-1), /windmill has a part number 3/);
  assert.match(fullResponse, /^The windmill.{200,450}measure\.\s*$/);
});

test('a tutor that sees no pictures says so first', async (t) => {
  const { api, ask } = await studentWithTutor(t, [
    { refuses: 400, because: 'no pictures' },
    { says: 'It shows osmosis.' },
  ]);
  const imageUrls = [await uploadTestFile(api, 'pixels', 'a.png', 'image/png', 'chat')];
  assert.match((await ask('What is this?', { imageUrls }))?.fullResponse ?? '', /look at pictures.*\n\nIt shows/s);
});

test('a reply that breaks off ends with its reason and keeps what was said, and the next one goes on', async (t) => {
  const { ask } = await studentWithTutor(t, [{ says: 'Water ', then: 'breaks off' }, { says: 'Water passes.' }]);
  const broken = await ask('What is osmosis?');
  assert.deepEqual([broken?.error, broken?.messages?.length], ['AI_UNAVAILABLE', 2]);
  assert.equal((await ask('What is osmosis?'))?.fullResponse, 'Water passes.');
});
