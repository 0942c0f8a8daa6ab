import type * as Printing from '@/platform/otherApps/printing.native';

const mockFiles = new Set<string>();
const mockSharing = { isAvailableAsync: jest.fn(), shareAsync: jest.fn() };

jest.mock('expo-sharing', () => mockSharing);
jest.mock('expo-print', () => ({ printToFileAsync: () => Promise.resolve({ uri: 'cache/printed' }) }));
jest.mock('expo-file-system/legacy', () => ({
  cacheDirectory: 'cache/',
  documentDirectory: 'documents/',
  makeDirectoryAsync: () => Promise.resolve(),
  getInfoAsync: (uri: string) => Promise.resolve({ exists: mockFiles.has(uri) }),
  moveAsync: ({ to }: { to: string }) => Promise.resolve(mockFiles.add(to)),
  deleteAsync: (folder: string) =>
    Promise.resolve(mockFiles.forEach((uri) => uri.startsWith(folder) && mockFiles.delete(uri))),
}));

function startApp() {
  jest.resetModules();
  const { printToPdf } = jest.requireActual<typeof Printing>('@/platform/otherApps/printing.native');
  return () => printToPdf({ html: '', fileName: 'Study Set.pdf', dialogTitle: 'Share it' });
}

beforeEach(() => {
  mockFiles.clear();
  mockSharing.isAvailableAsync.mockResolvedValue(true);
  mockSharing.shareAsync.mockReset().mockResolvedValue(undefined);
});

test('a shared file outlives its sheet and the next export of the same name, but not the run', async () => {
  const print = startApp();
  await print();
  await print();
  const shared = mockSharing.shareAsync.mock.calls.map(([uri]: [string]) => uri);
  expect([...mockFiles]).toEqual(shared);
  expect(shared).toEqual(Array(2).fill(expect.stringMatching(/^cache\/.+\/Study%20Set\.pdf$/)));

  await startApp()();
  expect(mockFiles.size).toBe(1);
});

test('a file whose sheet failed is deleted at once', async () => {
  mockSharing.shareAsync.mockRejectedValue(new Error('No activity'));
  await expect(startApp()()).rejects.toThrow('No activity');
  expect(mockFiles.size).toBe(0);
});

test('without a share sheet, each file is saved under a free name', async () => {
  mockSharing.isAvailableAsync.mockResolvedValue(false);
  const print = startApp();
  expect(await print()).toEqual({ kind: 'saved', location: 'documents/Study Set.pdf' });
  expect(await print()).toEqual({ kind: 'saved', location: 'documents/Study Set (2).pdf' });
  expect(mockFiles.size).toBe(2);
});
