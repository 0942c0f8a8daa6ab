/*
 * Drives live conversations over real sockets against one running test server, from the handshake
 * to the sound that comes back. `student` makes a user with a set, `dial` opens that user's
 * socket, and `call` also starts a session and can send speech. Messages are read in order through
 * `until`, which uses them up, so each wait goes on where the one before stopped. The server is
 * shared by nearly all tests, and fresh users keep their conversations apart.
 */
import assert from 'node:assert/strict';
import { on, once } from 'node:events';
import { test, type Mock } from 'node:test';
import { WebSocket, type ClientOptions } from 'ws';
import {
  LIVE_SOCKET_PATH,
  liveServiceMessageSchema,
  MAX_LIVE_AUDIO_CHUNK_LENGTH,
  MAX_LIVE_MESSAGE_BYTES,
  type LiveServiceMessage,
} from '../../../src/contract/messages/live.ts';
import { bytesOf } from '../../ground/sound/pcm.ts';
import { startModelsSite } from '../../testing/modelsSite.ts';
import { addReadySet } from '../../testing/readySet.ts';
import { signInTestUser, testApi } from '../../testing/testClient.ts';
import { startTestServer } from '../../testing/testServer.ts';

/**
 * Two paragraphs, one key point each: the first turn is expected to tell of osmosis, the second of
 * the ribosome.
 */
const CELLS =
  'Osmosis is the movement of water across a membrane.\n\nA ribosome is a particle that builds the proteins of the cell.';

/**
 * The door to live conversations never answers 418 itself, so that status shows that a socket was
 * handed on to the web app.
 */
const server = await startTestServer({
  webAppSockets: (_request, connection) => connection.end('HTTP/1.1 418 For the bundler\r\n\r\n'),
});
/**
 * Only the first `http` is replaced, which turns `https` into `wss` as well.
 */
const addressOf = (path: string) => server.origin.replace('http', 'ws') + path;

/**
 * Empty material makes a set that nobody can talk about.
 */
async function student(material = CELLS) {
  const user = await signInTestUser(server);
  return { ...user, studySetId: addReadySet(server.service.db, user.id, { material }).id };
}
type Student = Awaited<ReturnType<typeof student>>;

async function dial({ cookie }: Student, options: ClientOptions = {}) {
  // The listeners for messages and for the close are attached before the wait for `open`, so
  // nothing that comes right after it is lost. A close also ends the iteration: `until` then fails
  // with the last message it saw, where it would otherwise wait forever.
  const socket = new WebSocket(addressOf(LIVE_SOCKET_PATH), { headers: { cookie }, ...options });
  const frames = on(socket, 'message', { close: ['close'] });
  const closed = once(socket, 'close').then(([code]) => code as number);
  await once(socket, 'open');

  /** Everything up to the first message of that type, which comes last. */
  async function until(type: LiveServiceMessage['type']) {
    const messages: LiveServiceMessage[] = [];
    while (messages.at(-1)?.type !== type) {
      const frame = await frames.next();
      assert.ok(!frame.done, `closed before "${type}", after ${JSON.stringify(messages.at(-1))}`);
      messages.push(liveServiceMessageSchema.parse(JSON.parse(String((frame.value as Buffer[])[0]))));
    }
    return messages;
  }

  const send = (message: object) => socket.send(JSON.stringify(message));
  // Messages before the error show up by their type, so an expected list with the code alone also
  // proves that nothing came ahead of it.
  const refusal = async () =>
    (await until('error')).map((message) => ('code' in message ? message.code : message.type));
  return { socket, closed, until, send, refusal };
}

/**
 * Returns only once the service has confirmed the session, so the user's one place is taken by
 * then.
 */
async function call(user: Student, options?: ClientOptions) {
  const line = await dial(user, options);
  line.send({ type: 'start_session', studySetId: user.studySetId, voice: 'Korvin' });
  const sessionId = (await line.until('session_started'))[0]?.sessionId;

  // Twenty blocks of 800 samples make a second at 16 kHz. They are sent without any waiting,
  // because hearing counts samples and not the clock.
  function sound(loudness: number, seconds: number, inSession = sessionId) {
    const audio = bytesOf(new Int16Array(800).fill(loudness)).toString('base64');
    for (let block = 0; block < seconds * 20; block++) line.send({ type: 'audio_chunk', sessionId: inSession, audio });
  }

  // The silence in front sets the level of the room: without it the first loud block would itself
  // be the quietest, and 5000 is not above 3 × 5000. The second of silence at the end outlasts the
  // 0.8 s pause that ends a speech.
  function say(seconds: number, inSession?: string) {
    sound(0, 0.1, inSession);
    sound(5000, seconds, inSession);
    sound(0, 1, inSession);
  }

  return { ...line, sessionId, say };
}

const wordsOf = (messages: LiveServiceMessage[], speaker: 'user' | 'ai') =>
  messages
    .map((message) => (message.type === 'transcript' && message.speaker === speaker ? message.text : ''))
    .join('');

test('the configuration and the availability are for the signed-in owner', async () => {
  const [ada, bo, empty] = [await student(), await student(), await student('')];
  const { liveConfig, liveAvailability } = ada.api.studyMethods.podcast;

  assert.deepEqual(await liveConfig(), { input: { sampleRate: 16_000, channels: 1 }, output: { sampleRate: 24_000 } });
  assert.deepEqual(await liveAvailability({ id: ada.studySetId }), { available: true, studySetId: ada.studySetId });
  assert.equal((await empty.api.studyMethods.podcast.liveAvailability({ id: empty.studySetId })).available, false);
  // Somebody else's set is answered as if it did not exist.
  await assert.rejects(liveAvailability({ id: bo.studySetId }), { status: 404 });
  await assert.rejects(testApi(server.origin).studyMethods.podcast.liveConfig(), { status: 401 });
});

test('nobody can talk while what hears them is on its way, which the wish to talk has begun', async () => {
  const { setting, spoil } = await startModelsSite();
  const deaf = await startTestServer({ ownModels: setting });
  const user = await signInTestUser(deaf);
  const { id } = addReadySet(deaf.service.db, user.id, { material: CELLS });
  const check = () => user.api.studyMethods.podcast.liveAvailability({ id });

  spoil('base-decoder.int8.onnx', 'break', 'break', 'break');
  // Asking is what starts the fetch. While it is still under way, the reason tells how much has
  // arrived.
  const { available, reason } = await check();
  assert.equal(available, false);
  assert.match(reason ?? '', /on its way: \d+ MB of 5 MB/);
  // The signal is never aborted, so this waits for as long as the arrival takes.
  await deaf.service.ownModels.arrivalOf('hearing', new AbortController().signal);
  assert.deepEqual(await check(), { available: true, studySetId: id });
});

test('the door lets in only a signed-in user of this site, and leaves other sockets to the bundler', async () => {
  const { cookie } = await student();
  const leaving = await student();
  // The user's cookie still works after this, which is why the door answers 403 here and not 401.
  server.service.db.run('UPDATE users SET deletion_requested_at = ? WHERE id = ?', Date.now(), leaving.id);

  // The origin is looked at before the cookie, and a request without one counts as our own. `null`
  // is the text browsers send for a page with an opaque origin, so it has to be refused like a
  // foreign one.
  const knocks: [string, Record<string, string>, number][] = [
    [LIVE_SOCKET_PATH, {}, 401],
    [LIVE_SOCKET_PATH, { cookie: `${cookie.slice(0, -9)}forged` }, 401],
    [LIVE_SOCKET_PATH, { cookie, origin: 'http://localhost:1' }, 403],
    [LIVE_SOCKET_PATH, { cookie, origin: 'null' }, 403],
    [LIVE_SOCKET_PATH, { cookie: leaving.cookie }, 403],
    ['/hot', { cookie }, 418],
  ];
  for (const [path, headers, status] of knocks) {
    // The client reports a refused handshake as an error whose message ends with the status, and
    // `once` rejects with it.
    await assert.rejects(once(new WebSocket(addressOf(path), { headers }), 'open'), new RegExp(`: ${status}$`));
  }
  // The other calls send no origin at all, so this one shows that the site's own origin gets in.
  (await call(await student(), { origin: server.origin })).socket.close();
});

test('a message outside the schema ends the conversation, and frees the user for the next', async () => {
  const ada = await student();
  // The `Buffer` goes out as a binary frame, though its content is JSON.
  const frames = [
    'not JSON',
    Buffer.from('{"type":"interrupt"}'),
    '{"type":"sing"}',
    '{"type":"start_session","studySetId":"../1"}',
    '{"type":"audio_chunk","sessionId":"a","audio":"%%%"}',
    JSON.stringify({ type: 'audio_chunk', sessionId: 'a', audio: 'A'.repeat(MAX_LIVE_AUDIO_CHUNK_LENGTH + 4) }),
  ];
  // The same user calls each time, so a conversation that kept its place after a bad frame would
  // make the next `call` fail.
  for (const frame of frames) {
    const line = await call(ada);
    line.socket.send(frame);
    assert.deepEqual([await line.refusal(), await line.closed], [['VALIDATION_ERROR'], 1008]);
  }

  const line = await call(ada);
  // The socket server's own payload limit closes this one with 1009 before the message is read, so
  // no error message is awaited.
  line.socket.send('x'.repeat(MAX_LIVE_MESSAGE_BYTES + 1));
  assert.equal(await line.closed, 1009);
  (await call(ada)).socket.close();
});

test("another user's set is not found", async () => {
  const line = await dial(await student());
  line.send({ type: 'start_session', studySetId: (await student()).studySetId });
  assert.deepEqual(await line.refusal(), ['RESOURCE_NOT_FOUND']);
});

test('a user has one conversation at a time, until its socket closes', async () => {
  const ada = await student();
  const first = await call(ada);
  // The limit is for each user: another one can start while the first call is open.
  (await call(await student())).socket.close();

  // The second attempt shows that a refusal leaves the first conversation in its place.
  for (let attempt = 0; attempt < 2; attempt++) {
    const second = await dial(ada);
    second.send({ type: 'start_session', studySetId: ada.studySetId });
    assert.deepEqual(await second.refusal(), ['SESSION_EXISTS']);
  }

  first.socket.terminate();
  const next = await call(ada);
  // An end for an earlier session is ignored. The list below would otherwise begin with another
  // message.
  next.send({ type: 'end_session', sessionId: first.sessionId });
  next.send({ type: 'end_session', sessionId: next.sessionId });
  assert.deepEqual(await next.until('session_ended'), [
    { type: 'session_ended', reason: 'user_ended', sessionId: next.sessionId },
  ]);
  assert.equal(await next.closed, 1000);
});

test('a socket whose device is gone does not lock its user out', async () => {
  const ada = await student();
  // A client that leaves pings unanswered looks like a device that has vanished.
  const gone = await call(ada, { autoPong: false });
  (await call(ada)).socket.close();
  // 1006 means that the connection broke off without a closing frame.
  assert.equal(await gone.closed, 1006);
});

test('five minutes without a word end the call, and each word starts them anew', async (t) => {
  const ada = await student();
  const timers: { run: () => void; restart: Mock<() => NodeJS.Timeout> }[] = [];
  const startTimer = globalThis.setTimeout;
  // Timers still start as usual. Those of exactly five minutes are also kept, with their callback
  // and a counted `refresh`, so the test can see restarts and let the time run out at will.
  t.mock.method(globalThis, 'setTimeout', (run: () => void, ms: number) => {
    const timer = startTimer(run, ms);
    if (ms === 5 * 60_000) timers.push({ run, restart: t.mock.method(timer, 'refresh') });
    return timer;
  });

  const line = await call(ada);
  const [silence] = timers;
  assert.equal(silence?.restart.mock.callCount(), 0);
  line.say(1);
  await line.until('transcript');
  // `say(1)` sends 42 blocks, yet the timer was restarted once: sound as such does not count, a
  // speech does.
  assert.equal(silence.restart.mock.callCount(), 1);

  // Runs the callback at once, in place of five minutes of waiting.
  silence.run();
  const ending = (await line.until('session_ended')).at(-1);
  assert.deepEqual(ending, { type: 'session_ended', reason: 'timeout', sessionId: line.sessionId });
  assert.equal(await line.closed, 1000);
});

test("the speaker says once that it can't understand, gives a point a turn, and yields to a voice", async () => {
  const line = await call(await student());
  // Nine seconds under another session's id must leave no trace: only the two seconds that follow
  // are noted.
  line.say(9, 'an-earlier-session');
  line.say(2);
  const first = await line.until('audio_chunk');
  assert.equal(wordsOf(first, 'user'), '… (spoke for 2 seconds)');
  assert.match(wordsOf(first, 'ai'), /can't understand your words.*Osmosis is the movement of water/s);

  // Comes while the first turn is being spoken, and so interrupts it. Half a second is noted as
  // one, the least that a note tells.
  line.say(0.5);
  await line.until('interrupted');
  const second = await line.until('turn_complete');
  assert.equal(second[0]?.type, 'transcript', 'nothing of the first turn follows the interruption');
  assert.equal(wordsOf(second, 'user'), '… (spoke for 1 second)');
  assert.match(wordsOf(second, 'ai'), /^A ribosome is a particle/);

  const chunks = second.flatMap((message) =>
    message.type === 'audio_chunk' ? Buffer.from(message.audio, 'base64') : [],
  );
  // `Uint8Array.from` copies the bytes into a buffer of their own. The buffer behind a `Buffer`
  // can be a larger shared one, and reading that whole would mix in foreign bytes.
  const voice = new Int16Array(Uint8Array.from(Buffer.concat(chunks)).buffer);
  // At 24,000 samples a second this asks for more than three seconds, with at least one sample
  // that is clearly not silence.
  assert.ok(voice.length > 3 * 24_000 && voice.some((sample) => sample > 5000), 'seconds of real sound');
  line.socket.close();
});
