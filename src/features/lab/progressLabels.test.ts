import type * as ProgressLabels from '@/features/lab/progressLabels';

const mockStore = { getItem: jest.fn(), setItem: jest.fn<Promise<void>, [string, string]>() };
jest.mock('@react-native-async-storage/async-storage', () => mockStore);

const settled = () => new Promise((resolve) => setTimeout(resolve));
const writes = () => mockStore.setItem.mock.calls.map(([, text]) => text);

/** A new run of the app, on a device that holds this. */
function startWith(stored: string | null | Error) {
  jest.resetModules();
  mockStore.getItem.mockImplementation(() =>
    stored instanceof Error ? Promise.reject(stored) : Promise.resolve(stored),
  );
  mockStore.setItem.mockReset().mockResolvedValue();
  return jest.requireActual<typeof ProgressLabels>('@/features/lab/progressLabels').setLabProgressLabel;
}

test.each([
  ['["Half"]', {}],
  ['null', {}],
  ['{cut', {}],
  [new Error('No storage'), {}],
  ['{"cell-explorer":"Half","chess":"Won","solar-system":3}', { 'cell-explorer': 'Half' }],
])('a first label joins what is sound in %s', async (stored, kept) => {
  await startWith(stored)('chemistry-explorer', 'Done');
  await settled();
  expect(writes()).toEqual([JSON.stringify({ ...kept, 'chemistry-explorer': 'Done' })]);
});

test('only changes are written, one after the other, and a failed write loses nothing', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const setLabel = startWith(null);
  let failWrite = () => {};
  mockStore.setItem.mockReturnValueOnce(new Promise((_, reject) => (failWrite = () => reject(new Error('Full')))));

  await setLabel('solar-system', null);
  await setLabel('cell-explorer', 'Half');
  await setLabel('cell-explorer', 'Half');
  await setLabel('solar-system', 'Mars');
  await setLabel('cell-explorer', null);
  await settled();
  expect(writes()).toEqual(['{"cell-explorer":"Half"}']);

  failWrite();
  await settled();
  expect(writes().slice(1)).toEqual(['{"cell-explorer":"Half","solar-system":"Mars"}', '{"solar-system":"Mars"}']);
});
