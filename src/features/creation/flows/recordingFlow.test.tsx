import { BYTES_PER_SECOND, device } from '@/features/audio/recording/testing/fakeRecorder';
import { act, cleanup, fireEvent, screen } from '@testing-library/react';
import { Profiler, useEffect } from 'react';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import { runSignOutTasks } from '@/features/account/session/signOutTasks';
import { AuthContext, type Auth } from '@/features/account/session/useAuth';
import { AudioPlaybackProvider } from '@/features/audio/playback/AudioPlaybackProvider';
import { RecordingProvider } from '@/features/audio/recording/RecordingProvider';
import { publish } from '@/features/audio/recording/recordingStore';
import { fakePlayer } from '@/features/audio/testing/fakePlayer';
import '@/features/creation/flows/CreationFlows';
import { CreationHost } from '@/features/creation/home/CreationHost';
import { ShareIntentProvider } from '@/features/creation/sharedIn/ShareIntentProvider';
import { StudySetCreationProvider, useStudySetCreation } from '@/features/creation/StudySetCreationProvider';
import { createBackgroundPlayer } from '@/platform/media/backgroundPlayer';
import { showAlert } from '@/platform/view/alert';
import { fakeService, sent } from '@/service/testing/fakeService';
import { NetworkError } from '@/service/uploads/uploadErrors';
import { UploadService } from '@/service/uploads/UploadService';
import { control, passTime, queryControl } from '@/ui/testing/renderWithKit';
import { renderWithSheets } from '@/ui/testing/renderWithSheets';

jest.mock('@/platform/media/backgroundPlayer');
jest.mock('@/platform/view/alert');

// Nearly every component asks for its styles, so those calls tell who is drawn.
const mockDrawn = new Set<string>();
jest.mock('@/ui/theme/themedStyles', () => ({
  themedStyles(...definition: unknown[]) {
    const actual = jest.requireActual<{ themedStyles: (...args: unknown[]) => () => unknown }>(
      '@/ui/theme/themedStyles',
    );
    const useStyles = actual.themedStyles(...definition);
    return () => {
      mockDrawn.add(/(\w+)\.tsx:/.exec(new Error().stack?.split('\n')[2] ?? '')?.[1] ?? 'unknown');
      return useStyles();
    };
  },
}));

const RUNNING_PILL = 'app.floating_recording_indicator.restore_button';
const FINISHED_PILL = 'app.completed_recording_indicator.restore_button';
const inSheet = (name: string) => `library.record_dialog.${name}`;

let creation: ReturnType<typeof useStudySetCreation>;
let player: ReturnType<typeof fakePlayer>;
const homeDrawn = jest.fn();

function OtherScreen() {
  const context = useStudySetCreation();
  useEffect(() => void (creation = context));
  return null;
}

const home = (userId: string) => (
  <StudySetCreationProvider key={userId}>
    <OtherScreen />
    <Profiler id="home" onRender={homeDrawn}>
      <CreationHost shownFolderId="shown" isCreationLikely={false} />
    </Profiler>
  </StudySetCreationProvider>
);

async function openApp(firstUserId = 'ada') {
  let userId = firstUserId;
  const app = renderWithSheets(home(userId), (children) => (
    <AuthContext value={{ user: { id: userId } } as Auth}>
      <RecordingProvider>
        <AudioPlaybackProvider>
          <ShareIntentProvider>{children}</ShareIntentProvider>
        </AudioPlaybackProvider>
      </RecordingProvider>
    </AuthContext>
  ));
  await settle();
  return {
    async changeUser(next: string) {
      await act(runSignOutTasks);
      userId = next;
      app.rerender(home(userId));
      await settle();
    },
  };
}

/** Long enough for code to load, a sheet to open and the recorder to start. */
async function settle() {
  for (const ms of [0, 0, 0, 100]) await passTime(ms);
}

async function press(label: string) {
  fireEvent.click(control(label));
  await settle();
}

async function record(ms: number, folderId?: string) {
  act(() => creation.startMethod('record', folderId));
  await settle();
  await passTime(ms);
}

async function dismissSheet() {
  act(() => rootNavigationRef.goBack());
  await settle();
}

const openedSets = () =>
  jest.mocked(rootNavigationRef).dispatch.mock.calls.flatMap(([action]) => {
    const { name, params } = (action as { payload: { name?: string; params?: object } }).payload;
    return name === 'StudySet' ? [params] : [];
  });
const pills = () =>
  [RUNNING_PILL, FINISHED_PILL].flatMap((label) =>
    queryControl(label)?.matches('[aria-hidden="true"] *') === false ? control(label).getAttribute('aria-label') : [],
  );
const toast = () => screen.getByTestId('notification-banner').textContent;

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.spyOn(console, 'error').mockImplementation();
  jest.spyOn(rootNavigationRef, 'dispatch');
  jest.spyOn(UploadService, 'uploadFile').mockResolvedValue('whole');
  jest.mocked(createBackgroundPlayer).mockImplementation(() => (player = fakePlayer()));
  fakeService.content.createStudySet.mockResolvedValue({ data: { _id: 'new' } });
});

afterEach(async () => {
  cleanup();
  await jest.advanceTimersByTimeAsync(1000);
  publish({ held: [] });
});

test("a recording becomes a set from the service's copy, and nothing of it stays on the device", async () => {
  await openApp();
  await record(12_000, 'chosen');
  await press(inSheet('stop_button'));
  fireEvent.click(control(inSheet('confirm_button')));
  await press(inSheet('confirm_button'));

  expect(sent('content.createStudySet')).toMatchObject([{ sourceContent: 'joined', folderId: 'chosen' }]);
  expect(openedSets()).toMatchObject([{ studySetData: { _id: 'new', folderId: 'chosen' }, initialTab: 'add' }]);
  expect([pills(), device.files.size, device.openMicrophones, localStorage.length]).toEqual([[], 0, 0, 0]);
  expect(UploadService.uploadFile).not.toHaveBeenCalled();
});

test('a double tap on stop keeps the lecture, and a delete asks first and starts no new one', async () => {
  await openApp();
  await record(3000);
  device.stopTakesMs = 500;
  await press(inSheet('stop_button'));
  await press(inSheet('stop_button'));
  await passTime(500);
  expect(screen.getByText('-0:03')).toBeTruthy();

  await press(inSheet('delete_button'));
  expect(device.files.size).toBe(1);
  const [title, , choices] = jest.mocked(showAlert).mock.lastCall!;
  expect(title).toBe('Discard Recording');
  act(() => void choices?.[1]?.onPress?.());
  await settle();
  expect([screen.queryByRole('dialog'), pills(), device.files.size, device.openMicrophones]).toEqual([null, [], 0, 0]);
});

test.each([
  ['is refused its tail', () => (device.putStatus = 403), 0],
  ['never finishes', () => fakeService.recordings.finalizeSession.mockReset(), 299_000],
])('when the copy %s, the file is uploaded whole', async (_, fault, ms) => {
  await openApp();
  await record(11_980);
  fault();
  await press(inSheet('stop_button'));
  await press(inSheet('confirm_button'));
  expect(UploadService.uploadFile).not.toHaveBeenCalled();
  jest.setSystemTime(Date.now() + ms);
  await passTime(2000);

  const name = expect.stringMatching(/^recording_\d+\.webm$/) as string;
  const [file] = jest.mocked(UploadService.uploadFile).mock.lastCall!;
  expect(file).toMatchObject({ name, type: 'audio/webm', size: 12 * BYTES_PER_SECOND });
  expect(sent('content.createStudySet')).toMatchObject([{ sourceContent: 'whole', folderId: 'shown' }]);
});

describe('with a recording from an earlier run, stored while its sheet was open', () => {
  beforeEach(async () => {
    const recordedAudio = { uri: 'file:/earlier', duration: 605 };
    const stored = { userId: 'ada', recordedAudio, isCompletedRecordingMinimized: false };
    localStorage.setItem('@recording_ui_state', JSON.stringify(stored));
    device.files.set(recordedAudio.uri, () => 100);
    await openApp();
    expect(pills()).toEqual(['Your recording, 10:05']);
    await press(FINISHED_PILL);
  });

  test.each([
    ['No Internet Connection', new NetworkError()],
    ['Failed to upload audio.', new Error('No upload URL was returned')],
    ['Creation Failed', new Error('Upload failed with status 500')],
    ['No audio recording found.', 'a file that is gone'],
  ])('a failure shows "%s", and the recording stays', async (text, failure) => {
    if (typeof failure === 'string') device.files.clear();
    jest.mocked(UploadService.uploadFile).mockRejectedValue(failure);
    await press(inSheet('confirm_button'));
    expect(toast()).toContain(text);
    expect(control(inSheet('confirm_button')).getAttribute('aria-disabled')).toBeNull();
  });

  test('the player goes on where it was left, and rewinds at the end', async () => {
    act(() => player.report({ currentTime: 42, playing: true }));
    await dismissSheet();
    expect(player.remove).toHaveBeenCalled();
    await press(FINISHED_PILL);
    act(() => player.report());
    act(() => player.report({ currentTime: 605, didJustFinish: true }));
    expect(player.seekTo.mock.calls).toEqual([[42], [0]]);
  });

  test('a tap on play is not lost on a file that is slow to open', async () => {
    await dismissSheet();
    device.openingTakesMs = 5000;
    await press(FINISHED_PILL);
    await press(inSheet('playback_toggle'));
    await passTime(5000);
    expect(player.play).toHaveBeenCalledTimes(1);
  });

  test('the knob stays where it was put, also at the end of a file that is shorter than its whole seconds', async () => {
    const slider = () => screen.getByRole('slider').getAttribute('aria-valuenow');
    act(() => player.report({ isLoaded: false, duration: 0 }));
    fireEvent.keyDown(screen.getByRole('slider'), { key: 'End' });
    await passTime(5000);
    act(() => player.report({ duration: 604.6 }));
    act(() => player.report({ duration: 604.6, currentTime: 604.6 }));
    await passTime(5000);
    expect(slider()).toBe('605');

    await press(inSheet('playback_toggle'));
    expect([player.seekTo.mock.lastCall, player.play.mock.calls.length]).toEqual([[0], 1]);
  });
});

test("a change of user closes the microphone, and the lecture waits for its owner's return", async () => {
  const app = await openApp();
  await record(5000);
  await dismissSheet();
  expect(pills()).toEqual(['Recording, 0:05']);

  await app.changeUser('noor');
  expect([pills(), device.openMicrophones]).toEqual([[], 0]);
  await app.changeUser('ada');
  expect(pills()).toEqual(['Your recording, 0:05']);
});

test("a lecture that waits for its copy does not become the next user's set", async () => {
  fakeService.recordings.finalizeSession.mockReset();
  const app = await openApp();
  await record(3000);
  await press(inSheet('stop_button'));
  await press(inSheet('confirm_button'));
  await app.changeUser('noor');
  await passTime(1000);
  expect([jest.mocked(UploadService.uploadFile).mock.calls, sent('content.createStudySet')]).toEqual([[], []]);
  expect([screen.queryByTestId('notification-banner'), device.files.size]).toEqual([null, 1]);
});

test('a set whose sheet was closed meanwhile is made, but takes nobody away from what they do', async () => {
  const copy = Promise.withResolvers<{ data: { fileUrl: string } }>();
  fakeService.recordings.finalizeSession.mockReset().mockReturnValue(copy.promise);
  await openApp();
  await record(3000);
  await press(inSheet('stop_button'));
  await press(inSheet('confirm_button'));
  await dismissSheet();

  copy.resolve({ data: { fileUrl: 'joined' } });
  await settle();
  expect(sent('content.createStudySet')).toMatchObject([{ sourceContent: 'joined', folderId: 'shown' }]);
  expect([pills(), openedSets(), toast()]).toEqual([[], [], 'Added to your library']);
});

test.each([
  [{ isPermitted: false }, 'Permission Required'],
  [{ preparations: [() => Promise.reject(new Error('Busy'))] }, 'Error'],
])('a device with %j gets the alert "%s" and no sheet', async (state, title) => {
  Object.assign(device, state);
  await openApp();
  await record(100);
  expect(jest.mocked(showAlert).mock.calls.map(([shown]) => shown)).toEqual([title]);
  expect([screen.queryByRole('dialog'), pills()]).toEqual([null, []]);
});

test('time, level and chunks redraw only what shows them', async () => {
  async function drawnDuring(ms: number) {
    mockDrawn.clear();
    homeDrawn.mockClear();
    await passTime(ms);
    return [[...mockDrawn].sort(), homeDrawn.mock.calls.length];
  }
  await openApp();
  await record(1000);
  expect(await drawnDuring(11_000)).toEqual([['ElapsedTime', 'RecordingPills', 'Waveform'], 0]);
  await dismissSheet();
  expect(await drawnDuring(11_000)).toEqual([['RecordingPills'], 0]);
});
