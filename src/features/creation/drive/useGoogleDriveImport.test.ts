import { act, renderHook } from '@testing-library/react';
import { useState } from 'react';
import type { DriveImportEvent } from '@/contract/models/uploads';
import { useGoogleDriveImport } from '@/features/creation/drive/useGoogleDriveImport';
import { newUploadItem, type UploadItem } from '@/features/creation/uploads/uploadItems';
import { authReturnTarget, openAuthSession } from '@/platform/otherApps/inAppBrowser';
import { UploadService } from '@/service/uploads/UploadService';

jest.mock('@/platform/otherApps/inAppBrowser');

const BACK = 'kestova://google-drive?state=s';
const GENERIC = 'Could not import from Google Drive. Please try again.';
const DENIED = 'Google Drive access was denied. Please select a file you can download.';

const facts = { filename: 'Notes.pdf', contentType: 'application/pdf', size: 5 };
const selected = (...ids: string[]): DriveImportEvent => ({
  type: 'selected',
  files: ids.map((id) => ({ id, ...facts })),
});
const imported = (fileId: string): DriveImportEvent => ({
  type: 'imported',
  fileId,
  file: { ...facts, fileUrl: fileId },
});
const finishedRows = (count: number, size = 1): UploadItem[] =>
  Array.from({ length: count }, () => ({ ...newUploadItem({ size }), status: 'completed', uploadedUrl: 'url' }));

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

/** Opens the picker over these rows, and comes back from it at `returnUrl`. The import then runs until it is aborted. */
async function pick(returnUrl: string | null, rows: UploadItem[] = []) {
  jest.mocked(authReturnTarget).mockReturnValue({ appScheme: 'kestova' });
  jest.mocked(openAuthSession).mockResolvedValue(returnUrl ? { type: 'returned', url: returnUrl } : { type: 'closed' });
  jest
    .spyOn(UploadService, 'authorizeGoogleDrive')
    .mockResolvedValue({ authorizationUrl: 'u', state: 's', codeVerifier: 'v' });
  jest.spyOn(UploadService, 'exchangeGoogleDriveCode').mockResolvedValue('token');
  const importing = jest
    .spyOn(UploadService, 'importGoogleDriveFiles')
    .mockImplementation((_, signal) => new Promise((resolve) => signal.addEventListener('abort', () => resolve())));

  const { result } = renderHook(() => {
    const [files, setFiles] = useState(rows);
    return { files, ...useGoogleDriveImport({ files, setFiles }) };
  });
  const onSomethingToShow = jest.fn();
  await act(() => {
    result.current.openPicker(onSomethingToShow);
    return jest.advanceTimersByTimeAsync(0);
  });
  const send = (...events: DriveImportEvent[]) => act(() => events.forEach(importing.mock.lastCall![2]));
  return { result, importing, onSomethingToShow, send };
}

test.each([
  ['closing the browser', null, [], undefined],
  ['refusing access', `${BACK}&error=access_denied`, [], undefined],
  ['picking nothing', `${BACK}&code=c&picked_file_ids=,`, [], undefined],
  ['a full list', `${BACK}&code=c&picked_file_ids=a`, finishedRows(10), undefined],
  ['a running upload', `${BACK}&code=c&picked_file_ids=a`, [newUploadItem({ uri: 'a' })], undefined],
  ['a foreign state', 'kestova://google-drive?state=x&code=c&picked_file_ids=a', [], DENIED],
  ['another path', 'kestova://google-drive/x?state=s&code=c&picked_file_ids=a', [], DENIED],
  ['no code', `${BACK}&picked_file_ids=a`, [], GENERIC],
  ['an unknown error', `${BACK}&error=server_error`, [], GENERIC],
  ['too many files', `${BACK}&code=c&picked_file_ids=a,b`, finishedRows(9), 'You can add 1 more file.'],
  ['no room left', null, finishedRows(2, 2 ** 29), 'File size exceeds the maximum allowed limit'],
])('%s imports nothing', async (_, returnUrl, rows, message) => {
  const { result, importing, onSomethingToShow } = await pick(returnUrl, rows);
  expect(result.current).toMatchObject({ error: message, isImporting: false, files: rows });
  expect(onSomethingToShow).toHaveBeenCalledTimes(message ? 1 : 0);
  expect(importing).not.toHaveBeenCalled();
});

test('rows follow the events, and an import that takes too long keeps only its finished ones', async () => {
  const { result, importing, send } = await pick(`${BACK}&code=c&picked_file_ids=a,b,c`, finishedRows(1, 24));
  const files = [{ id: 'a' }, { id: 'b' }, { id: 'c' }];
  expect(importing.mock.lastCall?.[0]).toEqual({ accessToken: 'token', files, maxTotalSize: 2 ** 30 - 24 });

  send(selected('a', 'b', 'c'), imported('a'), { type: 'progress', fileId: 'c', progress: 40 });
  send(...['a', 'b'].map((fileId) => ({ type: 'failed' as const, fileId, errorCode: 'DRIVE_EXPORT_TOO_LARGE' })));
  expect(result.current.error).toContain('10 MB export limit');
  expect(result.current.files.slice(1)).toMatchObject([{ uploadedUrl: 'a' }, { driveId: 'c', progress: 40 }]);

  await act(() => jest.advanceTimersByTimeAsync(15 * 60_000));
  expect(result.current).toMatchObject({ error: GENERIC, isImporting: false, files: [{}, { uploadedUrl: 'a' }] });
  expect(importing.mock.lastCall?.[1].aborted).toBe(true);
});

test('a cancelled import says nothing and changes nothing', async () => {
  const { result, send } = await pick(`${BACK}&code=c&picked_file_ids=a`);
  act(() => result.current.cancel());
  send(selected('a'));
  await act(() => jest.advanceTimersByTimeAsync(15 * 60_000));
  expect(result.current).toMatchObject({ error: undefined, isImporting: false, files: [] });
});
