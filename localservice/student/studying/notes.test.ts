/*
 * Checks through the API how notes are read, appended to, converted and refused. One server serves
 * all the tests, and signInWithSet adds a fresh set in each, so no test depends on the notes of
 * another.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { RichTextDocument, RichTextNode } from '../../../src/contract/models/reading.ts';
import { addReadySet, type ReadySet } from '../../testing/readySet.ts';
import { signInWithLibrary } from '../../testing/testLibrary.ts';
import { startTestServer } from '../../testing/testServer.ts';

const server = await startTestServer();

async function signInWithSet(set: ReadySet) {
  const { api, id: userId } = await signInWithLibrary(server);
  return {
    notes: api.studyMethods.notes,
    tutor: api.studyMethods.tutor,
    ...addReadySet(server.service.db, userId, set),
  };
}

test('a set without a lesson says so, and its notes begin with what is appended', async () => {
  const { id, notes, tutor } = await signInWithSet({});
  await assert.rejects(tutor.getLesson({ id }), { status: 404 });
  assert.deepEqual(await notes.get({ id }), { content: '', keypoints: [] });
  await notes.append({ id, markdown: 'First' });
  assert.equal((await notes.get({ id })).content, 'First');
});

test('what is appended becomes a paragraph of its own, and the key points stay', async () => {
  // The content ends in a line break on purpose: appending trims it and adds one blank line, so
  // there are two breaks before "More" and not three.
  const { id, notes } = await signInWithSet({ notes: { content: '- The **mode**\n', keypoints: ['mode'] } });
  await notes.append({ id, markdown: 'More' });
  const expected = { content: '- The **mode**\n\nMore', keypoints: ['mode'] };
  assert.deepEqual(await notes.get({ id, format: 'markdown' }), expected);
});

test('notes come through a trip as a document unchanged, and a new title leaves them alone', async () => {
  // Each block is written just as the serializer writes it, with "-" bullets and tight lists,
  // because the result is compared character by character.
  const content = [
    '## Averages',
    'The **mean** of *all* `values` is $\\bar x$, see [here](https://example.org).',
    '$$\n\\frac{1}{n} \\sum x_i\n$$',
    '- One\n- Two',
    '> Quoted',
    '| A | B |\n| - | - |\n| 1 | 2 |',
  ].join('\n\n');
  const { id, notes } = await signInWithSet({ notes: { content } });
  const document = (await notes.get({ id, format: 'tiptap' })).content as RichTextDocument;
  assert.deepEqual(document.content?.[0], {
    type: 'heading',
    attrs: { level: 2 },
    content: [{ type: 'text', text: 'Averages' }],
  });

  await notes.update({ id, content: document });
  // Sends no content, so the markdown from the update before must survive.
  await notes.update({ id, title: 'Week 1' });
  assert.deepEqual(await notes.get({ id }), { content, keypoints: [], title: 'Week 1' });
});

test('a document that is nested too deeply is refused as invalid notes', async () => {
  const { id, notes } = await signInWithSet({});
  let node: RichTextNode = { text: 'Deep' };
  // Wraps the text in 800 levels that hold nothing but content, so the depth is what gets the
  // document refused.
  for (let depth = 0; depth < 800; depth++) node = { content: [node] };
  const content: RichTextDocument = { type: 'doc', content: [node] };
  await assert.rejects(notes.update({ id, content }), { status: 400, code: 'INVALID_NOTES' });
});
