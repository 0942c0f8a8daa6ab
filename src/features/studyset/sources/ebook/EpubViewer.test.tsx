import { act, fireEvent, screen } from '@testing-library/react';
import { EpubViewer } from '@/features/studyset/sources/ebook/EpubViewer';
import { EbookView } from '@/platform/media/ebook/EbookView';
import type { BookEvent } from '@/platform/media/ebook/EbookView.types';
import { deleteCacheFolder, downloadFile } from '@/platform/storage/files';
import type { Download } from '@/platform/storage/files.types';
import { control, passTime, renderWithKit } from '@/ui/testing/renderWithKit';

jest.mock('@/platform/storage/files');
jest.mock('@/platform/media/ebook/EbookView', () => ({ EbookView: jest.fn() }));

const BOOK: Download = { status: 200, file: { uri: 'blob:book', name: 'book.epub' } };
const button = (name: string) => control(`study_set.epub_viewer.${name}`);
const isDisabled = (name: string) => button(name).getAttribute('aria-disabled') === 'true';
const viewProps = () => jest.mocked(EbookView).mock.lastCall![0];
const report = (event: BookEvent) => act(() => viewProps().onEvent(event));
const folders = () => jest.mocked(downloadFile).mock.calls.map(([, , folder]) => folder);

async function open(download = Promise.resolve(BOOK)) {
  jest.mocked(downloadFile).mockReturnValue(download);
  const viewer = renderWithKit(<EpubViewer url="https://files.example/a.epub" name="Cells" />);
  await passTime(0);
  return viewer;
}

beforeEach(() => {
  jest.resetAllMocks();
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

test('the text grows in steps to a limit, and a book without contents offers none', async () => {
  await open();
  expect(isDisabled('increase_font_button')).toBe(true);
  report({ type: 'ready', chapters: [] });
  for (let press = 0; press < 6; press++) fireEvent.click(button('increase_font_button'));
  expect(viewProps().fontSize).toBe(200);
  expect(['increase_font_button', 'decrease_font_button', 'chapters_button'].map(isDisabled)).toEqual([
    true,
    false,
    true,
  ]);
});

test('a book that does not open in time is fetched anew, and the old copy goes', async () => {
  await open();
  await passTime(44_999);
  screen.getByText('Loading book...');
  await passTime(1);
  screen.getByText('Unable to open this EPUB.');

  fireEvent.click(button('retry_button'));
  await passTime(0);
  screen.getByText('Loading book...');
  expect(new Set(folders()).size).toBe(2);
  expect(jest.mocked(deleteCacheFolder).mock.calls).toEqual([[folders()[0]]]);
});

test('a copy that arrives after the screen was left is deleted', async () => {
  let arrive = (_download: Download) => {};
  const { unmount } = await open(new Promise((resolve) => (arrive = resolve)));
  unmount();
  await passTime(0);
  expect(deleteCacheFolder).not.toHaveBeenCalled();
  arrive(BOOK);
  await passTime(0);
  expect(deleteCacheFolder).toHaveBeenCalledWith(folders()[0]);
});
