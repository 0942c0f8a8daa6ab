/*
 * Runs the writing of study methods on a test service with a scripted model server, and checks
 * what is stored, in which order the model is asked and how often. A test gives a script that
 * answers the text of the last message, adds a set, asks for methods and waits until they are
 * done. It then compares the stored fields with the log of requests: a count that stays the same
 * shows that an earlier answer was used again. The cards and the river text belong together, so a
 * change to one can break checks on the other.
 */
import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';
import { setTimeout } from 'node:timers/promises';
import type { ProgressMethod, StudyMethod } from '../../../src/contract/constants.ts';
import type { StudyMethodOptions } from '../../../src/contract/inputs/studySets.ts';
import { recentFailures } from '../../ground/jobs/failureLog.ts';
import { startModelServer, type Script } from '../../testing/modelServer.ts';
import { makeOwn } from '../../testing/ownModel.ts';
import { signInWithLibrary } from '../../testing/testLibrary.ts';
import { startTestServer } from '../../testing/testServer.ts';

const RIVERS = `# Running water

Streams wear down the land. The stones that a stream carries along its bed are its **bed load**.
Where a river slows down near the sea, it drops its mud and sand, and a **delta** grows.

# Standing water

A **reservoir** is a lake that people made to store water. An **oxbow lake** is a bend that its river has left behind.`;

type Card = { concept: string; meaning: string };

/**
 * Each concept is a bold term of `RIVERS`, in the order of the text. Tests pick cards by their
 * place, such as index 2 for the reservoir, so the order matters.
 */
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
async function serviceWithModel(t: TestContext, script: (asked: string) => Script | Promise<Script>) {
  // The script sees the last message alone. Wishes and passages that a test looks for have to
  // stand there, not in the instructions.
  const model = await startModelServer(({ messages }) => script(String(messages.at(-1)?.content)));
  t.after(model.stop);
  const server = await startTestServer({ model: { url: model.url, name: 'tutor' } });
  const library = await signInWithLibrary(server);

  return {
    ...library,
    models: server.service.models,
    // Reads the log anew at each call, so a test can note its length, do something and count what
    // was added.
    asked: () => model.asked.map(({ messages }) => String(messages.at(-1)?.content)),
    write: async (
      id: string,
      methods: StudyMethod[],
      wish: { language?: string; options?: StudyMethodOptions } = {},
    ) => {
      // `generate` returns before the methods are written. The statuses are read once the set has
      // settled, whether its methods were completed or failed.
      await library.api.studySets.generate({ id, methods, ...wish });
      return (await library.settled(id)).componentStatus;
    },
    // Reads the stored items straight from the database in their order, so that a test can tell
    // from the wording who wrote them.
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
  // Each of these breaks one rule: gravel isn't in the text, "Bed load" repeats a concept but for
  // its capital, no volcano is told of, and the last meaning is empty. Eight cards are answered,
  // and four may remain.
  const unsound = [
    { ...bedLoad, concept: 'gravel' },
    { ...delta, concept: 'Bed load' },
    { ...delta, concept: 'river', meaning: 'A volcano that erupted in 1883' },
    { ...delta, concept: 'mud', meaning: '' },
  ];
  const { addSet, write, fields, asked } = await serviceWithModel(t, () => sayingCards([...CARDS, ...unsound]));
  const id = addSet('Rivers', { material: RIVERS });
  await write(id, ['flashcards', 'quiz', 'fillInTheBlank', 'writtenTests']);

  // Four methods, one request: the terms are read once, and the quiz, the gaps and the written
  // tests are made from the same cards.
  assert.equal(asked().length, 1);
  assert.match(asked()[0] ?? '', /A \*\*reservoir\*\* is a lake/);
  const cards = fields(id, 'flashcards');
  assert.deepEqual(
    cards.map(({ front, back }) => [front, back]),
    CARDS.map(({ concept, meaning }) => [concept.replace(/^./, (letter) => letter.toUpperCase()), meaning]),
  );
  // The source is the sentence of the material without its marks: `**reservoir**` has become
  // plain.
  assert.match(cards[2]?.source ?? '', /A reservoir is a lake that people made to store water\./);
  assert.equal(fields(id, 'quiz').length, 4);
  assert.equal(fields(id, 'fillInTheBlank')[2]?.answer, 'reservoir');
  assert.equal(fields(id, 'writtenTests')[2]?.modelAnswer, 'A lake that people made to store water');
});

// The loops below have no end of their own, so the timeout is what stops them if a status never
// comes.
test('what needs no more from the model comes while it writes something else', { timeout: 60_000 }, async (t) => {
  // Stays open until the test resolves it, which keeps the notes at work with the model for as
  // long as the other methods are watched.
  const notes = Promise.withResolvers<Script>();
  const { api, addSet, settled, asked } = await serviceWithModel(t, (passage) =>
    passage.includes('points') ? notes.promise : sayingCards(CARDS),
  );
  const id = addSet('Rivers', { material: RIVERS });
  const statuses = async () => (await api.studySets.get({ id })).componentStatus ?? {};
  await api.studySets.generate({ id, methods: ['flashcards', 'notes', 'quiz'] });
  // Waiting for the set to settle would wait for the notes too, and they can't end yet.
  while ((await statuses()).quiz !== 'completed') await setTimeout(25);
  await api.studySets.generate({ id, methods: ['fillInTheBlank'] });
  while ((await statuses()).fillInTheBlank !== 'completed') await setTimeout(25);
  assert.equal((await statuses()).notes, 'generating');
  // Lets the notes end. This is no JSON, but the test doesn't ask what becomes of them.
  notes.resolve({ says: 'Sure!' });
  await settled(id);
  // Flashcards, quiz and gaps needed one reading of the terms between them, though the gaps were
  // asked for later.
  assert.equal(asked().filter((passage) => passage.includes('Explain these terms')).length, 1);
});

test('the same wish again is written anew, another number from what has been read', async (t) => {
  const { addSet, write, asked } = await serviceWithModel(t, () => sayingCards(CARDS));
  const id = addSet('Rivers', { material: RIVERS });
  await write(id, ['flashcards']);
  await write(id, ['flashcards'], { options: { flashcards: { questionCount: 'few' } } });
  // Fewer cards can be taken from the answer that is already there, so the count stays at 1.
  // Below, the wish is the same as the last one, and the model has to be asked again.
  assert.equal(asked().length, 1);
  await write(id, ['flashcards'], { options: { flashcards: { questionCount: 'few' } } });
  assert.equal(asked().length, 2);
});

test('a model that breaks off fails the method with its reason, and the next try goes on with the finished passages', async (t) => {
  // Adds 1,060 characters to each of the two paragraphs but not to the headings, so that the
  // material is read in several passages and one can fail after another was finished.
  const filler = 'Water shapes the land in many slow and patient ways. '.repeat(20);
  const material = RIVERS.split('\n\n')
    .map((paragraph) => (paragraph.startsWith('#') ? paragraph : `${paragraph} ${filler}`))
    .join('\n\n');
  let isBroken = true;
  // The passage with the reservoir gets the beginning of an answer and then a closed connection.
  // Other passages get the cards whose concept they contain.
  const { addSet, write, fields, asked, lastReason } = await serviceWithModel(t, (passage) =>
    passage.includes('reservoir') && isBroken
      ? { says: '{"cards":', then: 'breaks off' }
      : sayingCards(CARDS.filter(({ concept }) => passage.includes(concept))),
  );
  const id = addSet('Rivers', { material });
  assert.deepEqual(await write(id, ['flashcards']), { flashcards: 'failed' });
  assert.equal(lastReason(), 'The language model broke off.');
  // The passage that was finished is kept for the next try, but no card is stored as long as the
  // method has failed.
  assert.deepEqual(fields(id, 'flashcards'), []);

  const before = asked().length;
  isBroken = false;
  assert.deepEqual(await write(id, ['flashcards']), { flashcards: 'completed' });
  assert.equal(fields(id, 'flashcards').length, 4);
  // "bed load" stands in the passage that was answered before the break. Reading it again would
  // show up in the requests after `before`.
  assert.ok(
    asked()
      .slice(before)
      .every((passage) => !passage.includes('bed load')),
  );
});

test('a model that talks nonsense, or says nothing that holds, leaves the work to rules', async (t) => {
  // Well-formed, and about a term of the material, but no emperor is told of there. The shape
  // alone must not let it through.
  const notes = { heading: 'Rivers', points: [{ key: 'delta', note: 'Deltas were dug by an emperor.' }] };
  const empty = { table: { columns: [], rows: [] }, worked_example: { question: '', steps: [] } };
  const lesson = { explanation: ['Der Fluss trägt seine Steine.'], heading: '', question: '', solution: '' };
  // The first two requests get answers that can be parsed but don't hold, and the later ones get
  // plain talk. `empty` fills in the fields that both leave out.
  const answers = [notes, lesson].map((answer) => ({ says: JSON.stringify({ ...answer, ...empty }) }));
  const nonsense = { says: 'Sure! Here are your cards.' };
  const { addSet, write, fields } = await serviceWithModel(t, () => answers.shift() ?? nonsense);
  const id = addSet('Rivers', { material: RIVERS });
  const methods = ['notes', 'personalTutor', 'quiz'] as const;
  assert.deepEqual(new Set(Object.values((await write(id, [...methods])) ?? {})), new Set(['completed']));
  // These words come from the material and not from any scripted answer, so finding them in each
  // method shows that rules wrote it.
  for (const method of methods) assert.match(JSON.stringify(fields(id, method)), /people made to store water/);
  assert.doesNotMatch(JSON.stringify(fields(id, 'notes')), /emperor/);
});

test('the chosen language, difficulty and instructions reach the model, and an answer in another language is refused', async (t) => {
  const [bedLoad, , reservoir] = CARDS as [Card, Card, Card];
  // One meaning is German and the other was left in English. With German chosen, just the first
  // may be stored.
  const german = [{ ...bedLoad, meaning: 'Die Steine, die ein Bach in seinem Bett mit sich trägt' }, reservoir];
  const { addSet, write, fields, asked } = await serviceWithModel(t, () => sayingCards(german));
  const id = addSet('Rivers', { material: RIVERS });
  const options = { flashcards: { difficulty: 'hard', customInstructions: 'only stones' } } as const;
  await write(id, ['flashcards'], { language: 'de', options });
  // The `s` flag lets the dots run across line breaks. The pattern also fixes the order:
  // instructions, then difficulty, then language.
  assert.match(asked()[0] ?? '', /only stones.*Be exact.*in German/s);
  assert.deepEqual(
    fields(id, 'flashcards').map(({ back }) => back),
    ['Die Steine, die ein Bach in seinem Bett mit sich trägt'],
  );
});

test('a list of vocabulary gives its own pairs, whatever language the app speaks', async (t) => {
  // An empty list of cards would give nothing to store, so the four pairs below can't come from
  // the model.
  const { addSet, write, fields, asked } = await serviceWithModel(t, () => sayingCards([]));
  const id = addSet('Animaux', {
    material: 'le chien - the dog\nle chat - the cat\nla vache - the cow\nle coq - the cock',
  });
  await write(id, ['flashcards'], { language: 'de' });
  assert.deepEqual(
    fields(id, 'flashcards').map(({ front, back }) => `${front}: ${back}`),
    ['le chien: the dog', 'le chat: the cat', 'la vache: the cow', 'le coq: the cock'],
  );
  // The pairs are taken as they stand: no request was made, and German as the chosen language
  // didn't translate them.
  assert.equal(asked().length, 0);
});

/** So many paragraphs, each of which explains a thing with a name of its own. */
const NAMES = [
  'Ado',
  'Bero',
  'Cira',
  'Duna',
  'Efo',
  'Gila',
  'Hamo',
  'Ilo',
  'Juno',
  'Kelo',
  'Lima',
  'Mora',
  'Nilo',
  'Opa',
];
/**
 * The twelve repeated sentences make each of the 14 sections long, so the whole takes many
 * requests and a slow model can't get through it in time. The bold name stands once in each
 * section and tells the script what a passage holds.
 */
const MAPS = NAMES.map((name) => {
  const told = `The **${name} map** is a drawing that shows the rivers near ${name}, and how deep their water is in summer.`;
  const more = `Somebody who travels by boat looks at the ${name} map in the morning and in the evening. `;
  return `## ${name}\n\n${told} ${more.repeat(12)}`;
}).join('\n\n');

test('a method takes a slow model three minutes at most, and rules write what it has no time for', async (t) => {
  const { addSet, write, fields, asked, models } = await serviceWithModel(t, (passage) => {
    // Answers for just the maps whose explanation is in the passage, as a model would that sees no
    // more than that.
    const names = NAMES.filter((name) => passage.includes(`**${name} map**`));
    const cards = names.map((name) => ({ concept: `${name} map`, meaning: 'Drawing of rivers and how deep they are' }));
    const points = names.map((name) => ({ key: `${name} map`, note: `It shows the rivers near ${name} in summer.` }));
    const empty = { table: { columns: [], rows: [] }, worked_example: { question: '', steps: [] } };
    return { says: JSON.stringify(passage.includes('points') ? { heading: 'Maps', points, ...empty } : { cards }) };
  });
  makeOwn(models);
  const id = addSet('Maps', { material: MAPS });
  const requestsFor = async (writes: number, methods: StudyMethod[]) => {
    // The pace is set before each run: 8 for `writes` gives 56 for `reads`. The same wish again is
    // written anew, so a smaller count comes from the pace and not from stored answers.
    makeOwn(models, { reads: writes * 7, writes });
    const before = asked().length;
    const statuses = Object.values((await write(id, methods)) ?? {});
    assert.ok(statuses.every((status) => status === 'completed'));
    return asked().length - before;
  };
  const counts = [];
  for (const writes of [200, 8, 1]) {
    counts.push(await requestsFor(writes, ['notes']));
    // Whatever the pace, the notes have to name all 14 maps: what the model had no time for may
    // not be missing.
    for (const name of NAMES) assert.match(fields(id, 'notes')[0]?.content ?? '', new RegExp(`${name} map`));
  }
  const [all = 0, some = 0, none] = counts;
  // At 200 the model is asked most often, at 8 more than once but less often, and at 1 not at all,
  // since rules write everything.
  assert.ok(all > some && some > 1, counts.join());
  assert.equal(none, 0);
  assert.ok((await requestsFor(200, ['flashcards'])) > 0);
  // The quiz is made from the terms that the flashcards have just had read.
  assert.equal(await requestsFor(200, ['quiz']), 0);
});

test('methods are written in the order in which they were asked for, also if they waited for the reading', async (t) => {
  const { api, createSet, settled, setJobs, asked } = await serviceWithModel(t, () => ({ says: '{}' }));
  // The methods are asked for while the set still waits for its reading, so their order has to
  // outlast that wait.
  await setJobs('working', 'reading');
  const id = await createSet(RIVERS);
  await api.studySets.generate({ id, methods: ['personalTutor', 'flashcards'] });
  await api.studySets.generate({ id, methods: ['fillInTheBlank', 'notes'] });
  await setJobs('released');
  await settled(id);
  // The place of a pattern is the number of its request: 0 is the tutor's lesson, 1 the terms, 2
  // the notes, 3 the name of the set.
  const kinds = [/paragraphs/, /Explain these terms/, /points/, /name of two to six words/];
  const order = asked().map((message) => kinds.findIndex((kind) => kind.test(message)));
  // The `Set` keeps the first place of each kind. A request of an unknown kind would be -1 and
  // fail here. Flashcards and gaps share kind 1, which therefore comes before the notes.
  assert.deepEqual([...new Set(order)], [0, 3, 1, 2]);
});

test('a set has its name before a podcast says it, also where nothing else is wished for', async (t) => {
  const { api, createSet, setJobs, asked } = await serviceWithModel(t, () => ({ says: '{}' }));
  await setJobs('working', 'reading');
  await api.studySets.generate({ id: await createSet(RIVERS), methods: ['podcast'] });
  await setJobs('released');
  // Ends as soon as the script of the podcast is asked for. The test doesn't need the podcast
  // itself.
  while (!asked().some((message) => message.includes('The two speak'))) await setTimeout(25);
  assert.match(asked()[0] ?? '', /name of two to six words/);
});

test("what rules begin, since this machine's own model broke down, they finish, and the model makes it anew", async (t) => {
  let isBroken = true;
  const { addSet, write, asked, fields, models } = await serviceWithModel(t, () =>
    isBroken ? { then: 'breaks off' } : sayingCards(CARDS),
  );
  // This makes the difference to the test above in which a break fails the method: with the
  // machine's own model, rules step in.
  makeOwn(models);
  const id = addSet('Rivers', { material: RIVERS });
  const statuses = await write(id, ['flashcards', 'notes', 'fillInTheBlank']);
  assert.deepEqual(statuses, { flashcards: 'completed', notes: 'completed', fillInTheBlank: 'completed' });
  // The first method met the break. The other two were then left to rules and never tried the
  // model.
  assert.equal(asked().length, 1);
  isBroken = false;
  await write(id, ['flashcards']);
  // The wording is the card's, so this time the model wrote it.
  assert.equal(fields(id, 'flashcards')[0]?.back, CARDS[0]?.meaning);
});
