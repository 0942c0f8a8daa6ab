import { BYTES_PER_SECOND, device } from '@/features/audio/recording/testing/fakeRecorder';
import { isSpeechSupported, readTranscript } from '@/features/audio/recording/engine/liveTranscript';
import {
  clearRecording,
  pauseRecording,
  resumeRecording,
  startRecording,
} from '@/features/audio/recording/engine/recordingEngine';
import { currentRecording } from '@/features/audio/recording/recordingStore';
import { hearPassage, isSpeechHeard } from '@/platform/media/speech/deviceSpeech';
import type { Passage } from '@/platform/media/speech/deviceSpeech.types';

jest.mock('@/platform/media/speech/deviceSpeech');

const pass = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);
const heard = () =>
  jest.mocked(hearPassage).mock.calls.map(([{ from, language }]) => [from / BYTES_PER_SECOND, language]);
const segments = () => currentRecording().transcriptSegments;

/** The recogniser hears ten seconds at a time. */
const hearTen = ({ from }: Passage) =>
  Promise.resolve({ text: ` Words from ${Math.round(from / BYTES_PER_SECOND)}. `, to: from + 10 * BYTES_PER_SECOND });

let stopReading = () => {};

beforeEach(async () => {
  jest.useFakeTimers({ now: 1_800_000_000_000 });
  jest.mocked(isSpeechHeard).mockReturnValue(true);
  jest.mocked(hearPassage).mockReset().mockImplementation(hearTen);
  const starting = startRecording('ada');
  await pass(0.1);
  await starting;
});

afterEach(async () => {
  stopReading();
  void clearRecording({ uri: currentRecording().recordingState?.recordingUri ?? '' });
  await pass(1);
  jest.clearAllTimers();
  jest.useRealTimers();
});

test('is heard only while somebody reads it, from then on, and never opens a microphone', async () => {
  await pass(30);
  expect(hearPassage).not.toHaveBeenCalled();

  stopReading = readTranscript('no');
  const another = readTranscript('no');
  await pass(33);
  expect(heard()).toEqual([
    [expect.closeTo(30, 0), 'nb-NO'],
    [expect.closeTo(40, 0), 'nb-NO'],
  ]);
  expect(segments()).toMatchObject([
    { text: 'Words from 30.', startTimestamp: 0 },
    { text: 'Words from 40.', startTimestamp: segments()[0]?.timestamp },
  ]);
  const ends = segments().map(({ timestamp }) => Math.round(timestamp / 10));
  expect(ends).toEqual([4, 5]);
  expect(device.openMicrophones).toBe(1);

  another();
  stopReading();
  stopReading = () => {};
  await pass(60);
  expect(hearPassage).toHaveBeenCalledTimes(2);
});

test('a passage ends when the speaker pauses, rests with the recorder, and goes on where it was', async () => {
  device.level = -60;
  stopReading = readTranscript('en');
  await pass(8);
  expect(hearPassage).toHaveBeenCalledTimes(1);

  pauseRecording();
  await pass(60);
  expect(hearPassage).toHaveBeenCalledTimes(1);
  resumeRecording();
  await pass(12);
  expect(heard().map(([from]) => from)).toEqual([expect.closeTo(0, 0), expect.closeTo(10, 0)]);
});

test('a recogniser that keeps failing is asked ever less, and costs the recording nothing', async () => {
  jest.mocked(hearPassage).mockRejectedValue(new Error('Busy'));
  stopReading = readTranscript('en');
  await pass(60);
  const early = jest.mocked(hearPassage).mock.calls.length;
  await pass(600);
  expect(early).toBeGreaterThan(5);
  expect(jest.mocked(hearPassage).mock.calls.length).toBe(51);
  expect([currentRecording().recordingState?.duration, device.openMicrophones, segments()]).toEqual([660, 1, []]);
});

test('a language that the phone does not know is asked for once', async () => {
  jest.mocked(hearPassage).mockResolvedValue(null);
  expect((['de', 'en', 'cy'] as const).map(isSpeechSupported)).toEqual([true, true, false]);
  stopReading = readTranscript('de');
  await pass(60);
  expect(hearPassage).toHaveBeenCalledTimes(1);

  expect((['de', 'en'] as const).map(isSpeechSupported)).toEqual([false, true]);
  jest.mocked(isSpeechHeard).mockReturnValue(false);
  expect(isSpeechSupported('en')).toBe(false);
});
