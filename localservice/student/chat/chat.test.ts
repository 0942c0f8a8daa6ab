/*
 * Drives the chat of a study set through the API client and compares the streamed events with the
 * stored history. Most tests share one server, whose reply gates can hold a student's reply after
 * a number of pieces, so that a test can leave, stop, fail or reset it at a known point. The
 * expected replies are quotes from the material. The last test starts a service of its own,
 * because it has to restart it.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { StoredChatMessage, StudySetChatHistory } from '../../../src/contract/models/chat.ts';
import { addReadySet, fillChat } from '../../testing/readySet.ts';
import { spawnLastingService } from '../../testing/serviceProcess.ts';
import { takeEvents, testApi, uploadTestFile } from '../../testing/testClient.ts';
import { NOT_FOUND, signInWithLibrary } from '../../testing/testLibrary.ts';
import { startTestServer } from '../../testing/testServer.ts';

const server = await startTestServer();
const { db, replyGates } = server.service;

/**
 * Two paragraphs on different subjects, so that a reply about one can be told from a reply that
 * quotes everything.
 */
const MATERIAL = 'Osmosis moves water through a membrane.\n\nEnzymes speed up reactions.';

/**
 * All fields are optional because events differ: the first carries the stream's id, the next ones
 * content, and the last the full response with the chat, or an error.
 */
type Seen = Partial<StudySetChatHistory & { streamId: string; content: string; fullResponse: string; error: string }>;

/**
 * A picture becomes "▣", so a question with one picture and the text "And this?" reads "▣And
 * this?".
 */
const textOf = ({ content }: StoredChatMessage) =>
  typeof content === 'string' ? content : content.map((part) => (part.type === 'text' ? part.text : '▣')).join('');

const take = takeEvents<Seen>;

async function signInWithChat() {
  const { api, id: userId } = await signInWithLibrary(server);
  const { id } = addReadySet(db, userId, { material: MATERIAL });
  const history = async () => (await api.studySetChat.get({ id })).messages;

  return {
    api,
    userId,
    id,
    history,
    texts: async () => (await history()).map(textOf),
    ask: async (message: string, more: { imageUrls?: string[]; editedMessageId?: string } = {}) =>
      take(await api.studySetChat.send({ id, message, ...more })),

    /** Reads a reply up to where it is held. */
    askAndHold: async (pieces: number, signal?: AbortSignal) => {
      // The gate has to be set before the message is sent, or the reply could run past the point
      // where it should stop.
      replyGates.hold(userId, pieces);
      const events = await api.studySetChat.send({ id, message: 'What is osmosis?' }, { signal });
      // One event more than the pieces, for the opening one with the stream's id. With 2 pieces,
      // three events are read, and the caller can take the rest from `events`.
      const [opened, ...said] = await take(events, 1 + pieces);
      return { events, streamId: opened?.streamId ?? '', said: said.map(({ content }) => content).join('') };
    },
  };
}

test('a reply comes in pieces, and its last event carries the stored chat', async () => {
  const { ask, history } = await signInWithChat();
  const events = await ask('What is osmosis?');
  // Events without content count as empty, so the joined pieces can be compared with the full
  // response.
  const said = events.map(({ content = '' }) => content).join('');
  const messages = await history();

  // The end of the pattern matters: nothing about enzymes may follow the quoted sentence.
  assert.match(said, /> Osmosis moves water through a membrane\.$/);
  assert.deepEqual(events.at(-1), { done: true, fullResponse: said, messages, isPersistent: true });
  assert.deepEqual(
    messages.map((message) => [message.role, message.parentMessageId, textOf(message)]),
    [
      ['user', null, 'What is osmosis?'],
      ['assistant', messages[0]?._id, said],
    ],
  );
});

test("a question about the item on screen gets its passage, unless it is another set's item", async () => {
  const { api, id: otherSet, userId } = await signInWithChat();
  const { id } = addReadySet(db, userId, { flashcards: [{ front: 'Front', back: 'Back', source: 'Its passage.' }] });
  const [card] = (await api.studyMethods.flashcards.list({ id })).flashcards;
  // The same card goes along with both questions, though it belongs to only one of the two sets.
  // In the other set it must be passed over, which leaves the key points of that set's material.
  const contextSources = [{ type: 'studySetContent' as const }, { type: 'flashcard' as const, id: card?._id ?? '' }];
  const replyIn = async (id: string) =>
    (await take(await api.studySetChat.send({ id, message: 'Explain this', contextSources }))).at(-1)?.fullResponse;

  assert.match((await replyIn(id)) ?? '', /> Its passage\.$/);
  assert.match((await replyIn(otherSet)) ?? '', /Key points/);
});

test('a reply runs on when its client has left, and can be picked up again', async () => {
  const { api, userId, askAndHold, texts } = await signInWithChat();
  const connection = new AbortController();
  const { streamId } = await askAndHold(2, connection.signal);
  connection.abort();
  // The pieces already sent are not in the chat yet. Only the question is stored while the reply
  // is held.
  assert.deepEqual(await texts(), ['What is osmosis?']);

  // Released only after the client has gone, so the rest of the reply is written with nobody
  // listening.
  replyGates.release(userId);
  const final = (await take(await api.streams.resume({ streamId }))).at(-1);
  assert.match(final?.fullResponse ?? '', /membrane\.$/);
  assert.equal((await texts())[1], final?.fullResponse);
});

// With 0 pieces there is no reply to keep, and the question stands alone. With 2, the reply is
// stored.
for (const pieces of [0, 2]) {
  test(`a reply that is stopped after ${pieces} pieces keeps them, and ends with the stored chat`, async () => {
    const { api, askAndHold, history, texts } = await signInWithChat();
    const { events, streamId, said } = await askAndHold(pieces);
    await api.streams.stop({ streamId });

    // The history is read after the stop has returned, so it must already hold what the final
    // event reports.
    const final = { done: true, fullResponse: said, messages: await history(), isPersistent: true };
    assert.deepEqual(await take(events), [final]);
    // The stored reply is trimmed, whereas the final event carries the pieces exactly as they were
    // sent.
    assert.deepEqual(await texts(), pieces ? ['What is osmosis?', said.trim()] : ['What is osmosis?']);
  });
}

test('a failed reply ends with its code, and the question is kept', async () => {
  const { userId, askAndHold } = await signInWithChat();
  const { events } = await askAndHold(0);
  // Releasing the gate with a code makes the held reply fail with it.
  replyGates.release(userId, 'AI_UNAVAILABLE');
  const [final] = await take(events);
  assert.deepEqual([final?.error, final?.messages?.map(textOf)], ['AI_UNAVAILABLE', ['What is osmosis?']]);
});

test('a reply does not bring back a chat that was reset, nor land on a newer question', async () => {
  const { api, id, userId, askAndHold, texts } = await signInWithChat();
  const { events } = await askAndHold(1);
  assert.deepEqual((await api.studySetChat.reset({ id })).messages, []);
  // Filling with 1 message adds a question without a reply. That is the row on which the old reply
  // could wrongly land once it is released.
  fillChat(db, id, 1);
  replyGates.release(userId);
  await take(events);
  assert.deepEqual(await texts(), ['Question 1']);
});

test('an edit replaces its message and what follows, and a refused one changes nothing', async () => {
  const { id, ask, history, texts } = await signInWithChat();
  // Six messages are three questions with their replies, so the even indexes are questions and the
  // odd ones replies.
  fillChat(db, id, 6);
  const before = await history();
  // The first id belongs to a reply, which can't be edited. The second is the set's own id, which
  // no message has.
  await assert.rejects(ask('Enzymes', { editedMessageId: before[1]?._id }), { code: 'INVALID_MESSAGE_EDIT' });
  await assert.rejects(ask('Enzymes', { editedMessageId: id }), { code: 'MESSAGE_NOT_FOUND' });
  assert.deepEqual(await history(), before);

  // Index 2 is the second question. The exchange before it stays, and the third goes although it
  // wasn't edited itself.
  await ask('Enzymes', { editedMessageId: before[2]?._id });
  const after = await texts();
  // The last text is the new reply, whose wording doesn't matter here.
  assert.deepEqual(after.slice(0, -1), ['Question 1', 'Reply 1', 'Enzymes']);
});

test('a picture lasts as long as a question shows it', async () => {
  const { api, id, ask, history, texts } = await signInWithChat();
  const [kept = '', dropped = ''] = await Promise.all(
    ['a.png', 'b.png'].map((name) => uploadTestFile(api, 'pixels', name, 'image/png', 'chat')),
  );
  const statuses = () => Promise.all([kept, dropped].map(async (url) => (await fetch(url)).status));

  // A question may consist of pictures alone. Once it is sent, its uploads are no longer pending.
  await ask('', { imageUrls: [kept, dropped] });
  assert.deepEqual((await api.uploads.listPending()).data.uploads, []);
  // The edit shows only the first picture again. The second then belongs to no question, and its
  // address answers 404.
  await ask('And this?', { imageUrls: [kept], editedMessageId: (await history())[0]?._id });
  assert.equal((await texts())[0], '▣And this?');
  assert.deepEqual(await statuses(), [200, 404]);

  // Removing the set takes the last question with it, and so the remaining picture.
  await api.studySets.remove({ id });
  assert.deepEqual(await statuses(), [404, 404]);
});

test("somebody else's chat and pictures are out of reach, and only pictures can be attached", async () => {
  const owner = await signInWithChat();
  const picture = await uploadTestFile(owner.api, 'pixels', 'a.png', 'image/png');
  const { api, ask, texts } = await signInWithChat();
  const { id } = owner;

  await assert.rejects(api.studySetChat.get({ id }), NOT_FOUND);
  await assert.rejects(api.studySetChat.reset({ id }), NOT_FOUND);
  await assert.rejects(api.studySetChat.send({ id, message: 'Hello' }), NOT_FOUND);
  // The picture belongs to the other student, so it is reported as not found, like the other's
  // chat.
  await assert.rejects(ask('', { imageUrls: [picture] }), NOT_FOUND);
  await assert.rejects(ask('', { imageUrls: [await uploadTestFile(api, 'text')] }), { code: 'IMAGE_UNPROCESSABLE' });
  // None of the refused messages may leave a question behind.
  assert.deepEqual(await texts(), []);
});

test('killed in the midst of a reply, the service finishes it after its restart', async (t) => {
  const service = await spawnLastingService();
  t.after(() => service.remove());
  const { id: userId, cookie } = await service.createUser();
  const api = testApi(service.origin, cookie);
  const { id } = (await (await service.testSwitch('study/set', { userId, material: MATERIAL })).json()) as {
    id: string;
  };
  // This service runs in its own process, so its gate is set through a test switch and not through
  // `replyGates`.
  await service.testSwitch('study/chat/hold', { userId, pieces: 1 });
  // Two events are the opening one and one piece, which makes sure that the reply is under way
  // before the restart.
  await take(await api.studySetChat.send({ id, message: 'What is osmosis?' }), 2);
  await service.restart();

  let messages: StoredChatMessage[] = [];
  // Asks again until the question and the finished reply are both there.
  while (messages.length < 2) ({ messages } = await api.studySetChat.get({ id }));
  assert.match(textOf(messages[1]!), /membrane/);
});
