// A device that records, and a service that keeps the chunks, on fake timers. Import it before the code under test.
import type { RecorderReport } from '@/platform/media/recorder/audioRecorder.types';
import { fakeService } from '@/service/testing/fakeService';

export const BYTES_PER_SECOND = 4000;

type Range = { start: number; length: number };

const fresh = () => ({
  isPermitted: true,
  openMicrophones: 0,
  /** What the next preparations do before they pass. */
  preparations: [] as (() => Promise<unknown>)[],
  stopTakesMs: 0,
  /** Until a finished recording can be played. */
  openingTakesMs: 0,
  level: -25,
  /** The sizes of the recordings, by uri. */
  files: new Map<string, () => number>(),
  /** A recording that another tab of the browser is making. */
  growingElsewhere: '',
  /** The temporary copies that exist. */
  pieces: new Map<string, Range>(),
  /** The status that answers a PUT. Without one, no answer comes. */
  putStatus: 200 as number | undefined,
  /** What the service has received, by sequence number. */
  chunks: [] as Range[],
  report: (_report: RecorderReport) => {},
});

const mockDevice = fresh();
export const device = mockDevice;

/** The ranges that the service holds, joined where they follow each other without gap or overlap. */
export function receivedBytes() {
  return device.chunks.reduce((end, { start, length }) => (start === end ? end + length : NaN), 0);
}

beforeEach(() => {
  Object.assign(device, fresh());
  localStorage.clear();
  const { recordings } = fakeService;
  recordings.startSession.mockResolvedValue({ data: { sessionId: 'session' } });
  recordings.presignChunk.mockImplementation(({ seq }) => Promise.resolve({ data: { uploadUrl: String(seq) } }));
  recordings.finalizeSession.mockResolvedValue({ data: { fileUrl: 'joined' } });
  for (const call of [recordings.commitChunk, recordings.heartbeat, recordings.deleteSession]) {
    call.mockResolvedValue({});
  }
});

jest.mock('@/service/api');

jest.mock('@/platform/media/microphone', () => {
  const answer = () => Promise.resolve({ granted: mockDevice.isPermitted, canAskAgain: true });
  return { microphonePermission: { get: answer, request: answer } };
});

let mockCount = 0;

jest.mock('@/platform/media/recorder/audioRecorder', () => ({
  allowBackgroundRecording: () => Promise.resolve(true),
  createAudioRecorder(onReport: (report: RecorderReport) => void) {
    const { createStopwatch } = jest.requireActual<typeof import('@/platform/media/recorder/stopwatch')>(
      '@/platform/media/recorder/stopwatch',
    );
    const stopwatch = createStopwatch();
    const uri = `file:/lecture-${++mockCount}`;
    let isRecording = false;
    const run = (runs: boolean) => void ((isRecording = runs) ? stopwatch.run() : stopwatch.halt());
    mockDevice.report = onReport;
    mockDevice.openMicrophones += 1;
    return {
      uri,
      async prepare() {
        await mockDevice.preparations.shift()?.();
        mockDevice.files.set(uri, () => stopwatch.elapsed() * 4);
      },
      record: () => run(true),
      pause: () => run(false),
      async stop() {
        run(false);
        mockDevice.openMicrophones -= 1;
        if (mockDevice.stopTakesMs) await new Promise((resolve) => setTimeout(resolve, mockDevice.stopTakesMs));
      },
      getStatus: () => ({ isRecording, durationMillis: stopwatch.elapsed(), metering: mockDevice.level }),
    };
  },
}));

jest.mock('@/platform/media/recorder/recordingFiles', () => ({
  copyByteRange(_uri: string, start: number, length: number, name: string) {
    mockDevice.pieces.set(name, { start, length });
    return Promise.resolve({ uri: name, release: () => Promise.resolve(mockDevice.pieces.delete(name)) });
  },
  async openForPlaying(uri: string) {
    if (mockDevice.openingTakesMs) await new Promise((resolve) => setTimeout(resolve, mockDevice.openingTakesMs));
    return { uri, release: () => Promise.resolve() };
  },
  deleteRecordingFile: (uri: string) => Promise.resolve(mockDevice.files.delete(uri)),
  measureRecording: (uri: string) => Promise.resolve((mockDevice.files.get(uri)?.() ?? 0) / 4000),
  isStillGrowing: (uri: string) => Promise.resolve(uri === mockDevice.growingElsewhere),
  listRecordingFiles: () => Promise.resolve([...mockDevice.files.keys()]),
}));

jest.mock('@/platform/storage/files', () => ({
  getFileInfo: (uri: string) =>
    Promise.resolve({ exists: mockDevice.files.has(uri), size: mockDevice.files.get(uri)?.() }),
  putFile(seq: string, uri: string) {
    const { putStatus: status } = mockDevice;
    if (status === 200) mockDevice.chunks[Number(seq)] = mockDevice.pieces.get(uri)!;
    return new Promise((resolve) => status && resolve({ status }));
  },
}));
