import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';
import type { ProgressMethod, StudyMethod } from '../../src/contract/constants.ts';
import type { StudyMethodOptions } from '../../src/contract/inputs/studySets.ts';
import { recentFailures } from '../jobs/failureLog.ts';
import { startModelServer, type Script } from '../testing/modelServer.ts';
import { signInWithLibrary } from '../testing/testLibrary.ts';
import { startTestServer } from '../testing/testServer.ts';

const RIVERS = `# Running water

Streams wear down the land. The stones that a stream carries along its bed are its **bed load**.
Where a river slows down near the sea, it drops its mud and sand, and a **delta** grows.

# Standing water

A **reservoir** is a lake that people made to store water. An **oxbow lake** is a bend that its river has left behind.`;

type Card = { concept: string; meaning: string };

const CARDS: Card[] = [
  {
    concept: 'bed load',
    meaning: 'The stones that a stream carries along',
  },
  {
    concept: 'delta',
    meaning: 'Mud and sand that a river drops near the sea',
  },
  {
    concept: 'reservoir',
    meaning: 'A lake that people made to store water',
  },
  {
    concept: 'oxbow lake',
    meaning: 'A bend that a river has left behind',
  },
];

const sayingCards = (cards: Card[]): Script => ({ says: JSON.stringify({ cards }) });

/** A service whose model answers what `script` makes of the last message. */
async function serviceWithModel(t: TestContext, script: (asked: string) => Script) {
  const model = await startModelServer(({ messages }) => script(String(messages.at(-1)?.content)));
  t.after(model.stop);
  const server = await startTestServer({ model: { url: model.url, name: 'tutor' } });
  const library = await signInWithLibrary(server);

  return {
    ...library,
    asked: () => model.asked.map(({ messages }) => String(messages.at(-1)?.content)),
    write: async (
      id: string,
      methods: StudyMethod[],
      wish: { language?: string; options?: StudyMethodOptions } = {},
    ) => {
      await library.api.studySets.generate({ id, methods, ...wish });
      return (await library.settled(id)).componentStatus;
    },
    fields: (id: string, method: ProgressMethod | 'notes' | 'personalTutor') =>
      server.service.db
        .all<{ fields: string }>(
          'SELECT fields FROM study_items WHERE study_set_id = ? AND method = ? ORDER BY position',
          ...[id, method],
        )
        .map(({ fields }) => JSON.parse(fields) as Record<string, string>),
    lastReason: () => recentFailures(server.service.db, library.id)[0]?.reason,
  };
}

test('every method is written from one reading, and only from what holds', async (t) => {
  const [bedLoad, delta] = CARDS as [Card, Card];
  const unsound = [
    { ...bedLoad, concept: 'gravel' },
    { ...delta, concept: 'Bed load' },
    { ...delta, concept: 'river', meaning: 'A volcano that erupted in 1883' },
    { ...delta, concept: 'mud', meaning: '' },
  ];
  const { addSet, write, fields, asked } = await serviceWithModel(t, () => sayingCards([...CARDS, ...unsound]));
  const id = addSet('Rivers', { material: RIVERS });
  await write(id, ['flashcards', 'quiz', 'fillInTheBlank', 'writtenTests']);

  assert.equal(asked().length, 1);
  assert.match(asked()[0] ?? '', /A \*\*reservoir\*\* is a lake/);
  const cards = fields(id, 'flashcards');
  assert.deepEqual(
    cards.map(({ front, back }) => [front, back]),
    CARDS.map(({ concept, meaning }) => [concept.replace(/^./, (letter) => letter.toUpperCase()), meaning]),
  );
  assert.match(cards[2]?.source ?? '', /A reservoir is a lake that people made to store water\./);
  assert.equal(fields(id, 'quiz').length, 4);
  assert.equal(fields(id, 'fillInTheBlank')[2]?.answer, 'reservoir');
  assert.equal(fields(id, 'writtenTests')[2]?.modelAnswer, 'A lake that people made to store water');
});

test('the same wish again is written anew, another number from what has been read', async (t) => {
  const { addSet, write, asked } = await serviceWithModel(t, () => sayingCards(CARDS));
  const id = addSet('Rivers', { material: RIVERS });
  await write(id, ['flashcards']);
  await write(id, ['flashcards'], { options: { flashcards: { questionCount: 'few' } } });
  assert.equal(asked().length, 1);
  await write(id, ['flashcards'], { options: { flashcards: { questionCount: 'few' } } });
  assert.equal(asked().length, 2);
});

test('a model that breaks off fails the method with its reason, and the next try goes on with the finished passages', async (t) => {
  const filler = 'Water shapes the land in many slow and patient ways. '.repeat(20);
  const material = RIVERS.split('\n\n')
    .map((paragraph) => (paragraph.startsWith('#') ? paragraph : `${paragraph} ${filler}`))
    .join('\n\n');
  let isBroken = true;
  const { addSet, write, fields, asked, lastReason } = await serviceWithModel(t, (passage) =>
    passage.includes('reservoir') && isBroken
      ? { says: '{"cards":', then: 'breaks off' }
      : sayingCards(CARDS.filter(({ concept }) => passage.includes(concept))),
  );
  const id = addSet('Rivers', { material });
  assert.deepEqual(await write(id, ['flashcards']), { flashcards: 'failed' });
  assert.equal(lastReason(), 'The language model broke off.');
  assert.deepEqual(fields(id, 'flashcards'), []);

  const before = asked().length;
  isBroken = false;
  assert.deepEqual(await write(id, ['flashcards']), { flashcards: 'completed' });
  assert.equal(fields(id, 'flashcards').length, 4);
  assert.ok(
    asked()
      .slice(before)
      .every((passage) => !passage.includes('bed load')),
  );
});

test('a passage on which the model talks nonsense is left out, and where it is the only one, the method fails', async (t) => {
  const { addSet, write, lastReason } = await serviceWithModel(t, () => ({ says: 'Sure! Here are your cards.' }));
  const id = addSet('Rivers', { material: RIVERS });
  assert.deepEqual(await write(id, ['quiz']), { quiz: 'failed' });
  assert.match(lastReason() ?? '', /no answer that could be used/);
});

test('the chosen language, difficulty and instructions reach the model, and an answer in another language is refused', async (t) => {
  const [bedLoad, , reservoir] = CARDS as [Card, Card, Card];
  const german = [{ ...bedLoad, meaning: 'Die Steine, die ein Bach in seinem Bett mit sich trägt' }, reservoir];
  const { addSet, write, fields, asked } = await serviceWithModel(t, () => sayingCards(german));
  const id = addSet('Rivers', { material: RIVERS });
  const options = { flashcards: { difficulty: 'hard', customInstructions: 'only stones' } } as const;
  await write(id, ['flashcards'], { language: 'de', options });
  assert.match(asked()[0] ?? '', /only stones.*Be exact.*in German/s);
  assert.deepEqual(
    fields(id, 'flashcards').map(({ back }) => back),
    ['Die Steine, die ein Bach in seinem Bett mit sich trägt'],
  );
});

test('a list of vocabulary gives its own pairs, whatever language the app speaks', async (t) => {
  const { addSet, write, fields, asked } = await serviceWithModel(t, () => sayingCards([]));
  const id = addSet('Animaux', {
    material: 'le chien - the dog\nle chat - the cat\nla vache - the cow\nle coq - the cock',
  });
  await write(id, ['flashcards'], { language: 'de' });
  assert.deepEqual(
    fields(id, 'flashcards').map(({ front, back }) => `${front}: ${back}`),
    ['le chien: the dog', 'le chat: the cat', 'la vache: the cow', 'le coq: the cock'],
  );
  assert.equal(asked().length, 0);
});
