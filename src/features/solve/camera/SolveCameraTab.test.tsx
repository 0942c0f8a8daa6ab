/*
 * Drives the camera pane through its rendered buttons and its ref, with the camera, image tools,
 * text recognition and uploads replaced by mocks. Each test mounts the pane with showPane, reports
 * the camera as started, presses controls by their label and lets the promises settle with
 * passTime. What counts is what a user or host would notice: whether the editor is open, how many
 * images wait, what was handed on and which state the camera was told to be in.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { createRef, type ComponentProps } from 'react';
import { getCameraModeLayout } from '@/features/solve/camera/cameraLayout';
import { SolveCameraTab, type SolveCameraHandle } from '@/features/solve/camera/SolveCameraTab';
import type { CameraPreviewProps } from '@/platform/media/camera/CameraPreview.types';
import { convertToJpeg, cutToJpeg, pickPhoto, readImageSize } from '@/platform/media/images';
import { findTextBlocks } from '@/platform/media/textRecognition/findTextBlocks';
import { NetworkError } from '@/service/uploads/uploadErrors';
import { UploadService } from '@/service/uploads/UploadService';
import { control, passTime, queryControl, renderWithKit } from '@/ui/testing/renderWithKit';

/**
 * One object plays both parts of the camera: it keeps the props that the pane last gave, and it is
 * the handle that the pane's ref receives. Its name has to begin with "mock", as jest lifts the
 * mock factories above the imports and lets them use outer variables so named.
 */
const mockCamera = { props: undefined as CameraPreviewProps | undefined, capture: jest.fn(), resetZoom: jest.fn() };

jest.mock('@/platform/media/camera/CameraPreview', () => ({
  CameraPreview(props: CameraPreviewProps) {
    mockCamera.props = props;
    // React is required inside the factory, because the factory may not refer to the file's own
    // imports.
    jest.requireActual<typeof import('react')>('react').useImperativeHandle(props.ref, () => mockCamera);
    return null;
  },
}));
jest.mock('@/platform/media/images');
jest.mock('@/platform/media/textRecognition/findTextBlocks');
jest.mock('@/platform/storage/files', () => ({ deleteFile: () => Promise.resolve() }));
jest.mock('@/service/api');

const SIZE = { width: 1200, height: 1600 };
let upload: jest.SpiedFunction<typeof UploadService.uploadFile>;

beforeEach(() => {
  // Time moves only when a test passes it, which also keeps Date.now steady for the file names.
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation();
  let made = 0;
  // Each image gets its own uri, such as blob:1 and then blob:2. The waiting row uses the uri as
  // its key, so equal ones would clash.
  const makeImage = () => Promise.resolve({ uri: `blob:${++made}`, ...SIZE });
  mockCamera.props = undefined;
  mockCamera.capture.mockResolvedValue('blob:shot');
  jest.mocked(readImageSize).mockResolvedValue(SIZE);
  jest.mocked(cutToJpeg).mockImplementation(makeImage);
  jest.mocked(convertToJpeg).mockImplementation(makeImage);
  jest.mocked(pickPhoto).mockResolvedValue({ uri: 'blob:picked', ...SIZE });
  // The reset also clears the call count and any answer left over from an earlier test, on which
  // the count of four recognitions below depends.
  jest.mocked(findTextBlocks).mockReset().mockResolvedValue([]);
  // The url repeats the file's name, so a test can read from it which source an image had and
  // where it stands in the order.
  upload = jest
    .spyOn(UploadService, 'uploadFile')
    .mockImplementation(({ name }) => Promise.resolve(`https://files/${name}`));
});
afterEach(() => jest.useRealTimers());

function showPane({ hasTorch = true } = {}) {
  const handle = createRef<SolveCameraHandle>();
  const onImagesConfirmed = jest.fn();
  // Changes are laid over the defaults at each update and do not add up: update({}) shows the pane
  // again and also sets the session key back to 0.
  const pane = (changes: Partial<ComponentProps<typeof SolveCameraTab>>) => (
    <SolveCameraTab
      ref={handle}
      captureSessionKey={0}
      selectedSubject="Math"
      onSubjectSelect={() => {}}
      onImagesConfirmed={onImagesConfirmed}
      onCropModeChange={() => {}}
      shouldShowCamera
      isFocused
      isActive
      {...changes}
    />
  );
  const { rerender } = renderWithKit(pane({}));
  const start = () => act(() => mockCamera.props?.onStarted({ hasTorch }));

  return {
    onImagesConfirmed,
    start,
    handle: () => handle.current!,
    update: (changes: Parameters<typeof pane>[0]) => rerender(pane(changes)),
    shoot: async () => {
      // Opening the editor stops the camera and clears its started state, so every shot has to
      // report a new start or the shutter would stay disabled.
      start();
      await press('capture');
    },
    importPhoto: async () => {
      act(() => handle.current?.pickImageFromLibrary());
      await passTime(0);
    },
  };
}

async function press(name: string) {
  fireEvent.click(control(`solve.camera.${name}_button`));
  // Passing no time still lets the promises begun by the click settle inside act.
  await passTime(0);
}

const isEditing = () => queryControl('solve.camera.confirm_crop_button') !== null;
const waitingCount = () => screen.queryAllByRole('button', { name: 'Remove image' }).length;

/**
 * A promise that the test ends when it likes, to place a change of session in the middle of the
 * work. The executor runs at once, so finish is the real resolver by the time it is returned.
 */
function held<Value>() {
  let finish: (value: Value) => void = () => {};
  const promise = new Promise<Value>((resolve) => (finish = resolve));
  return { promise, finish };
}

test.each([
  ['a tall phone', { width: 360, height: 900 }, { y: 180, height: 480 }],
  ['a tablet on its side', { width: 1024, height: 768 }, { y: 90, height: 438 }],
])('the viewfinder on %s', (_, pane, viewfinder) => {
  // Both have a header of 24 + 66 = 90 and a controls frame of 140 + 100 = 240. The phone has 900
  // - 240 = 660 above the controls, and 3:4 of its width gives 480, so the picture starts at 180.
  // The tablet has 528 above them, and the 438 left under the header are less than 3:4 would need,
  // so it starts at 90.
  expect(getCameraModeLayout(pane, { statusBarHeight: 24, controlsCentre: 140 })).toMatchObject({ viewfinder });
});

test('the camera runs only while its pane shows, and shoots only once it has started', async () => {
  const { update, shoot } = showPane();
  // The camera has not reported its start yet, so the shutter is disabled.
  await press('capture');
  expect(mockCamera.capture).not.toHaveBeenCalled();

  for (const hidden of [{ isActive: false }, { isFocused: false }, { shouldShowCamera: false }]) {
    update(hidden);
    expect(mockCamera.props?.isActive).toBe(false);
  }
  update({});
  expect(mockCamera.props?.isActive).toBe(true);
  await shoot();
  // The editor covers the viewfinder, so the camera rests until the edit is discarded.
  expect([isEditing(), mockCamera.props?.isActive]).toEqual([true, false]);
  await press('discard');
  expect([isEditing(), mockCamera.props?.isActive]).toEqual([false, true]);
});

test('the flash lights the page, and is off again after a shot and on a return to the screen', async () => {
  const { handle, start, shoot, update } = showPane();
  start();
  act(() => handle().toggleFlash());
  expect(mockCamera.props?.isTorchOn).toBe(true);
  update({ isFocused: false });
  update({});
  expect(handle().getFlashMode()).toBe('off');

  act(() => handle().toggleFlash());
  await shoot();
  // The shot is taken with the flash still on; it goes off after the capture has succeeded.
  expect(mockCamera.capture).toHaveBeenLastCalledWith({ flash: true });
  expect(handle().getFlashMode()).toBe('off');
});

test('without a torch the flash stays off', () => {
  const { handle, start } = showPane({ hasTorch: false });
  start();
  act(() => handle().toggleFlash());
  expect(handle().getFlashMode()).toBe('off');
});

test('up to five images are gathered and handed on in their order', async () => {
  const { shoot, importPhoto, onImagesConfirmed } = showPane();
  for (let count = 0; count < 4; count++) {
    await shoot();
    await press('add_image');
  }
  await importPhoto();
  // The four shots were searched for text, the imported photo was not.
  expect(findTextBlocks).toHaveBeenCalledTimes(4);
  // Four images wait and one is under edit, which fills the five places.
  expect(queryControl('solve.camera.add_image_button')).toBeNull();

  await press('rotate');
  await press('confirm_crop');
  expect(jest.mocked(cutToJpeg).mock.lastCall?.[1]).toMatchObject({ rotation: 90, quality: 0.8 });
  const from = (source: string) => ({ uploadedUrl: `https://files/solve_${source}_image_${Date.now()}.jpg` });
  // One call with one argument, a list of five: the image confirmed last is at the end.
  expect(onImagesConfirmed.mock.calls).toMatchObject([[['camera', 'camera', 'camera', 'camera', 'library'].map(from)]]);
  expect([isEditing(), waitingCount()]).toEqual([false, 0]);
});

test.each([
  [new NetworkError(), 'No Internet Connection'],
  [new Error('Refused'), 'Image upload failed'],
])('a failed upload ends the edit and keeps the waiting images: %s', async (failure, title) => {
  const { shoot, onImagesConfirmed } = showPane();
  await shoot();
  await press('add_image');
  await shoot();
  // The first image was uploaded by add_image already, so the failure hits the second alone.
  upload.mockRejectedValue(failure);
  await press('confirm_crop');

  expect(screen.getByText(title)).toBeTruthy();
  expect([isEditing(), waitingCount(), onImagesConfirmed.mock.calls]).toEqual([false, 1, []]);
});

test('a failed shot says so and frees the shutter; a failed recognition still opens the editor', async () => {
  const { shoot } = showPane();
  mockCamera.capture.mockRejectedValueOnce(new Error('Busy'));
  await shoot();
  expect(screen.getByTestId('notification-banner').textContent).toBe('Failed to take picture. Please try again.');

  jest.mocked(findTextBlocks).mockRejectedValue(new Error('No model'));
  // The failure was set for one call, so this shot succeeds if the shutter was freed.
  await shoot();
  expect(isEditing()).toBe(true);
});

test('what ends after a new conversation has begun is dropped: a shot, an import, an upload', async () => {
  const { shoot, importPhoto, update, onImagesConfirmed } = showPane();

  const analysis = held<[]>();
  jest.mocked(findTextBlocks).mockReturnValueOnce(analysis.promise);
  await shoot();
  // The new key arrives while the shot is still being analysed.
  update({ captureSessionKey: 1 });
  analysis.finish([]);
  await passTime(0);
  expect(isEditing()).toBe(false);

  const choice = held<Awaited<ReturnType<typeof pickPhoto>>>();
  jest.mocked(pickPhoto).mockReturnValueOnce(choice.promise);
  await importPhoto();
  update({ captureSessionKey: 2 });
  choice.finish({ uri: 'blob:late', ...SIZE });
  await passTime(0);
  expect(isEditing()).toBe(false);

  await shoot();
  await press('add_image');
  await shoot();
  const uploading = held<string>();
  upload.mockReturnValueOnce(uploading.promise);
  await press('confirm_crop');
  update({ captureSessionKey: 3 });
  uploading.finish('https://files/late');
  await passTime(0);
  // The new key emptied the waiting row, and the late upload neither refills it nor reaches the
  // host.
  expect([isEditing(), waitingCount(), onImagesConfirmed.mock.calls]).toEqual([false, 0, []]);
});
