export const CARD_MENU_WIDTH = 180;
const CARD_MENU_MARGIN = 8;
const ASSUMED_HEIGHT = 260;
const GAP = 4;

/** In window coordinates; `right` counts from the window's right edge. */
export type CardMenuPosition = { top: number; right: number };

type Size = { width: number; height: number };

export const UNMEASURED_POSITION: CardMenuPosition = { top: 0, right: CARD_MENU_MARGIN };

/** Below the button where there is room, else above it, and always inside the window. */
export function cardMenuPosition(button: Size & { x: number; y: number }, area: Size): CardMenuPosition {
  const below = button.y + button.height + GAP;
  const fitsBelow = below + ASSUMED_HEIGHT + CARD_MENU_MARGIN <= area.height;
  const right = area.width - button.x - button.width + GAP;

  return {
    top: fitsBelow ? below : Math.max(CARD_MENU_MARGIN, button.y - ASSUMED_HEIGHT - GAP),
    right: Math.max(CARD_MENU_MARGIN, Math.min(right, area.width - CARD_MENU_WIDTH - CARD_MENU_MARGIN)),
  };
}
