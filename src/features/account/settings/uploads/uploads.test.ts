import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import { createElement } from 'react';
import { answerAlert, silenceErrors } from '@/features/account/settings/testing/settingsSteps';
import { downloadUpload } from '@/features/account/settings/uploads/uploadActions';
import { formatDate, getFileName } from '@/features/account/settings/uploads/uploadFacts';
import { usePendingUploads } from '@/features/account/settings/uploads/usePendingUploads';
import type { LocalFile } from '@/platform/storage/files.types';
import { queryClient } from '@/service/queryClient';

const mockUploads = { listPending: jest.fn(), deletePending: jest.fn() };
const mockShared: LocalFile[] = [];
/** The phone's cache folder: the address that each file was downloaded from. */
const mockDisk = new Map<string, string>();

jest.mock('@/service/api', () => ({
  get api() {
    return { uploads: mockUploads };
  },
}));
jest.mock('@/platform/otherApps/sharing', () => ({ shareFile: (file: LocalFile) => mockShared.push(file) }));
jest.mock('@/platform/storage/files', () => jest.requireActual<object>('@/platform/storage/files.native'));
jest.mock('expo-file-system/legacy', () => ({
  cacheDirectory: 'cache/',
  makeDirectoryAsync: () => {},
  downloadAsync(url: string, uri: string) {
    mockDisk.set(uri, url);
    return { status: url.includes('expired') ? 403 : 200 };
  },
}));

const upload = (_id: string, name = 'notes.pdf') => ({ _id, fileUrl: `https://files.test/${_id}/${name}` });
const answer = (status: string, ...uploads: object[]) => ({ status, data: { uploads } });

beforeEach(() => {
  jest.resetAllMocks();
  mockShared.length = 0;
  mockDisk.clear();
});

test.each([
  ['https://files.test/a/Week%201.pdf?signature=a/b', 'Week 1.pdf'],
  ['https://files.test/a/', ''],
  ['https://files.test/100%.pdf', 'Unknown file'],
  ['no address', 'Unknown file'],
])('the file at %j is called %j', (fileUrl, name) => {
  expect(getFileName(fileUrl)).toBe(name);
});

test('a time may be text or a timestamp, and an unreadable one shows nothing', () => {
  const noon = new Date(2026, 2, 5, 12, 7);
  expect(formatDate(noon.toISOString())).toMatch(/2026.*12.07/);
  expect(formatDate(noon.getTime())).toBe(formatDate(noon.toISOString()));
  expect([formatDate('soon'), formatDate(undefined)]).toEqual([undefined, undefined]);
});

test('two uploads of one name, downloaded at once, each share their own bytes', async () => {
  const uploads = [upload('a'), { ...upload('b'), downloadUrl: 'https://files.test/signed' }];
  await Promise.all(uploads.map(downloadUpload));

  expect(mockShared.map(({ name, uri }) => [name, mockDisk.get(uri)])).toEqual([
    ['notes.pdf', 'https://files.test/a/notes.pdf'],
    ['notes.pdf', 'https://files.test/signed'],
  ]);
});

test.each([
  [upload('a', ''), 'cache/upload-a/Unknown%20file'],
  [upload('a', '..%2F..%2Fapp.db'), 'cache/upload-a/app.db'],
  [{ ...upload('a'), _id: '../..' }, 'cache/file/notes.pdf'],
])('the copy of %j stays inside a folder of the cache', async (listed, uri) => {
  await downloadUpload(listed);
  expect([...mockDisk.keys()]).toEqual([uri]);
});

test('a refused download shares nothing, and says so', async () => {
  await downloadUpload(upload('expired'));
  expect(await answerAlert()).toBe('Error: Failed to download the file.');
  expect(mockShared).toEqual([]);
});

test('the rows outlast a failed refresh, an answer without success, and a failed deletion', async () => {
  silenceErrors();
  mockUploads.listPending
    .mockResolvedValueOnce(answer('success', upload('a')))
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValueOnce(answer('error'));
  mockUploads.deletePending.mockRejectedValueOnce(new Error('offline'));
  const { result } = renderHook(usePendingUploads, {
    wrapper: ({ children }) => createElement(QueryClientProvider, { client: queryClient }, children),
  });
  await waitFor(() => expect(result.current.status).toBe('loaded'));

  for (const status of ['failed', 'loaded']) {
    act(() => result.current.reload());
    await waitFor(() => expect(result.current).toMatchObject({ status, uploads: [upload('a')] }));
  }

  await act(() => result.current.remove(upload('a')));
  expect(await answerAlert()).toBe('Error: Failed to delete the upload.');
  expect(result.current.uploads).toEqual([upload('a')]);
});
