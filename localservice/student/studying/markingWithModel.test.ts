/*
 * Runs the service against a scripted model server and checks how written answers are marked, and
 * how tests and quiz questions are explained, when the model replies, breaks off or fails its
 * trial. Most tests go through studentWithMarker, whose functions all work on one written test, so
 * each call meets the status that the one before has left. Every request takes the next script,
 * which makes the order of calls part of a test's setup. The length of asked then shows whether
 * the model was used at all.
 */
import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';
import { startModelServer, type Script } from '../../testing/modelServer.ts';
import { makeOwn } from '../../testing/ownModel.ts';
import { addReadySet } from '../../testing/readySet.ts';
import { signInTestUser } from '../../testing/testClient.ts';
import { startTestServer } from '../../testing/testServer.ts';

const MODEL_ANSWER = 'There is no matter whose particles could vibrate.';
const OWN_WORDS = 'nothing there can vibrate';
/**
 * The two flags are opposites here: weighed(true) makes the model say
 * {"contradicts":false,"says_main_point":true}.
 */
const weighed = (isRight: boolean) => ({
  says: JSON.stringify({ contradicts: !isRight, says_main_point: isRight }),
});

/** A student with a written test, whose service has a model that gives these answers, one after another. */
async function studentWithMarker(t: TestContext, scripts: (Script | Promise<Script>)[], { passesTrial = true } = {}) {
  // Takes scripts off the caller's array. Once it is empty, a further request is refused with a
  // 500 instead of getting the last reply again.
  const model = await startModelServer(() => scripts.shift() ?? { refuses: 500 });
  t.after(model.stop);
  // Set before the service starts, so that no trial can run with another outcome.
  model.trial.isPassed = passesTrial;
  const server = await startTestServer({ model: { url: model.url, name: 'marker' } });
  const { api, id: userId } = await signInTestUser(server);
  const writtenTests = [{ question: 'Why is there no sound in space?', modelAnswer: MODEL_ANSWER }];
  const { id } = addReadySet(server.service.db, userId, { writtenTests });
  // Lists the tests anew on each call, so a test sees the stored status and not a copy from the
  // setup.
  const item = async () => (await api.studyMethods.writtenTests.list({ id })).writtenTests[0]!;
  const place = { id, testId: (await item())._id };
  return {
    item,
    models: server.service.models,
    asked: model.asked,
    trial: model.trial,
    answer: (answer: string) => api.studyMethods.writtenTests.validateAnswer({ ...place, answer }),
    explain: () => api.studyMethods.writtenTests.explain(place),
  };
}

test('a model weighs what rules cannot, and is not asked about equal ones', async (t) => {
  const { answer, asked } = await studentWithMarker(t, [weighed(true), weighed(false)]);
  assert.equal((await answer(OWN_WORDS)).isCorrect, true);
  assert.equal((await answer('there is too much matter')).isCorrect, false);
  // Both scripts are used up by now. This answer equals the model answer and is marked without a
  // request, so asked stays at 2.
  assert.equal((await answer(MODEL_ANSWER)).isCorrect, true);
  assert.equal(asked.length, 2);
});

test('a model that can’t tell right answers from wrong ones marks and explains nothing', async (t) => {
  const { answer, explain, asked, trial } = await studentWithMarker(t, [], { passesTrial: false });
  assert.equal((await answer('There is no matter whose parts can vibrate')).isCorrect, true);
  assert.equal((await answer('There is a lot of matter')).isCorrect, false);
  assert.match((await explain()).explanation, /\S/);
  // Trial requests are counted apart from asked. 0 and 3 together show that the model was tried,
  // but never given an answer to mark or a test to explain.
  assert.deepEqual([asked.length, trial.count], [0, 3]);
});

test('a mark that breaks off leaves the item as it was, and the next try works', async (t) => {
  const { answer, item } = await studentWithMarker(t, [{ says: '{"contra', then: 'breaks off' }, weighed(true)]);
  const { status } = await item();
  // The failure reaches the caller, and rules don't step in. For a model that makeOwn was applied
  // to, the last test expects the opposite.
  await assert.rejects(answer(OWN_WORDS), { code: 'AI_UNAVAILABLE' });
  assert.equal((await item()).status, status);
  assert.equal((await answer(OWN_WORDS)).isCorrect, true);
});

test('an item moves from the stage that it has when the verdict comes', async (t) => {
  // The reply is a promise, so the test decides when the verdict arrives and can mark another
  // answer meanwhile.
  const verdict = Promise.withResolvers<Script>();
  const { answer, item, asked } = await studentWithMarker(t, [verdict.promise]);
  const slow = answer(OWN_WORDS);
  // Waits until the model has the slow request. Without this the quick answer might be marked
  // first, and the two would not overlap.
  while (asked.length === 0) await new Promise((resolve) => setTimeout(resolve, 10));
  const quick = await answer(MODEL_ANSWER);
  verdict.resolve(weighed(true));
  // Both answers are right. Had the slow one moved from the stage it saw at its start, both would
  // end at the same status.
  assert.notEqual((await slow).newStatus, quick.newStatus);
  assert.equal((await item()).status, (await slow).newStatus);
});

test('an explanation that breaks off is not kept, and the next one is', async (t) => {
  const said = JSON.stringify({ because: 'Sound needs matter.', others: ['Light needs none.'] });
  const scripts: Script[] = [{ says: '{"because":', then: 'breaks off' }, { says: said }];
  const { explain, asked } = await studentWithMarker(t, scripts);
  await assert.rejects(explain(), { code: 'AI_UNAVAILABLE' });
  assert.equal((await explain()).explanation, 'Sound needs matter.\n\nLight needs none.');
  assert.equal((await explain()).explanation, 'Sound needs matter.\n\nLight needs none.');
  // Three calls reached the model twice: once for the reply that broke off and once for the one
  // that was kept. The last call got the stored text.
  assert.equal(asked.length, 2);
});

test('what the set says of another option is taken from there', async (t) => {
  const model = await startModelServer(() => ({ says: '{"because":"It lets water through.","others":[]}' }));
  t.after(model.stop);
  const server = await startTestServer({ model: { url: model.url, name: 'teacher' } });
  const { api, id: userId } = await signInTestUser(server);
  // The first sentence is word for word the text of the wrong option below, which ties that option
  // to this card.
  const back = 'The spreading of particles from where there are many. It needs no power.';
  const flashcards = [{ front: 'Diffusion (Transport)', back }];
  const options = [
    { text: 'Water moving through a membrane', isCorrect: true },
    { text: 'The spreading of particles from where there are many', isCorrect: false },
  ];
  const quiz = [{ question: 'What is meant by “osmosis”?', options }];
  const { id } = addReadySet(server.service.db, userId, { flashcards, quiz });
  const [question] = (await api.studyMethods.quiz.list({ id })).questions;
  const { explanation } = await api.studyMethods.quiz.explain({ id, questionId: question?._id ?? '' });
  assert.match(
    explanation,
    /^It lets water through\.\n\n- \*\*Diffusion \(Transport\):\*\* The spreading of particles/,
  );
  // The wrong option is left out of what the model is asked, since the card already explains it.
  assert.doesNotMatch(JSON.stringify(model.asked[0]?.messages.at(-1)), /spreading/);
});

test("rules mark and explain where the model says nothing of use, or this machine's own breaks down", async (t) => {
  // Well-formed, but it only repeats the model answer, so it explains nothing.
  const repeated = { says: JSON.stringify({ because: MODEL_ANSWER, others: [] }) };
  const { answer, explain, models } = await studentWithMarker(t, [
    ...[{ says: 'Well done!' }, { says: 'Well done!' }],
    ...[{ then: 'breaks off' as const }, repeated],
  ]);
  // Has to come before the first answer: with the setup's model as it was, a reply that breaks off
  // would reject with AI_UNAVAILABLE.
  makeOwn(models);
  // No verdict is fixed here. What counts is that the same words get the same one, whichever way
  // the model fails.
  const byRules = await answer('There is no matter whose parts can vibrate');
  assert.equal((await answer('There is no matter whose parts can vibrate')).isCorrect, byRules.isCorrect);
  assert.match((await explain()).explanation, /\S/);
});
