import { act, fireEvent, screen } from '@testing-library/react';
import { createRef } from 'react';
import { CreateButton, type CreateButtonHandle } from '@/features/creation/menu/CreateButton';
import { control, passTime, renderWithKit } from '@/ui/testing/renderWithKit';

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

async function openMenu() {
  const props = { onPress: jest.fn(), onMenuToggle: jest.fn(), ref: createRef<CreateButtonHandle>() };
  renderWithKit(<CreateButton {...props} disabledOptions={['photos']} />);
  fireEvent.click(control('library.create_menu.open_button'));
  await passTime(0);
  return props;
}

const choose = (name: string) => fireEvent.click(screen.getByRole('menuitem', { name }));

test('a choice is handed over at once and only once, and the menu is reported closed when it has gone', async () => {
  const { onPress, onMenuToggle } = await openMenu();
  for (const name of ['Photos', 'Camera', 'Camera']) choose(name);
  expect(onPress.mock.calls).toEqual([['camera']]);

  await passTime(149);
  expect(onMenuToggle.mock.calls).toEqual([[true]]);
  await passTime(1);
  expect(onMenuToggle.mock.calls).toEqual([[true], [false]]);
  expect(screen.queryByRole('menu')).toBeNull();
});

test('a menu that is forced shut while it closes can be opened again at once', async () => {
  const { ref } = await openMenu();
  choose('Text');
  act(() => ref.current?.forceClose());
  expect(screen.queryByRole('menu')).toBeNull();

  act(() => ref.current?.toggleMenu());
  await passTime(500);
  expect(screen.queryByRole('menu')).not.toBeNull();
});
