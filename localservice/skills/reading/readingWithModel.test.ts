import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';
import { setTimeout } from 'node:timers/promises';
import { materialOf } from '../../student/library/studySets.ts';
import { startModelServer, type Script } from '../../testing/modelServer.ts';
import { uploadTestFile } from '../../testing/testClient.ts';
import { photoFile } from '../../testing/testFiles.ts';
import { signInWithLibrary } from '../../testing/testLibrary.ts';
import { startTestServer } from '../../testing/testServer.ts';

const QUESTIONS = ['Was ist ein Delta?', 'Wie entsteht es?', 'Was trägt ein Fluss?'];
const INTRODUCTION = {
  name: '„Flüsse und ihr Delta“',
  questions: [...QUESTIONS, 'Frag mich!', '1. Was ist ein Delta?'],
};
const DELTA =
  'A river carries mud down to the sea, and a delta is the land that grows where it drops this mud. Its arms often change their course.';

/** Makes a set with a model that answers each request by what it asks for, and tells what came of it. */
async function setMadeWith(
  t: TestContext,
  answer: (request: string) => object | string,
  {
    source,
    seesPictures = false,
    language = 'de',
  }: { source: string | Buffer; seesPictures?: boolean; language?: 'de' | 'en' },
) {
  const model = await startModelServer(({ messages }): Script => {
    const said = answer(JSON.stringify(messages));
    return { says: typeof said === 'string' ? said : JSON.stringify(said) };
  });
  t.after(model.stop);
  model.lists.tags = [{ name: 'tutor', capabilities: ['completion', ...(seesPictures ? ['vision'] : [])] }];
  const server = await startTestServer({ model: { url: model.url } });
  const { api, createSet, settled } = await signInWithLibrary(server);
  await api.users.update({ language });
  const id = await createSet(
    typeof source === 'string' ? source : await uploadTestFile(api, source, 'IMG_2031.jpg', 'image/jpeg'),
  );
  await settled(id);
  while (server.service.db.get('SELECT 1 FROM jobs')) await setTimeout(25);
  const { name, chatSuggestions, generationStatus } = await api.studySets.get({ id });
  return { name, chatSuggestions, generationStatus, text: materialOf(server.service.db, id), asked: model.asked };
}

test('a text gets a name and questions for the chat in the language of the app', async (t) => {
  const { name, chatSuggestions, asked } = await setMadeWith(t, () => INTRODUCTION, { source: DELTA });
  assert.equal(name, 'Flüsse und ihr Delta');
  assert.deepEqual(chatSuggestions, QUESTIONS);
  assert.equal(asked.length, 1);
  assert.match(JSON.stringify(asked[0]?.messages), /in German/);
});

test('a text keeps its first words where the name has nothing to do with it', async (t) => {
  for (const name of ['name', 'The last winter']) {
    const made = await setMadeWith(t, () => ({ name, questions: [] }), { source: DELTA, language: 'en' });
    assert.match(made.name, /^A river carries mud/, name);
  }
});

test('a model that has nothing to say of a text leaves it its first words', async (t) => {
  const made = await setMadeWith(t, () => 'Well …', { source: DELTA });
  assert.match(made.name, /^A river carries mud/);
  assert.equal(made.generationStatus, 'completed');
});

test('a text can be studied before the model has named it', async (t) => {
  const model = await startModelServer((): Script => ({ says: '{', then: 'stalls' }));
  t.after(model.stop);
  model.lists.tags = [{ name: 'tutor', capabilities: ['completion'] }];
  const { createSet, settled } = await signInWithLibrary(await startTestServer({ model: { url: model.url } }));
  const { name } = await settled(await createSet(DELTA));
  assert.match(name, /^A river carries mud/);
});

test('a photo is read by a model that sees, and by text recognition where it does not', async (t) => {
  const source = (await photoFile(`<span size="x-large">Deltas</span>\n\n${DELTA}`)).jpeg;
  const answer = (request: string) =>
    request.includes('image_url') ? '{"text":"# Half of it\\n\\nA half is $\\frac{1}{2}$."}' : INTRODUCTION;
  const seen = await setMadeWith(t, answer, { source, seesPictures: true });
  assert.deepEqual([seen.name, seen.text], ['Half of it', '# Half of it\n\nA half is $\\frac{1}{2}$.']);
  const recognised = await setMadeWith(t, answer, { source });
  assert.deepEqual([recognised.name, recognised.text], ['Deltas', `# Deltas\n\n${DELTA}`]);
});

test('a photographed page without a heading is named by its first words', async () => {
  const { api, createSet, settled } = await signInWithLibrary(await startTestServer());
  for (const [opening, name] of [
    ['Deltas\n\n', /^Deltas$/],
    ['', /^A river carries mud down to the sea/],
  ] as const) {
    const { jpeg } = await photoFile(opening + DELTA);
    assert.match(
      (await settled(await createSet(await uploadTestFile(api, jpeg, 'IMG_1.jpg', 'image/jpeg')))).name,
      name,
    );
  }
});

test('a model writes the text on a topic without a primer, each term explained once', async (t) => {
  const terms = ['yarn', 'needle', 'stitch', 'purl', 'gauge', 'wool', 'cable', 'row'];
  const made = await setMadeWith(
    t,
    (request) => {
      if (request.includes('Plan a chapter')) return { headings: ['Tools', 'Stitches', 'Patterns'] };
      if (!request.includes('Write the section')) return INTRODUCTION;
      return { points: terms.map((term) => ({ sentence: `A ${term} is something that knitters use.`, term })) };
    },
    { source: 'The history of knitting' },
  );
  assert.equal(made.name, 'The history of knitting');
  assert.equal(made.text.match(/\*\*yarn\*\*/g)?.length, 1);
  assert.match(made.text, /^## Tools\n\nA \*\*yarn\*\* is/);
});
