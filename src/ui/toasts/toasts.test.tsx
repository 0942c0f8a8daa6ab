import { act, fireEvent, renderHook, screen } from '@testing-library/react';
import { useEffect } from 'react';
import { trackApiErrorShown } from '@/core/analytics/events';
import { hapticEngine } from '@/platform/system/haptics';
import { announce } from '@/platform/view/announce';
import { passTime, renderWithKit } from '@/ui/testing/renderWithKit';
import { isDismissingSwipe, rubberBand } from '@/ui/toasts/bannerRules';
import type { ToastOptions } from '@/ui/toasts/toastOptions';
import { useToast, type Toasts } from '@/ui/toasts/useToast';

jest.mock('@/platform/view/announce');
jest.mock('@/platform/system/haptics');
jest.mock('@/core/analytics/events');

const saved: ToastOptions = { type: 'success', title: 'Saved', message: '' };
const EXIT_MS = 350;

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

function start() {
  const seen: Toasts[] = [];
  function Screen() {
    const toasts = useToast();
    useEffect(() => void seen.push(toasts), [toasts]);
    return null;
  }
  renderWithKit(<Screen />);
  return { seen, show: (options: ToastOptions) => act(() => void seen[0]?.showToast(options)) };
}

test('each toast is felt, announced and reported, and replaces the last', () => {
  const { show, seen } = start();
  const apiError = new Error('offline');

  show(saved);
  show({ type: 'error', title: 'Error', message: 'Try again', apiError });

  expect(screen.getByRole('alert').getAttribute('aria-label')).toBe('Error. Try again');
  expect(jest.mocked(announce).mock.calls).toEqual([['Saved'], ['Error. Try again']]);
  expect(jest.mocked(hapticEngine.notification).mock.calls).toEqual([['success'], ['error']]);
  expect(jest.mocked(trackApiErrorShown).mock.calls).toEqual([[apiError]]);
  expect(seen).toHaveLength(1);
});

test.each([
  [4000, {}],
  [8000, { action: { label: 'Undo', onPress() {} } }],
  [0, { duration: 0 }],
])('leaves after %i ms', async (stay, options) => {
  start().show({ ...saved, ...options });
  await passTime(stay + 100);
  expect(screen.queryByRole('alert')).not.toBeNull();
  await passTime(EXIT_MS);
  expect(screen.queryByRole('alert')).toBeNull();
});

test('a toast that replaces a leaving one stays', async () => {
  const { show } = start();
  show(saved);
  await passTime(4100);
  show(saved);
  await passTime(3000);
  expect(screen.queryByRole('alert')).not.toBeNull();
});

test('waits while its action has the focus, and runs the action only once', async () => {
  const onPress = jest.fn();
  start().show({ ...saved, duration: 1000, action: { label: 'Undo', onPress } });
  const action = screen.getByRole('button');

  act(() => action.focus());
  await passTime(3000);
  fireEvent.click(action);
  await passTime(100);
  fireEvent.click(action);
  await passTime(EXIT_MS);

  expect(onPress).toHaveBeenCalledTimes(1);
  expect(screen.queryByRole('alert')).toBeNull();
});

test('a pull down is resisted; a push up dismisses by distance or speed', () => {
  expect([10, 36, 72].map((distance) => rubberBand(distance).toFixed(2))).toEqual(['8.73', '22.76', '31.13']);
  expect(isDismissingSwipe(-24, -350)).toBe(false);
  expect(isDismissingSwipe(-25, 0)).toBe(true);
  expect(isDismissingSwipe(-5, -351)).toBe(true);
});

test('useToast needs its provider', () => {
  expect(() => renderHook(useToast)).toThrow('useToast must be used within a ToastProvider');
});
