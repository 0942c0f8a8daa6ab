import type { GestureResponderEvent } from 'react-native';

/** How long after the release the browser may still send the press's click. */
const CLICK_LAG_MS = 400;

const pageEventOf = (event: GestureResponderEvent) => event.nativeEvent as unknown as UIEvent;

/** Whether a press came from a keyboard or a screen reader, so that no finger went down before it. */
export function isPressWithoutPointer(event: GestureResponderEvent): boolean {
  const { type, detail } = pageEventOf(event);
  return type !== 'click' || detail === 0;
}

function swallow(event: Event) {
  event.preventDefault();
  event.stopPropagation();
}

/** The click that ends a press lands on whatever is under the finger by then, perhaps on another screen. */
export function swallowClickOfThisPress() {
  const watching = new AbortController();
  const options = { capture: true, signal: watching.signal };
  const stop = () => watching.abort();
  let releasedAt = Infinity;

  window.addEventListener('pointerup', (event) => (releasedAt = event.timeStamp), options);
  for (const type of ['pointerdown', 'pointercancel', 'keydown']) window.addEventListener(type, stop, options);
  // After a touch the browser also plays a mouse press there, which another button of this kind would act on.
  window.addEventListener('mousedown', swallow, options);
  window.addEventListener(
    'click',
    (event) => {
      stop();
      if (event.timeStamp - releasedAt <= CLICK_LAG_MS) swallow(event);
    },
    options,
  );
}

/** The props of a pressable that acts once per press: as the finger goes down, or on a click without a finger. */
export function pressInProps(act: () => void) {
  return {
    delayPressIn: 0,
    onPressIn: (event: GestureResponderEvent) => {
      // A key presses in too, but its click follows.
      if (pageEventOf(event).type === 'keydown') return;
      swallowClickOfThisPress();
      act();
    },
    onPress: (_event: GestureResponderEvent) => act(),
  };
}

/** Whether a press is the second of a double click, which people make out of habit where one click would do. */
export function isDoubleClick(event: GestureResponderEvent): boolean {
  return pageEventOf(event).detail > 1;
}
