import { act, renderHook } from '@testing-library/react';

const viewport = Object.assign(new EventTarget(), { height: window.innerHeight, scale: 1 });
Object.assign(window, { visualViewport: viewport });
// The module starts to watch the viewport when it loads.
const { dismissKeyboard, useKeyboard } =
  jest.requireActual<typeof import('@/platform/input/keyboard')>('@/platform/input/keyboard');

function setUp({ isTouch }: { isTouch: boolean }) {
  jest.useFakeTimers();
  jest.spyOn(window, 'matchMedia').mockReturnValue({ matches: isTouch } as MediaQueryList);
  document.body.innerHTML = '<input id="name" /><textarea id="notes"></textarea><input id="agree" type="checkbox" />';
  return renderHook(useKeyboard).result;
}

const focus = (id: string) => act(() => document.getElementById(id)?.focus());
const settle = () => act(() => void jest.advanceTimersByTime(500));
const resize = (height: number, scale: number) =>
  act(() => void Object.assign(viewport, { height, scale }).dispatchEvent(new Event('resize')));

afterEach(() => {
  dismissKeyboard();
  resize(window.innerHeight, 1);
  settle();
});

test('on a touch device the keyboard is shown while a text field has the focus', () => {
  const keyboard = setUp({ isTouch: true });

  focus('name');
  focus('notes');
  settle();
  expect(keyboard.current).toEqual({ isShown: true, height: 0 });

  resize(window.innerHeight - 300, 1);
  expect(keyboard.current).toEqual({ isShown: true, height: 300 });

  focus('agree');
  settle();
  expect(keyboard.current).toEqual({ isShown: false, height: 0 });
});

test('with a mouse, neither a focused field nor zooming in is a keyboard', () => {
  const keyboard = setUp({ isTouch: false });

  focus('name');
  resize(window.innerHeight / 2, 2);
  expect(keyboard.current.isShown).toBe(false);
});
