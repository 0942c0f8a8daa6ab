import { renderHook } from '@testing-library/react';
import { positionBesideTrigger } from '@/ui/menus/menuPlacement';
import { useModalHandoff } from '@/ui/menus/useModalHandoff';

test.each([
  ['below when it just fits', { x: 300, y: 588 }, 3, false, { top: 636, end: 56 }],
  ['above when it does not', { x: 300, y: 589 }, 3, false, { top: 429, end: 56 }],
  ['within the margins', { x: 356, y: 400 }, 9, false, { top: 8, end: 8 }],
  ['from the left in a right-to-left layout', { x: 30, y: 0 }, 1, true, { top: 48, end: 30 }],
])('a menu opens %s', (_name, corner, itemCount, isRTL, position) => {
  const trigger = { ...corner, width: 44, height: 44 };
  expect(positionBesideTrigger(trigger, { width: 400, height: 800, isRTL }, itemCount)).toEqual(position);
});

describe('a handed-off action', () => {
  function handOff() {
    const action = jest.fn();
    const hook = renderHook((visible: boolean) => useModalHandoff(visible, () => {}), { initialProps: true });
    hook.result.current.dismissThenRun(action);
    return { action, ...hook };
  }

  test('runs once, when the modal is hidden', () => {
    const { action, result, rerender } = handOff();
    expect(action).not.toHaveBeenCalled();
    rerender(false);
    expect(action).toHaveBeenCalledTimes(1);
    result.current.handleDismiss();
    expect(action).toHaveBeenCalledTimes(1);
  });

  test('is dropped with its owner', () => {
    const { action, result, unmount } = handOff();
    unmount();
    result.current.handleDismiss();
    expect(action).not.toHaveBeenCalled();
  });
});
