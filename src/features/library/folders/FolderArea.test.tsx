import { answer, cache, failRead, perform } from '@/features/library/data/testing/renderLibraryHook';
import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, screen } from '@testing-library/react';
import { FolderArea } from '@/features/library/folders/FolderArea';
import { FOLDERS_KEY } from '@/service/queries/folders';
import { control, renderWithKit } from '@/ui/testing/renderWithKit';

jest.mock('@/ui/sheets/useModal', () => ({ useModalActions: () => ({}) }));

const folders = ['Économie', 'Law', 'economics'].map((name) => ({ _id: name, name, color: '#6C5CE7' as const }));

test('a failed load can be tried again, and a later failure leaves the matching rows alone', async () => {
  renderWithKit(
    <QueryClientProvider client={cache}>
      <FolderArea query="ECONO" selectedFolderId={null} onSelect={jest.fn()} onDeleted={jest.fn()} />
    </QueryClientProvider>,
  );
  screen.getByLabelText('Loading folders...');
  await failRead('folders.list');
  screen.getByText('Failed to load folders');

  await perform(() => fireEvent.click(control('folders.folder_sidebar.retry_button')));
  await answer('folders.list', { folders, totalStudySetCount: 0 });
  await perform(() => cache.invalidateQueries({ queryKey: FOLDERS_KEY }));
  await failRead('folders.list');
  const rows = screen.getAllByRole('button', { current: false, name: /0$/ });
  expect(rows.map((row) => row.textContent)).toEqual(['Économie0', 'economics0']);
  expect(screen.queryByText('Failed to load folders')).toBeNull();
});
