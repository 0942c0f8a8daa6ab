import { createLiveConversation } from '@/features/audio/live/liveConversation';
import type { LiveFacilities } from '@/features/audio/live/liveFacilities';
import { fakeFacilities, GREETING_CLIP } from '@/features/audio/live/testing/fakeFacilities';

const DATA = { studySetId: 'set', studySetName: 'Cells' };
const GREETING = 'Looks like we have a question, how can I help?';
const NOTHING_HELD = { microphones: 0, contexts: 0, intent: 'idle' };
/** A tenth of a second at 24 kHz. */
const VOICE = { type: 'audio_chunk', audio: btoa('\0'.repeat(4800)) };

const pass = (ms = 0) => jest.advanceTimersByTimeAsync(ms);
const refused = () => Promise.resolve({ granted: false, canAskAgain: false });
const broken = () => Promise.reject(new Error('broken'));
const piece = (speaker: string, text: string, isFinal = true) => ({ type: 'transcript', speaker, text, isFinal });

function setUp(changes: Partial<LiveFacilities> = {}) {
  const fakes = fakeFacilities();
  const facilities = Object.assign(fakes.facilities, changes);
  const { world } = fakes;
  const { actions, ...conversation } = createLiveConversation(facilities);

  async function answer(sessionId = 'one') {
    world.socket().onOpen();
    world.tell({ type: 'session_started', sessionId });
    await pass();
  }

  return {
    ...conversation,
    ...actions,
    facilities,
    world,
    answer,
    texts: () => conversation.getState().transcripts.map(({ text }) => text),
    async begin(voice?: string) {
      await actions.startLiveConversation({ ...DATA, voice });
      await answer();
    },
    async held() {
      await pass();
      const intent = facilities.session.getEffectiveIntent();
      return { microphones: world.microphones.size, contexts: world.openContexts, intent };
    },
  };
}
type Live = ReturnType<typeof setUp>;

beforeEach(() => {
  jest.useFakeTimers();
  for (const level of ['info', 'error'] as const) jest.spyOn(console, level).mockImplementation(() => {});
});
afterEach(() => jest.useRealTimers());

test('a call sends the microphone in blocks of 50 ms, and gives everything back at its end', async () => {
  const live = setUp();
  await live.begin();
  expect(live.getState()).toMatchObject({ state: 'listening', isConnected: true, podcastData: DATA });
  expect(await live.held()).toEqual({ microphones: 1, contexts: 1, intent: 'live' });
  expect([...live.world.microphones]).toMatchObject([{ sampleRate: 16_000, blockLength: 800 }]);

  const stateBefore = live.getState();
  live.world.speak(new Float32Array([1, -1]));
  expect(live.getLevels().audioLevel).toBe(1);
  expect(live.getState()).toBe(stateBefore);

  live.endLiveConversation();
  expect(live.world.socket()).toMatchObject({ isClosed: true });
  expect(live.world.socket().sent).toEqual([
    { type: 'start_session', studySetId: 'set' },
    { type: 'audio_chunk', sessionId: 'one', audio: '/38AgA==' },
    { type: 'end_session', sessionId: 'one' },
  ]);
  expect(live.getState()).toMatchObject({ state: 'idle', isConnected: false, sessionId: null, podcastData: null });
  expect([await live.held(), live.getLevels().audioLevel, live.texts()]).toEqual([NOTHING_HELD, 0, [GREETING]]);
});

describe('the start', () => {
  const unavailable = (answer: object): Partial<LiveFacilities> => ({
    checkAvailability: (studySetId) => Promise.resolve({ available: false, studySetId, ...answer }),
  });
  const noAudio = () => {
    throw new Error('No audio device');
  };

  test.each<[string, string, Partial<LiveFacilities>]>([
    ['NOT_AVAILABLE', 'Not today', unavailable({ reason: 'Not today', errorCode: 'FORBIDDEN' })],
    ['NOT_AVAILABLE', 'Access denied', unavailable({ reason: '', errorCode: 'FORBIDDEN' })],
    ['NOT_AVAILABLE', 'Not available for live conversation', unavailable({ errorCode: 'constructor' })],
    ['MIC_ERROR', 'Microphone permission denied', { microphonePermission: { get: refused, request: refused } }],
    ['CONNECTION_FAILED', 'Failed to start live conversation', { fetchConfig: broken }],
    ['CONNECTION_FAILED', 'Failed to start live conversation', { createAudio: noAudio }],
    ['CONNECTION_FAILED', 'Failed to connect', { dial: broken }],
  ])('stops with %s "%s"', async (code, message, changes) => {
    const live = setUp(changes);
    await live.startLiveConversation(DATA);
    expect(live.getState()).toMatchObject({ state: 'error', error: { code, message }, podcastData: null });
    expect([await live.held(), live.world.sockets]).toEqual([NOTHING_HELD, []]);
  });

  test.each(['fetchConfig', 'checkAvailability', 'dial'] as const)('ended during %s opens nothing', async (step) => {
    const live = setUp();
    const realStep = live.facilities[step];
    const slow = (id: string) => new Promise((resolve) => setTimeout(() => resolve(realStep(id)), 5000));
    Object.assign(live.facilities, { [step]: slow });

    void live.startLiveConversation(DATA);
    await pass(1000);
    live.endLiveConversation();
    await pass(9000);
    expect(live.getState()).toMatchObject({ state: 'idle', error: null, podcastData: null });
    expect([await live.held(), live.world.sockets]).toEqual([NOTHING_HELD, []]);
  });

  test('is ignored while another is under way, and replaces a running call without a goodbye', async () => {
    const live = setUp();
    await Promise.all([live.startLiveConversation(DATA), live.startLiveConversation(DATA)]);
    await live.answer();
    await live.begin();
    expect(live.world.sockets).toMatchObject([
      { isClosed: true, sent: [{ type: 'start_session' }] },
      { isClosed: false },
    ]);
    expect([await live.held(), live.texts()]).toEqual([{ microphones: 1, contexts: 1, intent: 'live' }, [GREETING]]);
  });

  test.each([
    ['active', 'listening', 1],
    ['background', 'idle', 0],
  ] as const)("outlives the permission prompt; with the app then %s it's %s", async (after, state, microphones) => {
    const live = setUp();
    const { microphonePermission } = live.facilities;
    live.facilities.microphonePermission = {
      get: refused,
      request() {
        live.world.setAppState('background');
        live.facilities.microphonePermission = microphonePermission;
        return microphonePermission.get();
      },
    };
    await live.startLiveConversation(DATA);
    if (after === 'active') live.world.setAppState(after);
    await live.answer();
    expect([live.getState().state, live.world.microphones.size]).toEqual([state, microphones]);
  });
});

describe('the end', () => {
  const told = (message: object) => (live: Live) => live.world.tell(message);
  const ANOTHER_DEVICE = 'You already have an active conversation on another device';

  test.each<[string, (live: Live) => void, object | null]>([
    ['a normal close', ({ world }) => world.socket().onClose(1000), null],
    ['the background', ({ world }) => world.setAppState('background'), null],
    ['a sign-out', (live) => live.reset(), null],
    ['a timeout', told({ type: 'session_ended', reason: 'timeout' }), null],
    ['another reason', told({ type: 'session_ended', reason: 'Quota' }), { code: 'SESSION_ENDED', message: 'Quota' }],
    ['an error', told({ type: 'error', code: 'X', message: 'Oh no' }), { code: 'X', message: 'Oh no' }],
    [
      'a second device',
      told({ type: 'error', code: 'SESSION_EXISTS', message: '' }),
      { code: 'SESSION_EXISTS', message: ANOTHER_DEVICE },
    ],
  ])('by %s shuts the microphone and the voice, and leaves the live view', async (_, end, error) => {
    const live = setUp();
    await live.begin();
    live.world.tell(VOICE);
    end(live);
    await pass(10_000);
    expect(live.getState()).toMatchObject({ state: error ? 'error' : 'idle', error, podcastData: null });
    expect(await live.held()).toEqual(NOTHING_HELD);
    expect([live.world.sockets.length, live.world.sounds[0]?.isStopped]).toEqual([1, true]);
  });

  test.each<[string, (world: Live['world']) => unknown]>([
    ['Could not activate audio session', ({ activate }) => activate.mockImplementation(broken)],
    ['Could not start recording', ({ startRecorder }) => startRecorder.mockResolvedValue({ status: 'error' })],
    ['Busy', ({ startRecorder }) => startRecorder.mockResolvedValue({ status: 'error', message: 'Busy' })],
    ['Failed to access microphone', ({ startRecorder }) => startRecorder.mockImplementation(broken)],
  ])('by "%s" keeps the live view, to say so', async (message, spoil) => {
    const live = setUp();
    spoil(live.world);
    await live.begin();
    expect(live.getState()).toMatchObject({ state: 'error', error: { message }, podcastData: DATA });
    expect([await live.held(), live.world.socket().isClosed]).toEqual([NOTHING_HELD, true]);
  });

  test('while the audio session is being activated opens no microphone', async () => {
    const live = setUp();
    live.world.activate.mockReturnValue(new Promise((resolve) => setTimeout(resolve, 500)));
    await live.begin();
    live.endLiveConversation();
    await pass(500);
    expect(await live.held()).toEqual(NOTHING_HELD);
  });
});

describe('a broken socket', () => {
  test('is dialled again after 1, 2 and 4 seconds, also when each one opens', async () => {
    const live = setUp();
    await live.startLiveConversation(DATA);
    for (const [index, wait] of [1000, 2000, 4000].entries()) {
      live.world.socket().onOpen();
      live.world.socket().onClose(1011);
      await pass(wait - 1);
      expect([live.getState().state, live.world.sockets.length]).toEqual(['connecting', index + 1]);
      await pass(1);
    }
    live.world.socket().onOpen();
    live.world.socket().onClose(1011);
    await pass(60_000);
    expect(live.getState()).toMatchObject({ state: 'error', error: { code: 'CONNECTION_LOST' } });
    expect([await live.held(), live.world.sockets.length]).toEqual([NOTHING_HELD, 4]);
  });

  test('shuts only the microphone, and each new session starts the count anew without a second greeting', async () => {
    const live = setUp();
    await live.begin();
    for (const sessionId of ['two', 'three', 'four', 'five']) {
      live.world.socket().onClose(1006);
      expect(await live.held()).toEqual({ microphones: 0, contexts: 1, intent: 'live' });
      await pass(1000);
      await live.answer(sessionId);
    }
    live.world.speak(new Float32Array(1));
    expect(live.world.socket().sent).toMatchObject([{ type: 'start_session' }, { sessionId: 'five' }]);
    expect(live.texts()).toEqual([GREETING]);

    live.world.socket().onClose(1006);
    live.endLiveConversation();
    await pass(60_000);
    expect([await live.held(), live.world.sockets.length]).toEqual([NOTHING_HELD, 5]);
  });
});

describe('what the service says', () => {
  test('is joined into bubbles; what is unreadable, unknown or of another session is dropped', async () => {
    const live = setUp();
    await live.begin();
    live.world.tell(piece('ai', 'Osmo', false));
    live.world.socket().onMessage('{not JSON');
    live.world.tell({ type: 'weather' });
    live.world.tell({ ...piece('ai', 'stale'), sessionId: 'zero' });
    live.world.tell({ ...piece('ai', 'sis'), sessionId: '' });
    live.world.tell(piece('user', 'Why', false));

    expect(live.getState().transcripts).toMatchObject([
      { text: GREETING, synthetic: true },
      { speaker: 'ai', text: 'Osmosis', isFinal: true },
      { speaker: 'user', text: 'Why', isFinal: false },
    ]);
    expect(console.error).toHaveBeenCalledTimes(1);
  });

  test('plays back to back, and a late block at once', async () => {
    const live = setUp();
    await live.begin();
    for (const clock of [1, 1.05, 3]) {
      live.world.clock = clock;
      live.world.tell(VOICE);
    }
    expect(live.world.sounds.map(({ at }) => at)).toEqual([1, 1.1, 3]);
    expect(live.getState().state).toBe('speaking');
  });

  test.each([
    ['an interruption', [{ type: 'interrupted' }], true],
    ['a word of the user', [piece('user', 'Wait')], true],
    ['a word of the user while the turn still sounds', [{ type: 'turn_complete' }, piece('user', 'Wait')], true],
    ['the end of the turn', [{ type: 'turn_complete' }], false],
  ])('gives the floor back on %s', async (_, messages, isStopped) => {
    const live = setUp();
    await live.begin();
    [VOICE, VOICE, ...messages].forEach(live.world.tell);
    expect([live.getState().state, live.world.sounds]).toMatchObject(['listening', [{ isStopped }, { isStopped }]]);
    live.world.tell(VOICE);
    expect(live.world.sounds[2]?.at).toBe(isStopped ? 0 : 0.2);
  });

  test('is as loud as was chosen, also before the call', async () => {
    const live = setUp();
    live.setVolume(40);
    await live.begin();
    const gains = [live.world.gain];
    for (const change of [live.toggleMute, () => live.setVolume(150), live.toggleMute, () => live.setVolume(-5)]) {
      change();
      gains.push(live.world.gain);
    }
    expect(gains).toEqual([0.4, 0, 0, 1, 0]);
  });
});

describe('the greeting', () => {
  test.each<[string, (live: Live) => void, string]>([
    ['its clip ends', ({ world }) => world.sounds[0]?.end(), GREETING],
    ['the speaker begins', ({ world }) => world.tell(VOICE), GREETING],
    ['the call ends', (live) => live.endLiveConversation(), 'Looks like we'],
  ])('appears word by word until %s', async (_, event, text) => {
    const live = setUp();
    await live.begin('zorra');
    await pass(140);
    expect([live.texts(), live.getState().state]).toEqual([['Looks like we'], 'listening']);
    event(live);
    await pass(70);
    expect([live.texts(), live.world.sounds[0]]).toMatchObject([[text], { samples: GREETING_CLIP, isStopped: true }]);
  });

  test('is completed also when the user speaks at once', async () => {
    const live = setUp();
    await live.begin('zorra');
    live.world.tell(piece('user', 'Why'));
    await pass(1000);
    expect([live.texts(), live.world.sounds[0]?.isStopped]).toEqual([[GREETING, 'Why'], false]);
  });

  test('never starts over a speaker who was quicker than its clip', async () => {
    const live = setUp();
    await live.startLiveConversation({ ...DATA, voice: 'zorra' });
    live.world.tell({ type: 'session_started', sessionId: 'one' });
    live.world.tell(VOICE);
    await pass(70);
    expect([live.texts(), live.world.sounds.length]).toEqual([[GREETING], 1]);
  });
});
