import { act, renderHook } from '@testing-library/react';
import { settlesOpen, sidePanelWidth } from '@/ui/panels/sidePanelRules';
import { useSidePanelMotion } from '@/ui/panels/useSidePanelMotion';
import { passTime } from '@/ui/testing/renderWithKit';

let mockWindow = { width: 400, height: 800 };
jest.mock('react-native-web/dist/exports/useWindowDimensions', () => () => mockWindow);

test.each([
  [768, 400],
  [767, 750],
])('a window of 1000 by %d gets a panel of %d', (height, panelWidth) => {
  expect(sidePanelWidth({ width: 1000, height })).toBe(panelWidth);
});

test.each([
  [50, 0, true],
  [49, 0, false],
  [10, 501, true],
  [10, 500, false],
  [90, -499, true],
  [90, -500, false],
])('released at %d of 100 with speed %d, it opens: %s', (shift, velocity, opens) => {
  expect(settlesOpen(shift, 100, velocity)).toBe(opens);
});

describe('the motion', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  test('turned back while opening never counts as open', async () => {
    const [onOpened, onSettled, onChange] = [jest.fn(), jest.fn(), jest.fn()];
    const { result } = renderHook(() => useSidePanelMotion({ onOpened }));
    result.current.openState.subscribe(onChange);

    act(() => result.current.open());
    await passTime(100);
    act(() => result.current.close(onSettled));
    expect(onSettled).not.toHaveBeenCalled();
    await passTime(1000);

    expect([onOpened, onSettled, onChange].map(({ mock }) => mock.calls.length)).toEqual([1, 1, 0]);
  });

  test('stays the same object, and still calls the latest `onOpened`', async () => {
    const latest = jest.fn();
    const { result, rerender } = renderHook((onOpened: () => void) => useSidePanelMotion({ onOpened }), {
      initialProps: jest.fn(),
    });
    const first = result.current;
    rerender(latest);
    expect(result.current).toBe(first);

    act(() => first.open());
    await passTime(1000);
    expect(latest).toHaveBeenCalledTimes(1);
  });

  test.each([
    ['while open', 1000, 0],
    ['that turned while it opened', 100, 1000],
  ])('follows the window %s', async (_, before, after) => {
    mockWindow = { width: 400, height: 800 };
    const { result, rerender } = renderHook(() => useSidePanelMotion());
    act(() => result.current.open());
    await passTime(before);

    mockWindow = { width: 800, height: 400 };
    rerender();
    await passTime(after);

    expect(result.current.shift.get()).toBe(600);
  });
});
