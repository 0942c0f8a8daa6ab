export type MenuPosition = { top: number; end: number };
export type Rectangle = { x: number; y: number; width: number; height: number };

/** The least distance between a menu and the window's edges. */
export const MENU_MARGIN = 8;

const ESTIMATED_ITEM_HEIGHT = 52;
const GAP = 4;

export function headerMenuPosition(statusBarHeight: number): MenuPosition {
  return { top: 56 + statusBarHeight, end: 14 };
}

/** Below the trigger where it fits, else above it, and flush with its end edge. */
export function positionBesideTrigger(
  trigger: Rectangle,
  area: { width: number; height: number; isRTL: boolean },
  itemCount: number,
): MenuPosition {
  const menuHeight = itemCount * ESTIMATED_ITEM_HEIGHT;
  const below = trigger.y + trigger.height + GAP;
  const fitsBelow = below + menuHeight + MENU_MARGIN <= area.height;
  return {
    top: fitsBelow ? below : Math.max(MENU_MARGIN, trigger.y - menuHeight - GAP),
    end: Math.max(MENU_MARGIN, area.isRTL ? trigger.x : area.width - trigger.x - trigger.width),
  };
}
