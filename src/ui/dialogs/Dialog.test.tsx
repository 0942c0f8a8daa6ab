import { fireEvent, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { trackDialogDismissed } from '@/core/analytics/events';
import { Dialog, type DialogProps } from '@/ui/dialogs/Dialog';
import { RecordingActiveContext } from '@/ui/dialogs/recordingActivity';
import { control, passTime, renderWithKit } from '@/ui/testing/renderWithKit';

jest.mock('@/core/analytics/events');

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

function dialog({ isRecording = false, ...props }: Partial<DialogProps> & { isRecording?: boolean }) {
  return (
    <RecordingActiveContext value={isRecording}>
      <Dialog isVisible analyticsId="test" onClose={() => {}} renderContent={() => <Text>Body</Text>} {...props} />
    </RecordingActiveContext>
  );
}

test.each([
  [false, ['onMinimize'], 'close_button', 'close_button', 'onClose'],
  [false, ['onForceClose'], 'backdrop_button', 'outside', 'onClose'],
  [true, [], 'minimize_button', 'close_button', 'onClose'],
  [true, ['onMinimize'], 'minimize_button', 'minimize', 'onMinimize'],
  [true, ['onMinimize'], 'backdrop_button', 'outside', 'onMinimize'],
  [true, ['onMinimize', 'onForceClose'], 'minimize_button', 'close_button', 'onForceClose'],
])('recording %s, given %j: %s is tracked as %s and calls %s', (isRecording, given, button, method, expected) => {
  const calls: string[] = [];
  const callbacks = Object.fromEntries(['onClose', ...given].map((name) => [name, () => calls.push(name)]));
  renderWithKit(dialog({ isRecording, ...callbacks }));

  fireEvent.click(control(`test.${button}`));

  expect(calls).toEqual([expected]);
  expect(jest.mocked(trackDialogDismissed).mock.calls).toEqual([['test', method]]);
});

test('keeps its last content while it closes, then goes', async () => {
  const { rerender } = renderWithKit(dialog({}));
  await passTime(1000);

  rerender(dialog({ isVisible: false, renderContent: () => <Text>Cleared</Text> }));
  await passTime(100);
  expect(screen.queryByText('Body')).not.toBeNull();

  await passTime(200);
  expect(screen.queryByRole('dialog')).toBeNull();
});

test.each([false, true])('shown again while closing, it never unmounts (opensKeyboard: %s)', async (opensKeyboard) => {
  const { rerender } = renderWithKit(dialog({ opensKeyboard }));
  await passTime(1000);
  const body = screen.getByText('Body');

  rerender(dialog({ opensKeyboard, isVisible: false }));
  await passTime(80);
  rerender(dialog({ opensKeyboard }));
  await passTime(1000);

  expect(screen.getByText('Body')).toBe(body);
});

test('its toast goes on through renders with the same record, and starts afresh with an equal one', async () => {
  const toast = { type: 'error', title: 'Failed' } as const;
  const onToastDismissed = jest.fn();
  const { rerender } = renderWithKit(dialog({ toast, onToastDismissed }));
  const banner = screen.getByRole('alert');

  await passTime(3000);
  rerender(dialog({ toast, onToastDismissed }));
  expect(screen.getByRole('alert')).toBe(banner);

  rerender(dialog({ toast: { ...toast }, onToastDismissed }));
  await passTime(3000);
  expect(onToastDismissed).not.toHaveBeenCalled();
  await passTime(1400);
  expect(onToastDismissed).toHaveBeenCalledTimes(1);
});
