import { act, fireEvent, screen } from '@testing-library/react';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import { SolveHomeScreen } from '@/features/solve/home/SolveHomeScreen';
import { nextSolve, result, setStoredSolve, solution } from '@/features/solve/testing/fakeSolves';
import type { CameraPreviewProps } from '@/platform/media/camera/CameraPreview.types';
import { convertToJpeg, cutToJpeg, readImageSize } from '@/platform/media/images';
import { liveCameraPermission } from '@/platform/media/liveCameraPermission';
import { findTextBlocks } from '@/platform/media/textRecognition/findTextBlocks';
import { fakeService, sent } from '@/service/testing/fakeService';
import { UploadService } from '@/service/uploads/UploadService';
import { control, passTime, queryControl } from '@/ui/testing/renderWithKit';
import { renderWithSheets } from '@/ui/testing/renderWithSheets';

const mockCamera = { isRunning: false, starts: 0 };

jest.mock('@/platform/media/camera/CameraPreview', () => ({
  CameraPreview({ ref, isActive, onStarted }: CameraPreviewProps) {
    const { useEffect, useImperativeHandle } = jest.requireActual<typeof import('react')>('react');
    useImperativeHandle(ref, () => ({ capture: () => Promise.resolve('blob:shot'), resetZoom: async () => {} }));
    useEffect(() => {
      if (isActive === mockCamera.isRunning) return;
      mockCamera.isRunning = isActive;
      if (!isActive) return;
      mockCamera.starts++;
      onStarted({ hasTorch: true });
    });
    return null;
  },
}));
jest.mock('@/platform/media/images');
jest.mock('@/platform/media/textRecognition/findTextBlocks');
jest.mock('@/platform/storage/files', () => ({ deleteFile: () => Promise.resolve() }));
jest.mock('@/service/api');

const IMAGE = { uri: 'blob:image', width: 1200, height: 1600 };
const WITHHELD = { granted: false, canAskAgain: true };

beforeEach(() => {
  jest.useFakeTimers();
  Object.assign(mockCamera, { isRunning: false, starts: 0 });
  jest.mocked(readImageSize).mockResolvedValue(IMAGE);
  jest.mocked(cutToJpeg).mockResolvedValue(IMAGE);
  jest.mocked(convertToJpeg).mockResolvedValue(IMAGE);
  jest.mocked(findTextBlocks).mockResolvedValue([]);
  jest.spyOn(UploadService, 'uploadFile').mockResolvedValue('https://files/photo');
});
afterEach(() => jest.useRealTimers());

/** In slices, so that what one timer sets off is drawn before the next is due. */
async function wait(ms: number) {
  for (let left = ms; left > 0; left -= 100) await passTime(100);
}

async function open(ms = 600) {
  renderWithSheets(<SolveHomeScreen />);
  await passTime(0);
  await wait(ms);
}

async function press(label: string, ms = 100) {
  fireEvent.click(control(`solve.${label}`));
  await wait(ms);
}

it('the camera runs only while its pane shows, and a quick pass never starts it', async () => {
  await open(200);
  await press('header.chat_tab', 1000);
  await press('header.camera_tab', 200);
  await press('header.chat_tab', 1000);
  expect(mockCamera.starts).toBe(0);

  await press('header.camera_tab', 500);
  expect(mockCamera.isRunning).toBe(true);
  await press('header.chat_tab');
  expect(mockCamera.isRunning).toBe(false);

  await press('header.camera_tab', 500);
  act(() => rootNavigationRef.navigate('Settings'));
  expect(mockCamera).toEqual({ isRunning: false, starts: 2 });
});

it('a crop editor that opens behind the conversation leaves the header alone until it shows', async () => {
  let analysed = (_blocks: []) => {};
  jest.mocked(findTextBlocks).mockReturnValue(new Promise((resolve) => (analysed = resolve)));
  await open();
  await press('camera.capture_button');
  await press('header.chat_tab');
  analysed([]);
  await wait(100);
  expect(queryControl('solve.camera.confirm_crop_button')).not.toBeNull();
  expect(rootNavigationRef.getCurrentOptions()).not.toHaveProperty('tabBarStyle.display');

  await press('header.camera_tab');
  expect(queryControl('solve.header.history_button')).toBeNull();
  expect(queryControl('solve.camera.gallery_button')).toBeNull();
  expect(rootNavigationRef.getCurrentOptions()).toHaveProperty('tabBarStyle.display', 'none');
});

it('photos are listed under the subject that they were solved with, whatever is chosen meanwhile', async () => {
  const subjectOf = (element: HTMLElement) => element.getAttribute('data-ph-capture-attribute-subject');
  await open();
  fireEvent.click(screen.getByRole('button', { name: 'Math' }));
  await press('camera.capture_button');
  const feed = nextSolve();
  await press('camera.confirm_crop_button');
  expect(sent('solve.structured')).toEqual([{ imageUrls: ['https://files/photo'], subject: 'math' }]);

  await press('header.camera_tab');
  fireEvent.click(screen.getByRole('button', { name: 'History' }));
  feed({ solveId: 's' }, result('Four'), { done: true });
  await wait(100);
  expect(subjectOf(control('solve.camera.capture_button'))).toBe('History');
  expect(subjectOf(control('solve.history_sidebar.solve_item'))).toBe('Math');
});

it('deleting the open solve empties the conversation; deleting another one does not', async () => {
  const solveHistory = ['Open', 'Other'].map((title) => ({ _id: title, title, updatedAt: new Date().toISOString() }));
  fakeService.solve.history.mockResolvedValue({ data: { solveHistory } });
  setStoredSolve({ questionText: '2 + 2', structuredSolution: solution('Four') });
  await open();
  await press('header.history_button', 600);
  await press('history_sidebar.solve_item', 800);

  async function remove(title: string) {
    fireEvent.contextMenu(screen.getByText(title));
    await wait(400);
    await press('history_sidebar.delete_button', 400);
  }

  await press('header.history_button', 600);
  await remove('Other');
  expect(screen.queryByText('Four')).not.toBeNull();
  await remove('Open');
  expect(screen.queryByText('Four')).toBeNull();
});

it('without the permission it asks once by itself; where no settings can open, "Open Settings" asks again', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  jest.spyOn(liveCameraPermission, 'get').mockResolvedValue(WITHHELD);
  const request = jest.spyOn(liveCameraPermission, 'request').mockResolvedValue(WITHHELD);
  await open();
  expect(request).toHaveBeenCalledTimes(1);
  expect(queryControl('solve.header.chat_tab')).toBeNull();

  request.mockResolvedValue({ granted: true, canAskAgain: true });
  await press('camera_permission.settings_button');
  expect(queryControl('solve.header.chat_tab')).not.toBeNull();
});
