import type { MouseEvent } from 'react';
import { swallowClickOfThisPress } from '@/platform/input/pressIn';

/** The props of a pressable whose menu opens on a long press, a right click or the keyboard's menu key. */
export function menuPressProps(openMenu: () => void): object {
  return {
    onLongPress() {
      // Or lifting the finger would tap the menu's backdrop.
      swallowClickOfThisPress();
      openMenu();
    },
    onContextMenu(event: MouseEvent) {
      event.preventDefault();
      openMenu();
    },
  };
}
