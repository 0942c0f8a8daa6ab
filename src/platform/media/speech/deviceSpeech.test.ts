import * as FileSystem from 'expo-file-system/legacy';
import { ExpoSpeechRecognitionModule as engine } from 'expo-speech-recognition';
import { Platform } from 'react-native';
import { wholeFrames } from '@/platform/media/speech/adtsFrames';
import { hearPassage, isSpeechHeard } from '@/platform/media/speech/deviceSpeech.native';

jest.mock('expo-file-system/legacy', () => ({
  cacheDirectory: 'cache/',
  readAsStringAsync: jest.fn(),
  writeAsStringAsync: jest.fn(() => Promise.resolve()),
  deleteAsync: jest.fn(() => Promise.resolve()),
}));
jest.mock('expo-speech-recognition', () => ({ ExpoSpeechRecognitionModule: {} }));

/** A frame of that length whose sound holds the sign that opens one. */
function frame(length: number) {
  const header = [0xff, 0xf1, 0x5c, 0x40 | (length >> 11), (length >> 3) & 0xff, ((length & 7) << 5) | 0x1f, 0xfc];
  return String.fromCharCode(...header, 0xff, 0xf1).padEnd(length, '\x07');
}
const [FIRST, SECOND] = [frame(186), frame(201)];

test.each([
  ['from its beginning', FIRST + SECOND, 0, 387],
  ['cut within frames', `${SECOND.slice(5)}${FIRST}${SECOND}${FIRST.slice(0, 90)}`, 196, 583],
  ['that is no such stream', 'RIFF'.repeat(20), 80, 80],
])('whole frames of a stream %s', (_what, sound, start, end) => {
  expect(wholeFrames(sound)).toEqual({ start, end });
});

const start = jest.fn();

type Event = [name: 'result' | 'error' | 'end', facts?: object];
const said = (transcript: string, isFinal: boolean): Event => ['result', { results: [{ transcript }], isFinal }];

/** Hears a passage on a phone whose recogniser tells of these events. */
async function hear(...events: Event[]) {
  jest.mocked(FileSystem.readAsStringAsync).mockResolvedValue(btoa(SECOND.slice(9) + FIRST + SECOND + FIRST.slice(1)));
  const listeners = new Map<string, (facts?: object) => void>();
  const remove = jest.fn();
  Object.assign(engine, {
    addListener(name: string, listener: () => void) {
      listeners.set(name, listener);
      return { remove };
    },
    start: start.mockImplementation(() => events.forEach(([name, facts]) => listeners.get(name)?.(facts))),
  });
  const onInterim = jest.fn();
  const { signal } = new AbortController();
  const passage = { uri: 'lecture', from: 1000, language: 'de-DE', onInterim, signal };
  const outcome = await hearPassage(passage).catch((error: Error) => error.message);
  expect([remove.mock.calls.length, jest.mocked(FileSystem.deleteAsync).mock.lastCall?.[0]]).toEqual([
    3,
    'cache/heard_1000.aac',
  ]);
  return { outcome, interim: onInterim.mock.calls.flat() };
}

test("a passage of the recorder's own file is heard on the phone alone, and the next one begins behind it", async () => {
  const events = [
    said('Zellen', false),
    said(' Zellen teilen sich. ', true),
    said('Sie', false),
    said('Sie wachsen.', true),
  ];
  expect(await hear(...events, ['end'])).toEqual({
    outcome: { text: 'Zellen teilen sich. Sie wachsen.', to: 1000 + 192 + 387 },
    interim: ['Zellen', 'Zellen teilen sich.', 'Zellen teilen sich. Sie', 'Zellen teilen sich. Sie wachsen.'],
  });
  // It must neither open a microphone nor ask anybody elsewhere.
  expect(start.mock.lastCall).toMatchObject([
    { requiresOnDeviceRecognition: true, audioSource: { uri: 'cache/heard_1000.aac' } },
  ]);
});

test.each([
  ['no-speech', { text: '', to: 1579 }],
  ['language-not-supported', null],
  ['service-not-allowed', 'Speech was not recognised: service-not-allowed'],
])('after the error "%s" the outcome is %j', async (error, outcome) => {
  expect((await hear(['error', { error }], ['end'])).outcome).toEqual(outcome);
});

test.each([
  ['android', true, true, true],
  ['android', false, true, false],
  ['android', true, false, false],
  ['ios', true, true, false],
])('on %s, with files heard: %j and a recogniser of its own: %j, speech is heard: %j', (os, files, own, isHeard) => {
  jest.replaceProperty(Platform, 'OS', os as 'android');
  Object.assign(engine, { supportsRecording: () => files, supportsOnDeviceRecognition: () => own });
  expect(isSpeechHeard()).toBe(isHeard);
});
