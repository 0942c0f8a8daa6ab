/*
 * Follows recordings and videos from an upload or a link to the timed lines that the app shows.
 * Local test servers play the recogniser, the site of the models and the video site, so a test
 * decides what is heard, what is missing and when something breaks. After a set is made, `settled`
 * or `whenSettled` waits until its work has ended, and only then are status, content and failure
 * compared. One test calls `transcribe` directly, because it has to see which languages the
 * recogniser is given.
 */
import assert from 'node:assert/strict';
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { test, type TestContext } from 'node:test';
import { setTimeout } from 'node:timers/promises';
import type { StudySetSource } from '../../../src/contract/models/studySet.ts';
import { recentFailures } from '../../ground/jobs/failureLog.ts';
import { toWav } from '../../ground/sound/pcm.ts';
import type { Recogniser } from '../../models/languageModel/model.ts';
import type { ModelSetting } from '../../models/models.ts';
import { startServer } from '../../server.ts';
import { heardPiecesOf } from '../../skills/transcription/heardPieces.ts';
import { transcribe } from '../../skills/transcription/transcribe.ts';
import { startModelServer, type Heard } from '../../testing/modelServer.ts';
import { startModelsSite } from '../../testing/modelsSite.ts';
import { testApi, uploadTestFile } from '../../testing/testClient.ts';
import { signInWithLibrary, whenSettled } from '../../testing/testLibrary.ts';
import { startTestServer, temporaryFolder } from '../../testing/testServer.ts';
import { startTestSite } from '../../testing/testSite.ts';
import { materialOf } from './studySets.ts';

const PHONE = readFileSync(join(import.meta.dirname, '../../testing/recordings/phone.aac'));
/**
 * Each has its full stop, so it makes a line of its own, and each names one term by which its
 * flashcard can be told.
 */
const SENTENCES = [
  'A delta is the land that grows where a river drops its mud.',
  'A reservoir is a lake that people made to store water.',
  'An oxbow lake is a bend that a river has left behind.',
];

/** A recogniser that answers what `hear` makes of the number of the request. */
async function recogniserSaying(t: TestContext, hear: (request: number) => Heard | Promise<Heard>) {
  // Counted from 0 and passed on before it is raised, so the first request is number 0. `requests`
  // is answered as a function, since a plain number would stay at its value of that moment.
  let requests = 0;
  const server = await startModelServer(
    () => ({}),
    () => hear(requests++),
  );
  t.after(server.stop);
  return { url: server.url, requests: () => requests };
}

test('a recording becomes lines with their times, and their words the material of its methods and copies', async (t) => {
  // Seconds here, milliseconds in the content: the starts 0, 0.5 and 1 become the offsets 0, 500
  // and 1000. The space before each text has to be gone by then.
  const segments = SENTENCES.map((text, index) => ({ text: ` ${text}`, start: index / 2, end: index / 2 + 0.5 }));
  const recogniser = await recogniserSaying(t, () => ({ text: SENTENCES.join(' '), segments }));
  const server = await startTestServer({ recogniser });
  const [owner, classmate] = [await signInWithLibrary(server), await signInWithLibrary(server)];

  const sourceUrl = await uploadTestFile(owner.api, PHONE, 'lecture.aac', 'audio/aac');
  const id = await owner.createSet(sourceUrl);
  // Asked for without waiting for the reading, so the method has to be made from words that may
  // not be there yet.
  await owner.api.studySets.generate({ id, methods: ['flashcards'] });
  assert.deepEqual((await owner.settled(id)).componentStatus, { flashcards: 'completed' });
  const content = SENTENCES.map((text, index) => ({ text, offset: index * 500 }));
  assert.deepEqual(await owner.api.studySets.content({ id }), { fileType: 'audio', content, sourceUrl });
  // The material has the words alone. The times are kept in the transcript.
  assert.equal(materialOf(server.service.db, id), SENTENCES.join(' '));
  const { flashcards } = await owner.api.studyMethods.flashcards.list({ id });
  // Only the term is taken from each card, in lower case and sorted, so neither the wording nor
  // the order of the cards matters.
  assert.deepEqual(flashcards.map(({ front }) => /delta|reservoir|oxbow lake/i.exec(front)?.[0].toLowerCase()).sort(), [
    ...['delta', 'oxbow lake', 'reservoir'],
  ]);

  const { token } = await owner.api.studySets.createShareLink({ id });
  // An empty id, if no set came back, makes the next call fail.
  const copy = (await classmate.api.studySets.addSharedToLibrary({ id: token })).studySet?._id ?? '';
  assert.deepEqual((await classmate.api.studySets.content({ id: copy })).content, content);
  assert.equal(materialOf(server.service.db, copy), SENTENCES.join(' '));
});

test('a recording of silence is told from one that nothing hears', async (t) => {
  const recogniser = await recogniserSaying(t, () => ({ text: '' }));
  // One second: 16,000 samples of zero at 16,000 a second.
  const silence = toWav(new Int16Array(16_000), 16_000);
  // The same silence both times. With a recogniser that answers no words the recording is at
  // fault, and without a recogniser nothing can be said about it.
  for (const [setting, why] of [
    [{ recogniser }, 'unreadable'],
    [{}, 'unheard'],
  ] as const) {
    const { api, createSet, settled } = await signInWithLibrary(await startTestServer(setting));
    const set = await settled(await createSet(await uploadTestFile(api, silence, 'lecture.wav', 'audio/wav')));
    assert.deepEqual([set.generationStatus, set.readingFailure], ['failed', why]);
  }
});

/** A wave file of a voice with a pause after each 25 seconds, so that it is heard in so many pieces. */
function longRecording(pieces: number) {
  // One loudness for each second: the last of every 25 is almost silent, the others are loud. Four
  // pieces make 100 seconds, with the pauses at seconds 24, 49, 74 and 99.
  const seconds = Array.from({ length: pieces * 25 }, (_, second) => (second % 25 === 24 ? 5 : 3000));
  // Each second fills 8000 samples, so sample 8000 is the first to take the loudness of second 1.
  return toWav(
    Int16Array.from({ length: seconds.length * 8000 }, (_, index) => seconds[Math.floor(index / 8000)]!),
    8000,
  );
}

test('a recording that nothing hears plays, is heard once something does, and "Retry" goes on where that broke off', async (t) => {
  const dataFolder = temporaryFolder();
  // All three services work on the same folder, so each goes on with the sets, the pieces heard
  // and the sign-in of the one before. Port 0 gives each a free port, so a new client is needed
  // after every start.
  const start = (recogniser?: ModelSetting) => startServer({ port: 0, dataFolder, testMode: true, recogniser });

  const first = await start();
  const owner = await signInWithLibrary(first);
  const id = await owner.createSet(await uploadTestFile(owner.api, longRecording(4), 'lecture.wav', 'audio/wav'));
  // Wanted while nothing can hear the recording. The wish has to outlast two failures and two
  // restarts, and is met by the third service.
  await owner.api.studySets.generate({ id, methods: ['notes'] });
  assert.equal((await owner.settled(id)).generationStatus, 'failed');
  assert.match(recentFailures(first.service.db)[0]?.reason ?? '', /No speech recogniser/);
  assert.equal((await owner.api.studySets.content({ id })).content, '');
  await first.close();

  // Two pieces are heard, then the recogniser fails; the next one is still at the third when the service is ended.
  const answers = [{ text: SENTENCES[0]! }, { text: SENTENCES[1]! }, 500];
  // Requests 0 to 2 get the answers above. From request 3 on there is none, and the promise that
  // never settles keeps the reading under way.
  const failing = await recogniserSaying(t, (request) => answers[request] ?? new Promise<never>(() => {}));
  const second = await start(failing);
  const afterwards = testApi(second.origin, owner.cookie);
  // Nobody has asked for a retry yet: the service takes the unheard set up by itself. Until it
  // does, the set still counts as settled with its old failure, so waiting once would not be
  // enough.
  while ((await whenSettled(afterwards, id)).readingFailure === 'unheard') await setTimeout(25);
  // This failure comes from the 500 at the third piece, no longer from the lack of a recogniser.
  assert.equal((await whenSettled(afterwards, id)).generationStatus, 'failed');
  await afterwards.studySets.retryExtraction({ id });
  await second.close();

  // Its first request has to be the third piece, as the first two were heard by the recogniser
  // before.
  const working = await recogniserSaying(t, (request) => ({ text: request ? 'That was all.' : SENTENCES[2]! }));
  const third = await start(working);
  t.after(() => third.close());
  const api = testApi(third.origin, owner.cookie);
  assert.deepEqual((await whenSettled(api, id)).componentStatus, { notes: 'completed' });
  // Four pieces less the two that were kept. A reading that began anew would take four requests.
  assert.equal(working.requests(), 2);
  const { content } = (await api.studySets.content({ id })) as StudySetSource & { content: { offset: number }[] };
  // Compared in whole seconds, as the exact place of a cut within a pause doesn't matter. Pieces
  // after the first begin in the pause before them, so the offsets are 0, 24, 49 and 74.
  assert.deepEqual(
    content.map((line) => ({ ...line, offset: Math.round(line.offset / 1000) })),
    [...SENTENCES, 'That was all.'].map((text, index) => ({ text, offset: index * 25 - (index ? 1 : 0) })),
  );
});

test('a recording waits for what hears it, and fails with the reason if that doesn’t come or is damaged', async () => {
  const { setting, spoil } = await startModelsSite();
  spoil('base-tokens.txt', 'missing');
  const server = await startTestServer({ ownModels: setting });
  const { api, createSet, settled } = await signInWithLibrary(server);
  // A function, since the newest failure is another one after the retry.
  const why = () => recentFailures(server.service.db)[0]?.reason ?? '';

  const id = await createSet(await uploadTestFile(api, PHONE, 'lecture.aac', 'audio/aac'));
  assert.equal((await settled(id)).generationStatus, 'failed');
  assert.match(why(), /No speech recogniser is at work\. .*404/);

  // It arrives, but no engine can read it: that ends the process in which it is tried.
  await api.studySets.retryExtraction({ id });
  assert.equal((await settled(id)).generationStatus, 'failed');
  // The files have come this time, so the failure lies in using them. That the service can still
  // be asked shows that it outlived the process that ended.
  assert.equal(server.service.ownModels.stateOf('hearing').status, 'ready');
  assert.match(why(), /recogniser on this machine broke off/);
});

test('the language of a recording is found out once, also for what is heard after a failure', async () => {
  const server = await startTestServer();
  const { api } = await signInWithLibrary(server);
  // The upload serves only to get a file key under which heard pieces are kept. The sound itself
  // is read from `path` below.
  await uploadTestFile(api, '…', 'lecture.wav', 'audio/wav');
  const upload = server.service.db.get<{ fileKey: string }>('SELECT file_key AS fileKey FROM uploads');
  const heard = heardPiecesOf(server.service.db, upload!.fileKey);
  const path = join(temporaryFolder(), 'lecture.wav');
  writeFileSync(path, longRecording(4));
  const languages: unknown[] = [];
  const hearing = (guess: string): Recogniser => ({
    name: 'ear',
    // The answer tells which recogniser guessed, from how many pieces and with which language of
    // the student, so a second guess would show in the text.
    languageOf: async (pieces, ofStudent) => `${guess} of ${(await Array.fromAsync(pieces)).length}, for ${ofStudent}`,
    hear(speech) {
      // `push` answers the new length, so the third piece to be heard fails, with two already
      // kept.
      if (languages.push(speech.languages) === 3) return Promise.reject(new Error('It broke off.'));
      return Promise.resolve([{ text: SENTENCES[0]! }]);
    },
  });
  // Both readings share `heard`, but each has a recogniser with a guess of its own.
  const read = (guess: string) =>
    transcribe(path, {
      ...{ recogniser: hearing(guess), heard, language: 'es' },
      signal: new AbortController().signal,
    });
  await assert.rejects(read('de'), /broke off/);
  // Two pieces are kept from the first reading and two are heard now.
  assert.equal((await read('en')).words.length, 4);
  // Three calls in the first reading and two in the second. All of them carry the guess 'de',
  // although the second recogniser would have said 'en'.
  assert.deepEqual(languages, Array(5).fill(['de of 4, for es']));
});

test('a video is read by its captions, which get the full stops that they lack, and fails without any', async () => {
  let captions = [
    { baseUrl: '/api/timedtext?', languageCode: 'en', kind: 'asr', name: {}, vssId: '', isTranslatable: true },
  ];
  let spoken = SENTENCES;
  // `captions` and `spoken` are read at each request, so changing them later changes the video for
  // the next set.
  const videoSite = await startTestSite((request, response) => {
    const events = spoken.map((text, index) => ({
      tStartMs: index * 4000,
      dDurationMs: 4000,
      segs: [{ utf8: text }],
    }));
    const player = {
      playabilityStatus: { status: 'OK' },
      videoDetails: { videoId: 'aB3_-xYz012', title: 'Rivers and lakes' },
      captions: { playerCaptionsTracklistRenderer: { captionTracks: captions } },
    };
    // Requests for the captions get the timed events, and all others the description of the video.
    response.end(JSON.stringify(request.url?.startsWith('/api/timedtext') ? { events } : player));
  });
  // It knows by heart where these sentences end.
  const ownModels = { folder: join(import.meta.dirname, '../../testing/fullStops') };
  const { api, createSet, settled } = await signInWithLibrary(await startTestServer({ videoSite, ownModels }));

  const link = 'https://youtu.be/aB3_-xYz012';
  const { _id: id, name, generationStatus } = await settled(await createSet(link));
  // The title of the video has taken the place of the provisional name 'YouTube Video'.
  assert.deepEqual([name, generationStatus], ['Rivers and lakes', 'completed']);
  assert.deepEqual(await api.studySets.content({ id }), {
    fileType: 'youtube',
    content: SENTENCES.map((text, index) => ({ text, offset: index * 4000 })),
    sourceUrl: link,
  });

  // 18 captions of 4 seconds without any full stop. The second sentence begins in one caption and
  // ends in the next, so lines can't simply follow the captions.
  spoken = Array<string[]>(9).fill(['rivers carry mud where they', 'slow down a delta grows']).flat();
  const { content } = await api.studySets.content({ id: (await settled(await createSet(link)))._id });
  // A line that begins within a caption gets its share of the caption's time. "where" comes after
  // 17 of the 27 characters, and 17 / 27 of 4000 ms is 2519. The third caption starts at 8000.
  assert.deepEqual(content.slice(0, 3), [
    { text: 'Rivers carry mud.', offset: 0 },
    { text: 'Where they slow down, a delta grows.', offset: 2519 },
    { text: 'Rivers carry mud.', offset: 8000 },
  ]);

  captions = [];
  assert.equal((await settled(await createSet(link))).generationStatus, 'failed');
});
