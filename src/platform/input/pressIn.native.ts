import type { GestureResponderEvent } from 'react-native';

/** Whether a press came from a keyboard or a screen reader, so that no finger went down before it. */
export function isPressWithoutPointer(event: GestureResponderEvent): boolean {
  return !('touches' in event.nativeEvent);
}

/** The props of a pressable that acts once per press: as the finger goes down, or on a click without a finger. */
export function pressInProps(act: () => void) {
  return {
    onPressIn: (_event: GestureResponderEvent) => act(),
    onPress: (event: GestureResponderEvent) => {
      if (isPressWithoutPointer(event)) act();
    },
  };
}

/** A phone sends no click after a press that a gesture took over. */
export function swallowClickOfThisPress() {}

export function isDoubleClick(_event: GestureResponderEvent): boolean {
  return false;
}
