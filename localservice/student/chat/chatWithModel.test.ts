/*
 * Checks what the tutor tells a language model and what it makes of the answers, good or broken. A
 * scripted model server hands out its answers in order and keeps each request, so a test can look
 * at both the reply and the messages that led to it. Most tests set up their student through one
 * helper, with a server and model of their own. The later ones cover breakdowns, where the reply
 * ends with an error or quotes the material instead.
 */
import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';
import { startModelServer, type Script } from '../../testing/modelServer.ts';
import { makeOwn } from '../../testing/ownModel.ts';
import { parrotFolder } from '../../testing/parrot.ts';
import { addReadySet } from '../../testing/readySet.ts';
import { signInTestUser, takeEvents, uploadTestFile } from '../../testing/testClient.ts';
import { startTestServer } from '../../testing/testServer.ts';

type Seen = { fullResponse?: string; error?: string; messages?: unknown[] };

const MATERIAL = 'Osmosis moves water through a membrane.\n\nEnzymes speed up reactions.';

/** A student with a set, whose service has a model that gives these answers, one after another. */
async function studentWithTutor(t: TestContext, scripts: Script[], { material = MATERIAL } = {}) {
  // Each request uses up one script, so their order must follow the calls and not just the
  // questions. A request beyond the last script is refused with 500.
  const model = await startModelServer(() => scripts.shift() ?? { refuses: 500, because: 'nothing is left to say' });
  t.after(model.stop);
  const server = await startTestServer({ model: { url: model.url, name: 'tutor' } });
  const { api, id: userId } = await signInTestUser(server);
  const card = { front: 'Osmosis', back: 'Water moving through a membrane' };
  const { id } = addReadySet(server.service.db, userId, { material, flashcards: [card] });
  const [first] = (await api.studyMethods.flashcards.list({ id })).flashcards;
  return {
    api,
    id,
    models: server.service.models,
    cardId: first?._id ?? '',
    // The messages of one request as a single string. Index -1 is the latest, and patterns over it
    // can check in which order things were said.
    asked: (index: number) => JSON.stringify(model.asked.at(index)?.messages),
    // Only the last event is returned, the one with the full response or the error.
    ask: async (message: string, more: object = {}) =>
      (await takeEvents<Seen>(await api.studySetChat.send({ id, message, ...more }))).at(-1),
  };
}

test('a tutor answers from the material, the conversation and the item on screen', async (t) => {
  const replies = ['Water passes.', 'Through a wall.', 'A thin skin.'].map((says) => ({ says }));
  const { ask, asked, cardId } = await studentWithTutor(t, replies);
  assert.equal((await ask('What is osmosis?'))?.fullResponse, 'Water passes.');
  const contextSources = [{ type: 'flashcard', id: cardId }];
  assert.equal((await ask('And how?', { contextSources }))?.fullResponse, 'Through a wall.');
  // The pattern fixes the order: material, earlier question and reply, then the back of the card
  // on screen, and the new message last.
  assert.match(asked(-1), /Enzymes speed up.*What is osmosis\?.*Water passes\..*Water moving through.*And how\?/s);
  await ask('What is a membrane?');
  // The second exchange has joined the conversation, though its question was asked with a card on
  // screen.
  assert.match(asked(-1), /What is osmosis\?.*And how\?.*Through a wall\..*What is a membrane\?/s);
});

const PARAGRAPHS = Array.from({ length: 400 }, (_, index) => `Paragraph ${index} tells of stones and rivers.`);
/**
 * The one sentence about chlorophyll stands behind 300 others, in a text of more than 16,000
 * letters. A tutor that read only the beginning would miss it.
 */
const LONG = PARAGRAPHS.toSpliced(300, 0, 'Chlorophyll catches the light in a leaf.').join('\n\n');

test('of a long material, the tutor reads what the question is about, also where that uses other words', async (t) => {
  // Each row holds the model's answers to one question. The first question shares a word with the
  // material and takes one call. The others take two: the first answer supplies words to search
  // by, such as "chlorophyll" for "foliage", and the second is the reply.
  const replies = [
    ...['Light.'],
    ...['Because of chlorophyll.', 'Green.'],
    ...['What does chlorophyll do? It catches light.', 'Licht fangen.'],
    ...['Leonardo da Vinci painted it.', 'Leonardo.'],
  ];
  const { ask, asked } = await studentWithTutor(
    t,
    replies.map((says) => ({ says })),
    { material: LONG },
  );

  for (const [question, reply] of [
    ['What does chlorophyll catch?', 'Light.'],
    ['Why is foliage green?', 'Green.'],
    ['Wozu dient das Blattgrün?', 'Licht fangen.'],
  ] as const) {
    assert.equal((await ask(question))?.fullResponse, reply);
    assert.match(asked(-1), /Chlorophyll catches the light/);
    // The note that the material doesn't cover the question must be absent whenever a passage was
    // found.
    assert.doesNotMatch(asked(-1), /seem to cover/);
    // Far less than the whole material, so only a selection can have been sent.
    assert.ok(asked(-1).length < 4000);
  }
  assert.equal((await ask('Who painted the Mona Lisa?'))?.fullResponse, 'Leonardo.');
  // Here the words from the first call lead to nothing in the material either, and the model is
  // told so.
  assert.match(asked(-1), /Mona Lisa\?.*doesn't seem to cover this/s);
});

/**
 * The sentences differ between the things only in the name. A word like "measure" fits all three
 * equally, so it can't lead to the right paragraph by itself.
 */
const about = (thing: string) =>
  Array.from({ length: 30 }, (_, index) => `The ${thing} has a part number ${index} that somebody can measure.`).join(
    ' ',
  );

test('a follow-up is about what was spoken of, and a summary about the whole', async (t) => {
  const material = ['lighthouse', 'windmill', 'drawbridge'].map(about).join('\n\n');
  const replies = ['It grinds.', 'Hold a ruler to the windmill.', 'You hold it there.', 'It is about buildings.'];
  const { ask, asked } = await studentWithTutor(
    t,
    replies.map((says) => ({ says })),
    { material },
  );
  await ask('What does a windmill do?');
  // Neither follow-up names the windmill, so it has to come from the earlier question.
  for (const followUp of ['And how do I measure it?', 'Explain it simpler']) {
    await ask(followUp);
    assert.match(asked(-1), /windmill has a part number/);
    assert.doesNotMatch(asked(-1), /lighthouse/);
  }
  // The latest request is the one for "Explain it simpler", which needs the previous reply to have
  // something to simplify.
  assert.match(asked(-1), /Hold a ruler/);

  await ask('Sum it up in two sentences');
  // The first and the last thing are both there, so the summary is no longer bound to the
  // windmill. The earlier reply about the ruler is left out of it.
  assert.match(asked(-1), /lighthouse.*drawbridge.*\b2\b/s);
  assert.doesNotMatch(asked(-1), /ruler/);
});

test("a quiz asks for the student's own items, and takes the next message for the answer", async (t) => {
  const replies = ['What is osmosis?', 'Yes, it is.'];
  const { ask, asked } = await studentWithTutor(
    t,
    replies.map((says) => ({ says })),
  );
  await ask('Quiz me');
  // The back of the card is sent, while the enzymes, which only the material mentions, are not.
  assert.match(asked(-1), /Water moving through a membrane/);
  assert.doesNotMatch(asked(-1), /Enzymes/);
  await ask('Water moving about');
  // For judging the answer, the material is back in the request, followed by the quiz question and
  // what the student said.
  assert.match(asked(-1), /Osmosis moves water.*What is osmosis\?.*Water moving about.*right/s);
});

test('a tutor that sees no pictures says so first', async (t) => {
  // The first request is refused because of the picture, so a second one has to bring the answer.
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
  // Two messages: the question and the broken reply, which is kept with its error reported.
  assert.deepEqual([broken?.error, broken?.messages?.length], ['AI_UNAVAILABLE', 2]);
  assert.equal((await ask('What is osmosis?'))?.fullResponse, 'Water passes.');
});

test("where this machine's own model breaks down, the material is quoted, after what was said", async (t) => {
  const { ask, models } = await studentWithTutor(t, [
    { says: 'Water ', then: 'breaks off' },
    { then: 'breaks off' },
    { says: 'Water passes.' },
  ]);
  // From here on the model counts as the machine's own. The same breakdown that ends in
  // AI_UNAVAILABLE for another model is now made up for by quoting.
  makeOwn(models);
  const replies = [];
  // The questions go one after another, so each takes the next script.
  for (let turn = 0; turn < 3; turn++) replies.push((await ask('What is osmosis?'))?.fullResponse ?? '');
  // Words already sent stay, marked with "…" as cut short. In the second reply nothing had been
  // said, so there is no such mark.
  assert.match(replies[0] ?? '', /^Water …\n\n.*Osmosis moves water/s);
  assert.match(replies[1] ?? '', /^[^…]*Osmosis moves water/);
  // Two breakdowns in a row don't put the model out of use.
  assert.equal(replies[2], 'Water passes.');
});

test('where a weak model goes in circles or reads out its task, the material is quoted instead', async (t) => {
  const { ask } = await studentWithTutor(t, [
    { says: `Water passes. ${'It goes through a skin.\n\n'.repeat(40)}`, then: 'stalls' },
    { says: 'You are a friendly tutor. Write formulas in LaTeX between dollar signs.', then: 'stalls' },
  ]);
  // The elements are awaited in order, so the first question gets the circling script and the
  // second the reciting one.
  const [circling, reciting] = [await ask('What is osmosis?'), await ask('What is osmosis?')];
  // One copy of the repeated sentence survives, and the lookahead makes sure that no second one
  // follows before the quote.
  assert.match(
    circling?.fullResponse ?? '',
    /^Water passes\. It goes through a skin\.\n\n(?!It goes).*Osmosis moves water/s,
  );
  // None of the recited task may open the reply.
  assert.match(reciting?.fullResponse ?? '', /^(?!You are).*Osmosis moves water/s);
});

test('the first reply of a fresh service comes from rules, since its model may not be able to think', async () => {
  const server = await startTestServer({ ownModels: { folder: parrotFolder() } });
  const { api, id: userId } = await signInTestUser(server);
  const { id } = addReadySet(server.service.db, userId, { material: MATERIAL });
  // A model is in use, so the quoted reply below can't be put down to there being none.
  assert.equal((await server.service.models.inUse())?.name, 'parrot');
  const reply = await takeEvents<Seen>(await api.studySetChat.send({ id, message: 'What is osmosis?' }));
  assert.match(reply.at(-1)?.fullResponse ?? '', /Osmosis moves water through a membrane/);
});
