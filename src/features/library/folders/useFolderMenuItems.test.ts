import { answer, mountHook, perform, refuse, sent } from '@/features/library/data/testing/renderLibraryHook';
import { useFolderMenuItems } from '@/features/library/folders/useFolderMenuItems';
import { shareOrCopy } from '@/features/library/sharing/shareOrCopy';
import { buildSettings } from '@/platform/system/buildSettings';
import type { ListedFolder } from '@/service/queries/folders';

type SheetActions = { onSubmit: (name: string, color: string) => Promise<unknown>; onDelete: () => Promise<void> };

const mockShowModal = jest.fn<void, [string, SheetActions]>();
jest.mock('@/ui/sheets/useModal', () => ({ useModalActions: () => ({ showModal: mockShowModal }) }));
jest.mock('@/features/library/sharing/shareOrCopy');

const LAW: ListedFolder = {
  _id: 'law',
  id: 'law',
  name: 'Law',
  color: '#FF8E53',
  studySetCount: 1,
  studySetSort: { sortBy: 'custom', sortDirection: 'desc' },
};

let log: jest.SpyInstance;
beforeEach(() => {
  jest.clearAllMocks();
  log = jest.spyOn(console, 'error').mockImplementation();
  jest.replaceProperty(buildSettings, 'frontendUrl', 'https://kestova.test');
});

async function choose(key: string, folder = LAW) {
  const onGone = jest.fn();
  const { result, showToast } = await mountHook(() => useFolderMenuItems(folder, onGone));
  const item = result.current.find((each) => each.key === key);
  await perform(() => item?.disabled || item?.onPress());
  return { onGone, showToast, sheet: mockShowModal.mock.lastCall?.[1] };
}

test('an edit sends the whole folder with its new name and colour', async () => {
  const { sheet } = await choose('edit');
  await perform(() => sheet?.onSubmit('Torts', '#6C5CE7'));
  expect(sent('folders.update')).toEqual([{ ...LAW, name: 'Torts', color: '#6C5CE7' }]);
});

test('an edit of a folder that is gone says so, and ends', async () => {
  const { sheet, onGone, showToast } = await choose('edit');
  const onRefused = jest.fn();
  await perform(() => sheet?.onSubmit('Torts', '#6C5CE7').catch(onRefused));
  await refuse('folders.update', 404);
  expect([onRefused.mock.calls.length, onGone.mock.calls.length]).toEqual([0, 1]);
  expect(showToast).toHaveBeenCalledWith(expect.objectContaining({ type: 'error', title: 'Error' }));
});

test('a refused delete reaches the sheet, and only a confirmed one the drawer', async () => {
  const { sheet, onGone } = await choose('delete');
  const onRefused = jest.fn();
  await perform(() => sheet?.onDelete().catch(onRefused));
  await refuse('folders.remove');
  expect([onRefused.mock.calls.length, onGone.mock.calls.length]).toEqual([1, 0]);

  await perform(() => sheet?.onDelete());
  await answer('folders.remove');
  expect(onGone).toHaveBeenCalledTimes(1);
});

test('a folder that is gone already counts as deleted', async () => {
  const { sheet, onGone } = await choose('delete');
  await perform(() => sheet?.onDelete());
  await refuse('folders.remove', 404);
  expect([onGone.mock.calls.length, log.mock.calls]).toEqual([1, []]);
});

describe('sharing', () => {
  test('hands over one message that ends in the link', async () => {
    const { showToast } = await choose('share');
    await answer('folders.createShareLink', { token: 'abc' });
    const message = 'Check out the "Law" folder on Kestova https://kestova.test/shared/folder/abc';
    expect(shareOrCopy).toHaveBeenCalledWith(message, showToast);
  });

  test('only logs a failure', async () => {
    const { showToast } = await choose('share');
    await refuse('folders.createShareLink');
    expect(log).toHaveBeenCalledWith('ERROR - sharing folder:', expect.any(Error));
    expect(showToast).not.toHaveBeenCalled();
  });

  test('asks for no link for an empty folder, or without an address to link to', async () => {
    await choose('share', { ...LAW, studySetCount: 0 });
    jest.replaceProperty(buildSettings, 'frontendUrl', '');
    const { showToast } = await choose('share');
    expect(sent('folders.createShareLink')).toEqual([]);
    expect(showToast).toHaveBeenCalledWith({ type: 'error', title: 'Error' });
  });
});
