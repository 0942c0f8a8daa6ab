import assert from 'node:assert/strict';
import { test } from 'node:test';
import { addReadySet, type ReadySet } from '../../testing/readySet.ts';
import { NOT_FOUND, signInWithLibrary } from '../../testing/testLibrary.ts';
import { startTestServer } from '../../testing/testServer.ts';

const server = await startTestServer();

const cardsNamed = (...fronts: string[]) => fronts.map((front) => ({ front, back: `Back of ${front}` }));
const manyCards = (count: number) => cardsNamed(...Array.from({ length: count }, (_, index) => `Card ${index}`));
const optionsWith = (right: string) => ['Mean', 'Mode'].map((text) => ({ text, isCorrect: text === right }));

const SOURCE = 'The **mode** is the most frequent value.';
const EVERYTHING = {
  flashcards: cardsNamed('A', 'B'),
  quiz: [{ question: 'Most frequent?', options: optionsWith('Mode'), topic: 'Averages', source: SOURCE }],
  writtenTests: [{ question: 'What is the mode?', modelAnswer: 'The most frequent value.' }],
  fillInTheBlank: [{ text: 'The _ is the most frequent value.', answer: 'mode', hint: 'm…' }],
  notes: { content: '# Averages' },
  lesson: { content: '# Lesson' },
} satisfies ReadySet;

async function signInWithSet(set: ReadySet) {
  const user = await signInWithLibrary(server);
  const { studyMethods, studySets } = user.api;
  const { id } = addReadySet(server.service.db, user.id, set);

  async function cards() {
    const { flashcards, currentIndex } = await studyMethods.flashcards.list({ id });
    return { fronts: flashcards.map(({ front }) => front), ids: flashcards.map(({ _id }) => _id), currentIndex };
  }
  const firstIds = async () => ({
    flashcardId: (await cards()).ids[0] ?? '',
    questionId: (await studyMethods.quiz.list({ id })).questions[0]?._id ?? '',
    testId: (await studyMethods.writtenTests.list({ id })).writtenTests[0]?._id ?? '',
    blankId: (await studyMethods.fillInTheBlank.list({ id })).fillInTheBlankQuestions[0]?._id ?? '',
  });
  const { flashcards, quiz, writtenTests, fillInTheBlank, notes, tutor } = studyMethods;
  return {
    setJobs: user.setJobs,
    settled: user.settled,
    flashcards,
    quiz,
    writtenTests,
    fillInTheBlank,
    notes,
    tutor,
    studySets,
    id,
    cards,
    firstIds,
  };
}

test('a list keeps its order unless it is shuffled, and what is added goes to its end', async () => {
  const { id, flashcards, cards } = await signInWithSet({ flashcards: manyCards(30) });
  await flashcards.removeMany({ id, flashcardIds: (await cards()).ids.slice(0, 2) });
  await flashcards.add({ id, front: ' Last ', back: 'Back' });
  const { fronts } = await cards();
  assert.deepEqual([fronts[0], fronts[10], fronts.at(-1)], ['Card 2', 'Card 12', 'Last']);

  const shuffled = (await flashcards.list({ id, randomize: 'true' })).flashcards.map(({ front }) => front);
  assert.notDeepEqual(shuffled, fronts);
  assert.deepEqual(shuffled.toSorted(), fronts.toSorted());
});

test('an item may be added to a method that was never generated', async () => {
  const { id, fillInTheBlank, studySets } = await signInWithSet({});
  await fillInTheBlank.resetSession({ id });
  await fillInTheBlank.add({ id, text: 'A _.', answer: 'gap', hint: '', topic: 'Gaps' });

  const [item] = (await fillInTheBlank.list({ id })).fillInTheBlankQuestions;
  assert.deepEqual(item, { _id: item?._id, text: 'A _.', answer: 'gap', topic: 'Gaps', status: 'unfamiliar' });
  const { componentStatus, progress } = await studySets.get({ id });
  assert.deepEqual([componentStatus, progress?.unfamiliar], [{ fillInTheBlank: 'completed' }, 1]);
});

test('a full method and a question without a right option are refused', async () => {
  const { id, flashcards, quiz, studySets } = await signInWithSet({ flashcards: manyCards(500) });
  await assert.rejects(flashcards.add({ id, front: 'One', back: 'more' }), { code: 'MAX_FLASHCARDS_REACHED' });
  await assert.rejects(quiz.add({ id, question: '?', options: optionsWith('None') }), { code: 'NO_CORRECT_ANSWER' });
  assert.deepEqual((await studySets.get({ id })).studyMethods, { flashcards: true });
});

test('an explanation quotes the passage, which outlives an edit only while the answer stays', async () => {
  const { id, quiz, firstIds } = await signInWithSet(EVERYTHING);
  const { questionId } = await firstIds();
  const listed = async () => (await quiz.list({ id })).questions[0];
  await quiz.updateStatus({ id, questionId, status: 'familiar' });

  const { explanation } = await quiz.explain({ id, questionId });
  assert.ok(explanation.endsWith(`> ${SOURCE}`));
  assert.equal((await listed())?.explanation, explanation);

  const edit = { question: 'Commonest?', options: optionsWith('Mode') };
  await quiz.edit({ id, questionId, ...edit });
  assert.deepEqual(await listed(), { _id: questionId, ...edit, status: 'familiar', topic: 'Averages' });
  assert.deepEqual(await quiz.explain({ id, questionId }), { explanation });

  await quiz.edit({ id, questionId, question: 'Sum over count?', options: optionsWith('Mean'), topic: '' });
  assert.equal((await quiz.explain({ id, questionId })).explanation, '**Mean**');
  assert.equal((await listed())?.topic, undefined);
});

test('each method resumes where it was left, until its round ends or its progress is reset', async () => {
  const { id, flashcards, quiz, studySets, cards, firstIds } = await signInWithSet(EVERYTHING);
  const { flashcardId, questionId } = await firstIds();
  const positions = async () => [(await cards()).currentIndex, (await quiz.list({ id })).currentIndex];
  async function answerBoth() {
    await flashcards.updateStatus({ id, flashcardId, status: 'learning', currentIndex: 1 });
    await quiz.updateStatus({ id, questionId, status: 'learning', currentIndex: 1 });
  }

  await answerBoth();
  await flashcards.updateStatus({ id, flashcardId, status: 'familiar' });
  assert.deepEqual(await positions(), [1, 1]);
  await flashcards.resetSession({ id });
  assert.deepEqual(await positions(), [0, 1]);
  assert.equal((await studySets.get({ id })).progress?.familiar, 1);

  await answerBoth();
  await studySets.reset({ id, method: 'quiz' });
  assert.deepEqual(await positions(), [1, 0]);
  await studySets.reset({ id });
  assert.deepEqual(await positions(), [0, 0]);
});

for (const [deleted, resumesAt] of [
  ['A', 'C'],
  ['C', 'D'],
  ['D', 'C'],
  ['CD', 'B'],
  ['ABCD', undefined],
] as const) {
  test(`left at C of A to D, and with ${deleted} deleted twice, studying resumes at ${resumesAt}`, async () => {
    const set = { flashcards: cardsNamed('A', 'B', 'C', 'D'), resumeAt: { flashcards: 2 } };
    const { id, flashcards, cards } = await signInWithSet(set);
    const flashcardIds = (await cards()).ids.filter((_, index) => deleted.includes('ABCD'.charAt(index)));
    await flashcards.removeMany({ id, flashcardIds });
    await flashcards.removeMany({ id, flashcardIds });

    const { fronts, currentIndex = -1 } = await cards();
    assert.equal(fronts[currentIndex], resumesAt);
    assert.ok(currentIndex >= 0);
  });
}

test('a typed answer moves its item one stage, and no further than the ends', async () => {
  const { id, fillInTheBlank, writtenTests, firstIds } = await signInWithSet(EVERYTHING);
  const { blankId: questionId, testId } = await firstIds();
  const verdicts = [];
  for (const answer of ['mean', 'mode', 'mode', 'mode', 'mode', 'mean']) {
    const verdict = await fillInTheBlank.validateAnswer({ id, questionId, answer, currentIndex: 1 });
    verdicts.push([verdict.isCorrect, verdict.statusUpdated, verdict.newStatus]);
  }
  assert.deepEqual(verdicts, [
    [false, false, 'unfamiliar'],
    [true, true, 'learning'],
    [true, true, 'familiar'],
    [true, true, 'mastered'],
    [true, false, 'mastered'],
    [false, true, 'familiar'],
  ]);
  assert.equal((await fillInTheBlank.list({ id })).currentIndex, 1);

  // A guess passes or doesn't, but moves nothing.
  const guess = await writtenTests.validateAnswer({ id, testId, answer: 'the value that occurs most often' });
  assert.deepEqual([guess.isCorrect, guess.statusUpdated], [true, false]);
  await writtenTests.validateAnswer({ id, testId, answer: 'it is the most frequent value' });
  assert.equal((await writtenTests.list({ id })).writtenTests[0]?.status, 'learning');
});

test('what belongs to another card of the deck is told from the answer', async () => {
  const artery = { question: 'What is an artery?', modelAnswer: 'A vessel that leads blood away from the heart.' };
  const others = [
    ['What do the valves of the heart do?', 'They stop blood from flowing backwards.'],
    ['What do red blood cells do?', 'They carry oxygen from the lungs to the tissues.'],
    ['What do white blood cells do?', 'They fight germs and produce antibodies.'],
    ['What do platelets do?', 'They help blood to clot at a wound.'],
    ['What does plasma do?', 'It carries cells, glucose, salts and waste.'],
  ].map(([question = '', modelAnswer = '']) => ({ question, modelAnswer }));
  const passes = async (deck: (typeof artery)[], answer: string) => {
    const { id, writtenTests, firstIds } = await signInWithSet({ writtenTests: deck });
    return (await writtenTests.validateAnswer({ id, testId: (await firstIds()).testId, answer })).isCorrect;
  };
  const mixedUp = 'they stop the blood from flowing back';
  assert.deepEqual([await passes([artery], mixedUp), await passes([artery, ...others], mixedUp)], [true, false]);
  assert.ok(await passes([artery, ...others], 'it takes blood away from the heart'));
});

test('a removed method takes its items and its resume point along, and may be removed again', async () => {
  const { id, flashcards, studySets, cards } = await signInWithSet({ ...EVERYTHING, resumeAt: { flashcards: 1 } });
  await studySets.removeStudyMethod({ id, component: 'flashcards' });
  const set = await studySets.removeStudyMethod({ id, component: 'flashcards' });
  assert.ok(!set.studyMethods?.flashcards);
  assert.deepEqual(set.progress, { unfamiliar: 3, learning: 0, familiar: 0, mastered: 0 });

  await flashcards.add({ id, front: 'New', back: 'Back' });
  const { fronts, currentIndex } = await cards();
  assert.deepEqual([fronts, currentIndex], [['New'], 0]);
});

test('nothing is written by hand while a method is made anew, and the new items start from the top', async () => {
  const set = { flashcards: cardsNamed('A', 'B'), resumeAt: { flashcards: 1 } };
  const { id, flashcards, notes, studySets, cards, setJobs, settled } = await signInWithSet(set);
  await setJobs('working');
  await studySets.generate({ id, methods: ['flashcards', 'notes', 'quiz'] });
  await assert.rejects(flashcards.add({ id, front: 'Lost', back: 'soon' }), { code: 'METHOD_GENERATING' });
  await assert.rejects(notes.append({ id, markdown: 'Lost soon' }), { code: 'METHOD_GENERATING' });
  await studySets.removeStudyMethod({ id, component: 'quiz' });

  await setJobs('released');
  assert.deepEqual((await settled(id)).componentStatus, { flashcards: 'completed', notes: 'completed' });
  const { fronts, currentIndex } = await cards();
  assert.deepEqual([fronts.includes('A'), currentIndex], [false, 0]);
});

test("a shared copy has the items, notes and lesson, and nothing of the owner's studying", async () => {
  const owner = await signInWithSet({ ...EVERYTHING, resumeAt: { flashcards: 1 } });
  await owner.flashcards.updateStatus({ id: owner.id, ...(await owner.firstIds()), status: 'mastered' });
  const { token } = await owner.studySets.createShareLink({ id: owner.id });

  const { flashcards, notes, tutor, studySets } = await signInWithSet({});
  const id = (await studySets.addSharedToLibrary({ id: token })).studySet?._id ?? '';
  const copy = await flashcards.list({ id });
  assert.deepEqual(
    [copy.currentIndex, ...copy.flashcards.map(({ status }) => status)],
    [0, 'unfamiliar', 'unfamiliar'],
  );
  assert.equal((await notes.get({ id })).content, '# Averages');
  assert.equal((await tutor.getLesson({ id })).lesson.content, '# Lesson');
});

test("nobody can see or change somebody else's items, not even through a set of their own", async () => {
  const owner = await signInWithSet(EVERYTHING);
  const { flashcardId, questionId, testId, blankId } = await owner.firstIds();
  const other = await signInWithSet(EVERYTHING);
  const { flashcards, quiz, writtenTests, fillInTheBlank, notes, tutor, studySets } = other;
  const ownCard = (await other.firstIds()).flashcardId;
  const view = async () => [await owner.studySets.get({ id: owner.id }), await owner.cards(), await other.cards()];
  const before = await view();

  const onItems = (id: string) => [
    () => flashcards.edit({ id, flashcardId, front: 'Taken', back: 'Taken' }),
    () => flashcards.updateStatus({ id, flashcardId, status: 'mastered', currentIndex: 1 }),
    () => flashcards.remove({ id, flashcardId }),
    () => flashcards.removeMany({ id, flashcardIds: [ownCard, flashcardId] }),
    () => quiz.explain({ id, questionId }),
    () => writtenTests.validateAnswer({ id, testId, answer: '' }),
    () => fillInTheBlank.validateAnswer({ id, questionId: blankId, answer: 'mode' }),
  ];
  const { id } = owner;
  const attempts = [
    ...onItems(id),
    ...onItems(other.id),
    () => quiz.explain({ id: other.id, questionId: ownCard }),
    () => flashcards.list({ id }),
    () => flashcards.add({ id, front: 'Taken', back: 'Taken' }),
    () => flashcards.resetSession({ id }),
    () => notes.get({ id }),
    () => notes.append({ id, markdown: 'Taken' }),
    () => tutor.getLesson({ id }),
    () => studySets.removeStudyMethod({ id, component: 'quiz' }),
  ];
  for (const attempt of attempts) await assert.rejects(attempt, NOT_FOUND, String(attempt));
  assert.deepEqual(await view(), before);
});
