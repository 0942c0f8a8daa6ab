import { fireEvent, screen } from '@testing-library/dom';
import { Alert } from 'react-native';
import { showAlert, withdrawQuestions } from '@/platform/view/alert';
import * as phone from '@/platform/view/alert.native';
import type { AlertButton, AlertOptions } from '@/platform/view/alert.types';

const choose = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
const shownTitle = () => screen.queryByRole('alertdialog')?.getAttribute('aria-label') ?? null;

test('alerts show one at a time, in order, also when a button raises the next', () => {
  showAlert('First', undefined, [{ text: 'Go on', onPress: () => showAlert('Third') }]);
  showAlert('Second');

  expect(shownTitle()).toBe('First');
  choose('Go on');
  expect(shownTitle()).toBe('Second');
  choose('OK');
  expect(shownTitle()).toBe('Third');
  choose('OK');
  expect(shownTitle()).toBeNull();
});

test('a blocking alert that is raised again does not pile up', () => {
  for (let visit = 0; visit < 3; visit++) showAlert('Update', 'Now', [{ text: 'Update' }], { cancelable: false });
  choose('Update');
  expect(shownTitle()).toBeNull();
});

test('questions can be withdrawn unanswered, shown or waiting, and notices stay', () => {
  const onPress = jest.fn();
  const ask = () =>
    showAlert('Delete?', undefined, [
      { text: 'Cancel', style: 'cancel', onPress },
      { text: 'Delete', onPress },
    ]);
  ask();
  showAlert('Deleted');
  ask();
  withdrawQuestions();
  withdrawQuestions();

  expect(shownTitle()).toBe('Deleted');
  choose('OK');
  expect([shownTitle(), onPress.mock.calls]).toEqual([null, []]);
});

test("on a phone a withdrawn question's choices do nothing", () => {
  const system = jest.spyOn(Alert, 'alert').mockImplementation();
  const onPress = jest.fn();
  const ask = () => phone.showAlert('Delete?', undefined, [{ text: 'Cancel' }, { text: 'Delete', onPress }]);
  ask();
  phone.withdrawQuestions();
  ask();

  for (const [, , buttons] of system.mock.calls) buttons?.[1]?.onPress?.();
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('texts are never read as markup', () => {
  showAlert('Delete', '<img src="x">');
  expect(screen.getByText('<img src="x">').children).toHaveLength(0);
  choose('OK');
});

test.each<[string, NonNullable<AlertButton['style']>[], AlertOptions, string[]]>([
  ['presses the cancel button', ['destructive', 'cancel'], {}, ['cancel']],
  ['acknowledges a notice', ['default'], {}, ['default']],
  ['dismisses a cancelable alert', ['default', 'cancel'], { cancelable: true }, ['dismissed']],
  ['leaves a blocking alert', ['default', 'cancel'], { cancelable: false }, []],
  ['leaves a choice without a way out', ['default', 'destructive'], {}, []],
  ['never presses a destructive button', ['destructive'], {}, []],
])('Escape %s', (_, styles, options, expected) => {
  const calls: string[] = [];
  const buttons = styles.map((style) => ({ text: style, style, onPress: () => calls.push(style) }));
  showAlert('Question', undefined, buttons, { ...options, onDismiss: () => calls.push('dismissed') });

  fireEvent.keyDown(document.body, { key: 'Escape' });

  expect(calls).toEqual(expected);
  expect(shownTitle()).toBe(expected.length > 0 ? null : 'Question');
  if (shownTitle()) choose(styles[0] ?? '');
});
