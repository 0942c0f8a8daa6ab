import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setTimeout } from 'node:timers/promises';
import sharp from 'sharp';
import type { SolveLink, SolvingStep } from '../../../src/contract/models/solve.ts';
import { findPrimer } from '../../skills/primers/findPrimer.ts';
import { spawnService } from '../../testing/serviceProcess.ts';
import { signInTestUser, takeEvents, testApi, uploadTestFile, type TestApi } from '../../testing/testClient.ts';
import { photoFile } from '../../testing/testFiles.ts';
import { startTestServer, temporaryFolder } from '../../testing/testServer.ts';
import { eraseUserData } from '../users/erasure.ts';
import { sweepFailedSolves } from './solves.ts';

const server = await startTestServer();
const { db, replyGates, uploads } = server.service;

const GONE = { status: 404, code: 'SOLVE_NOT_FOUND' };

type Seen = Partial<
  Record<'streamId' | 'solveId' | 'type' | 'content' | 'error', string> & {
    answerIndex: number;
    step: SolvingStep;
    links: SolveLink[];
  }
>;

const take = takeEvents<Seen>;

async function whenAnswered(api: TestApi, solveId: string) {
  for (;;) {
    const { structuredSolution } = (await api.solve.get({ solveId })).data;
    if (structuredSolution) return structuredSolution.answers.map(({ finalAnswer }) => finalAnswer);
    await setTimeout(50);
  }
}

async function signIn() {
  const user = await signInTestUser(server);
  const { api } = user;
  return {
    ...user,
    get: async (solveId: string) => (await api.solve.get({ solveId })).data,
    titles: async (limit?: number) => (await api.solve.history({ limit })).data.solveHistory.map(({ title }) => title),
    upload: (jpeg: Buffer) => uploadTestFile(api, jpeg, 'question.jpg', 'image/jpeg', 'solve'),

    solve: async (question: string | { imageUrls: string[] }) => {
      const events = await take(
        await api.solve.structured(typeof question === 'string' ? { text: question, subject: 'Math' } : question),
      );
      const answers = events.flatMap(({ type, content }) => (type === 'final_answer' ? content : []));
      return { events, answers, solveId: events[1]?.solveId ?? '' };
    },

    ask: async (solveId: string, content: string) => {
      const events = await take(await api.solve.followUp({ solveId, messages: [{ role: 'user', content }] }));
      return events.at(-1)?.error ?? events.map((event) => event.content ?? '').join('');
    },
  };
}

test('a solve streams in order, and is stored as it was streamed by the time it is done', async () => {
  const student = await signIn();
  const { events, solveId } = await student.solve('2x = 8\n3/4 + 1/6');

  assert.deepEqual(
    events.map((event) => `${event.type ?? Object.keys(event).join()}${event.answerIndex ?? ''}`).join(' '),
    'streamId solveId title final_answer0 step0 step0 step0 final_answer1 step1 step1 key_terms links_searching links done',
  );
  const { subject, questionText, structuredSolution } = await student.get(solveId);
  assert.deepEqual(
    [subject, questionText, structuredSolution?.answers[0]?.finalAnswer],
    ['math', '2x = 8\n3/4 + 1/6', '$x = 4$'],
  );
  assert.deepEqual(
    structuredSolution?.answers.flatMap(({ solvingSteps }) => solvingSteps),
    events.flatMap(({ step }) => step ?? []),
  );
  assert.deepEqual(
    structuredSolution?.links?.map(({ title, type }) => [title, type]),
    [
      ['Linear equation', 'web'],
      ['Fraction', 'web'],
    ],
  );
});

test('an equation is solved, explained and practised in the language of the student', async () => {
  const student = await signIn();
  await student.api.users.update({ language: 'de' });
  const { solveId, events } = await student.solve('2x + 3 = 11');
  assert.match(JSON.stringify(events), /Subtrahiere \$3\$ auf beiden Seiten/);
  assert.match(await student.ask(solveId, 'x = 4?'), /^\*\*Ja,\*\* \$x = 4\$ ist richtig/);
  assert.match(await student.ask(solveId, 'Warum Schritt 2?'), /Subtrahiere \$3\$/);
  const { mcqs } = (await student.api.solve.generateMcqs({ solveId })).data;
  assert.match(mcqs[0]?.question ?? '', /^Bestimme \$x\$:/);
});

test('a solve goes on when its client has left, and can be taken up again', async () => {
  const { api, id, get } = await signIn();
  const connection = new AbortController();
  replyGates.hold(id, 3);
  const [opened, named] = await take(await api.solve.structured({ text: '2x = 8' }, { signal: connection.signal }), 4);
  const [streamId, solveId] = [opened?.streamId ?? '', named?.solveId ?? ''];
  connection.abort();
  assert.equal((await get(solveId)).structuredSolution, undefined);

  replyGates.release(id);
  assert.deepEqual(await whenAnswered(api, solveId), ['$x = 4$']);
  const rest = await take(await api.streams.resume({ streamId }, { lastEventId: '4' }));
  assert.deepEqual([rest[0]?.step?.step, rest.at(-1)], [1, { done: true }]);
});

test('a failed solve is not in the history until it is asked something, and is swept up otherwise', async () => {
  const student = await signIn();
  const fail = () => (replyGates.failNext(student.id, 1, 'RATE_LIMIT_EXCEEDED'), student.solve('2x = 8'));
  const [asked, left] = [await fail(), await fail()];

  assert.deepEqual(asked.events.slice(2), [{ error: 'RATE_LIMIT_EXCEEDED' }]);
  await assert.rejects(student.get(asked.solveId), GONE);
  assert.deepEqual(await student.titles(), []);

  assert.match(await student.ask(asked.solveId, '2x = 8'), /\$x = 4\$$/);
  sweepFailedSolves(db, Date.now() + 48 * 60 * 60_000);
  assert.equal((await student.get(asked.solveId)).chatHistory.length, 2);
  await assert.rejects(student.ask(left.solveId, '2x = 8'), GONE);
});

test('question and reply are stored together, and a failed reply stores neither', async () => {
  const student = await signIn();
  const { solveId } = await student.solve('2x + 3 = 11');
  const reply = await student.ask(solveId, 'Why step 2?');
  assert.match(reply, /Subtract \$3\$ from both sides/);

  replyGates.failNext(student.id, 2, 'SERVER_ERROR');
  assert.equal(await student.ask(solveId, 'And step 3?'), 'SERVER_ERROR');
  assert.deepEqual((await student.get(solveId)).chatHistory, [
    { role: 'user', content: 'Why step 2?' },
    { role: 'assistant', content: reply },
  ]);
  await assert.rejects(student.ask(solveId, ' '), { status: 400, code: 'INVALID_CHAT_MESSAGE' });
});

test('a solve has one quiz however often it is asked for, and one on its subject if it solved nothing', async () => {
  const { api, solve, get } = await signIn();
  const [{ solveId }, declined] = await Promise.all([
    solve('2x + 3 = 11'),
    solve('Who was Napoleon? When was the Cold War?'),
  ]);
  const [first, second] = await Promise.all([api.solve.generateMcqs({ solveId }), api.solve.generateMcqs({ solveId })]);

  assert.equal(first.data.mcqs.length, 5);
  assert.deepEqual(second, first);
  assert.deepEqual((await get(solveId)).chatHistory, [{ role: 'quiz', content: '', mcqs: first.data.mcqs }]);
  // Which of the subject's terms it asks for is left to chance.
  const terms = Array.from(findPrimer('History')!.text.matchAll(/\*\*(.+?)\*\*/g), ([, term = '']) => term);
  const asked = JSON.stringify((await api.solve.generateMcqs({ solveId: declined.solveId })).data.mcqs);
  assert.ok(
    terms.some((term) => asked.includes(term)),
    asked,
  );
});

test('the history is newest first, and a solve is only its owner’s until it is removed', async () => {
  const [student, stranger] = [await signIn(), await signIn()];
  const { solveId } = await student.solve('2x = 8');
  await student.solve('x^2 = 9');
  assert.deepEqual(await student.titles(), ['Solve x² = 9', 'Solve 2x = 8']);
  await student.ask(solveId, 'step 1');
  assert.deepEqual(await student.titles(1), ['Solve 2x = 8']);

  async function assertGoneFor({ api, get, ask }: typeof student) {
    const calls = [
      get(solveId),
      ask(solveId, 'step 1'),
      api.solve.generateMcqs({ solveId }),
      api.solve.remove({ solveId }),
    ];
    await Promise.all(calls.map((call) => assert.rejects(call, GONE)));
  }
  await assertGoneFor(stranger);
  assert.deepEqual(await stranger.titles(), []);
  await student.api.solve.remove({ solveId });
  await assertGoneFor(student);
  assert.deepEqual(await student.titles(), ['Solve x² = 9']);
});

test('a photo is solved, or asked to be typed, and goes with its solve', async () => {
  const [student, stranger] = [await signIn(), await signIn()];
  const photos = await Promise.all(['2x + 3 = 11', 'x + 1 1/2 = 4'].map((text) => photoFile(text)));
  const imageUrls = await Promise.all(photos.map(({ jpeg }) => student.upload(jpeg)));
  await assert.rejects(stranger.solve({ imageUrls }), { status: 404, code: 'UPLOAD_NOT_FOUND' });

  const { solveId, answers, events } = await student.solve({ imageUrls });
  assert.deepEqual(answers, ['$x = 4$', '']);
  assert.match(JSON.stringify(events), /type the question/);
  assert.deepEqual((await student.get(solveId)).imageUrls, imageUrls);

  await student.api.solve.remove({ solveId });
  assert.equal((await fetch(imageUrls[0] ?? '', { headers: { cookie: student.cookie } })).status, 404);
});

test('a photo without text, or that is none, ends in IMAGE_UNPROCESSABLE', async () => {
  const student = await signIn();
  const blank = await sharp({ create: { width: 400, height: 300, channels: 3, background: '#ddd' } })
    .jpeg()
    .toBuffer();
  const drawing = await sharp('assets/zub/poses/zub-puzzled.webp').jpeg().toBuffer();
  const imageUrls = [
    await student.upload(blank),
    await student.upload(drawing),
    await student.upload(Buffer.from('not a picture')),
  ];
  assert.deepEqual((await student.solve({ imageUrls })).events.slice(2), [{ error: 'IMAGE_UNPROCESSABLE' }]);
});

test('a deleted account leaves nothing of its solves, not even of a reply that is under way', async () => {
  const student = await signIn();
  const imageUrls = [await student.upload((await photoFile('2x + 3 = 11')).jpeg)];
  const { solveId } = await student.solve({ imageUrls });
  await student.api.solve.generateMcqs({ solveId });
  replyGates.hold(student.id, 1);
  const reply = await student.api.solve.followUp({ solveId, messages: [{ role: 'user', content: 'step 2' }] });
  await take(reply, 2);

  eraseUserData(server.service, student);
  replyGates.release(student.id);
  assert.deepEqual((await take(reply)).at(-1), { error: 'SOLVE_NOT_FOUND' });
  const left =
    'SELECT id FROM solves WHERE id = ?1 UNION SELECT solve_id FROM solve_turns WHERE solve_id = ?1 UNION SELECT solve_id FROM solve_images WHERE solve_id = ?1';
  assert.deepEqual(db.all(left, solveId), []);
  assert.equal(uploads.findStored(imageUrls[0]?.split('/').at(-2)), undefined);
});

test('killed in the middle of a solve, the service finishes it after its restart', async (t) => {
  const dataFolder = temporaryFolder();
  const first = await spawnService(dataFolder);
  t.after(() => first.kill());
  const { id, cookie } = await first.createUser();
  const before = testApi(first.origin, cookie);
  await take(await before.solve.structured({ text: '2 + 2' }));
  await first.testSwitch('study/chat/hold', { userId: id, pieces: 1 });
  const [, named] = await take(await before.solve.structured({ text: '2x + 3 = 11' }), 2);
  await first.kill();

  const second = await spawnService(dataFolder);
  t.after(() => second.kill());
  const after = testApi(second.origin, cookie);
  assert.deepEqual(await whenAnswered(after, named?.solveId ?? ''), ['$x = 4$']);
  assert.deepEqual(
    (await after.solve.history({})).data.solveHistory.map(({ title }) => title),
    ['Solve 2x + 3 = 11', 'Work out 2 + 2'],
  );
});
