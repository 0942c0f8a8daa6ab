import { fireEvent, waitFor } from '@testing-library/dom';
import { addBackHandler } from '@/platform/input/backButton';
import type { BackHandlerOptions } from '@/platform/input/backButton.types';

let asked: string[] = [];
const removers: (() => void)[] = [];

function add(name: string, consumes: boolean, options?: BackHandlerOptions) {
  const remove = addBackHandler(() => asked.push(name) > 0 && consumes, options);
  removers.push(remove);
  return remove;
}

afterEach(() => {
  for (const remove of removers.splice(0)) remove();
  asked = [];
});

test('the back button asks the newest handler first and the lowest last, on a single history entry', async () => {
  const entries = history.length;
  add('sheet', false);
  add('screens', true, { lowest: true });
  add('menu', false);

  for (const presses of [1, 2]) {
    history.back();
    await waitFor(() => expect(asked).toHaveLength(presses * 3));
    await waitFor(() => expect(history.state).not.toBeNull());
  }

  expect(asked.slice(3)).toEqual(['menu', 'sheet', 'screens']);
  expect(history.length).toBe(entries + 1);
});

test('Escape closes one layer for each press and never pops a screen', () => {
  add('screens', true, { lowest: true });
  const removeSheet = add('sheet', true);
  const removeMenu = add('menu', true);
  const onKeyUp = jest.fn();
  document.addEventListener('keyup', onKeyUp);

  fireEvent.keyDown(document.body, { key: 'Escape' });
  removeMenu();
  fireEvent.keyDown(document.body, { key: 'Escape', repeat: true });
  fireEvent.keyUp(document.body, { key: 'Escape' });
  fireEvent.keyDown(document.body, { key: 'Escape', isComposing: true });
  removeSheet();
  const wentOn = fireEvent.keyDown(document.body, { key: 'Escape' });

  expect(asked).toEqual(['menu']);
  expect(onKeyUp).not.toHaveBeenCalled();
  expect(wentOn).toBe(true);
});
