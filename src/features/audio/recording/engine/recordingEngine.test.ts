import { BYTES_PER_SECOND, device, receivedBytes } from '@/features/audio/recording/testing/fakeRecorder';
import { holdCutShortRecording } from '@/features/audio/recording/engine/heldRecordings';
import {
  clearRecording,
  pauseRecording,
  resumeRecording,
  startRecording,
  stopRecording,
} from '@/features/audio/recording/engine/recordingEngine';
import { currentRecording, IDLE, publish, setRecordingAsideIfLoaded } from '@/features/audio/recording/recordingStore';
import { AudioSessionCoordinator } from '@/features/audio/session/AudioSessionCoordinator';
import { storage } from '@/platform/storage/storage';
import { fakeService, sent, waitingCall } from '@/service/testing/fakeService';

const MIB = 1024 * 1024;
const SETTLE_MS = 80;

const pass = (ms = 0) => jest.advanceTimersByTimeAsync(ms);
const seconds = () => currentRecording().recordingState?.duration;
const persistence = () => currentRecording().persistence;
const inUse = () => [device.openMicrophones, AudioSessionCoordinator.getEffectiveIntent()];
const notReady = () => Promise.reject(new Error('The recorder not prepared'));

async function start(ms = SETTLE_MS) {
  const outcome = startRecording('ada').catch((error: Error) => error.message);
  await pass(ms);
  return outcome;
}

beforeAll(() => void jest.useFakeTimers());
beforeEach(() => void jest.spyOn(console, 'error').mockImplementation());
afterEach(async () => {
  await setRecordingAsideIfLoaded();
  await pass(1000);
  jest.clearAllTimers();
  publish({ held: [] });
});

describe('the recorder', () => {
  test('counts seconds without the pauses, catches up with the recorder, and holds what it has stopped', async () => {
    await start();
    expect(inUse()).toEqual([1, 'recording']);
    await pass(2000);
    pauseRecording();
    await pass(4000);
    expect(seconds()).toBe(2);
    resumeRecording();
    jest.setSystemTime(Date.now() + 60_000);
    await pass(6600);
    expect([seconds(), (await storage.get('@global_recording_state'))?.duration]).toEqual([68, 68]);

    const recordedAudio = await stopRecording();
    expect([recordedAudio?.duration, ...inUse()]).toEqual([69, 0, 'idle']);
    expect(await storage.get('@recording_ui_state')).toEqual([{ userId: 'ada', recordedAudio }]);
    expect(await storage.get('@global_recording_state')).toBeNull();

    await pass();
    await clearRecording(recordedAudio!);
    expect([currentRecording(), device.files.size, localStorage.length]).toEqual([{ ...IDLE, held: [] }, 0, 0]);
    expect(sent('recordings.deleteSession')).toEqual([{ sessionId: 'session' }]);
  });

  test.each([
    ['no permission', { isPermitted: false }, 'Audio recording permission not granted'],
    ['a recorder that is late once', { preparations: [notReady] }, undefined],
    ['one that is late twice', { preparations: [notReady, notReady] }, 'The recorder not prepared'],
    ['a broken one', { preparations: [() => Promise.reject(new Error('Busy'))] }, 'Busy'],
  ])('a start with %s', async (_, state, failure) => {
    Object.assign(device, state);
    expect([await start(500), ...inUse()]).toEqual(failure ? [failure, 0, 'idle'] : [undefined, 1, 'recording']);
  });

  test('a recording that the system ends is held like a stopped one', async () => {
    await start();
    await pass(5000);
    device.report({ hasEnded: true });
    await pass(9000);
    expect([seconds(), currentRecording().held[0]?.recordedAudio.duration, persistence().status]).toEqual([
      5,
      5,
      'ready',
    ]);
  });

  test('a sign-out while the recorder is prepared leaves the microphone closed', async () => {
    device.preparations = [() => new Promise((resolve) => setTimeout(resolve, 1000))];
    const outcome = start(200);
    await setRecordingAsideIfLoaded();
    await pass(2000);
    expect([await outcome, currentRecording().recordingState, ...inUse()]).toEqual([undefined, null, 0, 'idle']);
  });

  test("a new recording sweeps up strays, and takes no place of another user's", async () => {
    const noors = { userId: 'noor', recordedAudio: { uri: 'file:/noor', duration: 9 } };
    await storage.set('@recording_ui_state', [noors]);
    device.files.set('file:/noor', () => 1).set('file:/stray', () => 1);
    await start();
    const recordedAudio = await stopRecording();
    expect([...device.files.keys()]).toEqual(['file:/noor', recordedAudio?.uri]);
    expect(await storage.get('@recording_ui_state')).toEqual([{ userId: 'ada', recordedAudio }, noors]);
  });

  describe('with a recording that the end of the app cut short', () => {
    const stored = () => Promise.all([storage.get('@global_recording_state'), storage.get('@recording_ui_state')]);
    const cutShort = {
      userId: 'ada',
      isRecording: true,
      recordingId: 'recording_1',
      startTime: 1,
      duration: 12,
      recordingUri: 'file:/cut-short',
    };
    const heldCutShort = { userId: 'ada', recordedAudio: { uri: 'file:/cut-short', duration: 3600 } };
    beforeEach(() => storage.set('@global_recording_state', cutShort));

    test.each([
      ['holds all that had reached the disk', 3600, '', null, [heldCutShort]],
      ['forgets one without a sound', 0, '', null, null],
      ['leaves one alone that another tab is still making', 3600, 'file:/cut-short', cutShort, null],
    ])('the next start %s', async (_, seconds, growingElsewhere, running, held) => {
      device.files.set('file:/cut-short', () => seconds * BYTES_PER_SECOND);
      device.growingElsewhere = growingElsewhere;
      await holdCutShortRecording();
      expect([await stored(), currentRecording().held]).toEqual([[running, held], held ?? []]);
    });

    test('no new one runs before its owner has dealt with it', async () => {
      device.files.set('file:/cut-short', () => 3600 * BYTES_PER_SECOND);
      await start();
      expect([currentRecording().held, ...inUse()]).toEqual([[heldCutShort], 0, 'idle']);
      await clearRecording(heldCutShort.recordedAudio);
      await start();
      expect([device.files.size, ...inUse()]).toEqual([1, 1, 'recording']);
    });
  });

  test('after an hour it holds no more than after ten minutes', async () => {
    async function footprintAfter(minutes: number) {
      for (let step = 0; step < minutes * 6; step++) {
        jest.advanceTimersByTime(10_000);
        await pass();
      }
      const state = JSON.stringify(currentRecording()).replace(/\d+/g, '0');
      return { state: state.length, timers: jest.getTimerCount(), temporaryFiles: device.pieces.size };
    }
    await start();
    const early = await footprintAfter(10);
    expect(await footprintAfter(50)).toEqual(early);
    expect(Math.max(...device.chunks.map(({ length }) => length))).toBe(10 * BYTES_PER_SECOND);
    expect(receivedBytes()).toBe(3600 * BYTES_PER_SECOND);
  });
});

describe("the service's copy", () => {
  test('a long gap is caught up in chunks of 5 MiB', async () => {
    await start();
    device.files.set(currentRecording().recordingState!.recordingUri, () => 12 * MIB);
    await pass(20_000);
    expect(device.chunks.map(({ length }) => length / MIB)).toEqual([5, 5, 2]);
    expect(sent('recordings.heartbeat')).toHaveLength(1);
  });

  test.each([
    ['refused', 403, 2000],
    ['never answered', undefined, 170_000],
  ])('a chunk that is %s goes again under its number, and the copy is whole', async (_, putStatus, outageMs) => {
    await start();
    await pass(19_000);
    device.putStatus = putStatus;
    await pass(1000 + outageMs);
    expect(receivedBytes()).toBe(10 * BYTES_PER_SECOND);
    await pass(putStatus ? 0 : 12_000);
    expect(console.error).toHaveBeenCalledWith('[REC-PERSIST] Chunk upload error:', expect.any(Error));

    device.putStatus = 200;
    const { duration } = (await stopRecording())!;
    await pass();
    expect([receivedBytes(), persistence()]).toEqual([
      duration * BYTES_PER_SECOND,
      { sessionId: 'session', status: 'ready', persistedAudioUrl: 'joined', error: null },
    ]);
  });

  test('a stop waits for the pass under way before it sends the tail', async () => {
    fakeService.recordings.commitChunk.mockReturnValueOnce(undefined as never);
    await start();
    await pass(13_000);
    await stopRecording();
    await pass(1000);
    expect([device.chunks.length, persistence().status]).toEqual([1, 'recording']);
    waitingCall('recordings.commitChunk').answer();
    await pass();
    expect([receivedBytes(), persistence().status]).toEqual([13 * BYTES_PER_SECOND, 'ready']);
  });

  test('without its tail it never becomes ready', async () => {
    await start();
    await pass(13_000);
    device.putStatus = 500;
    await stopRecording();
    await pass(1500);
    const error = 'Chunk upload failed with status 500';
    expect(persistence()).toEqual({ sessionId: 'session', status: 'error', persistedAudioUrl: null, error });
    expect(sent('recordings.finalizeSession')).toEqual([]);
  });

  test.each([
    ['startSession', [{ sessionId: 'late' }]],
    ['finalizeSession', []],
  ] as const)('an answer of %s that comes after the clear changes nothing', async (name, deleted) => {
    fakeService.recordings[name].mockReset();
    await start();
    await pass(1000);
    const recordedAudio = await stopRecording();
    await pass();
    await clearRecording(recordedAudio!);
    waitingCall(`recordings.${name}`).answer({ data: { sessionId: 'late', fileUrl: 'late' } });
    await pass();
    expect([persistence(), sent('recordings.deleteSession')]).toEqual([IDLE.persistence, deleted]);
  });

  test('after a sign-out nothing more is asked of the service', async () => {
    await start();
    device.putStatus = 500;
    await pass(10_100);
    await setRecordingAsideIfLoaded();
    device.putStatus = 200;
    await pass(60_000);
    const calls = (['commitChunk', 'heartbeat', 'finalizeSession', 'deleteSession'] as const).flatMap((name) =>
      sent(`recordings.${name}`),
    );
    expect([calls, device.chunks, device.pieces.size]).toEqual([[], [], 0]);
  });
});
