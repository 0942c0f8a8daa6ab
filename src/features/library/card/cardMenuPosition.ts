import { clamp } from '@/core/clamp';

export const CARD_MENU_WIDTH = 180;
const CARD_MENU_MARGIN = 8;
const ASSUMED_HEIGHT = 260;
const GAP = 4;

/**
 * In window coordinates; `right` counts from the window's right edge. The menu hangs from `top` or, where `standsAt`
 * is given, ends at that height, however many items it has.
 */
export type CardMenuPosition = { top: number; right: number; standsAt?: number };

type Size = { width: number; height: number };

export const UNMEASURED_POSITION: CardMenuPosition = { top: 0, right: CARD_MENU_MARGIN };

/** Below the button where there is room, else above it, and always inside the window. */
export function cardMenuPosition(button: Size & { x: number; y: number }, area: Size): CardMenuPosition {
  const below = button.y + button.height + GAP;
  const fitsBelow = below + ASSUMED_HEIGHT + CARD_MENU_MARGIN <= area.height;
  const above = button.y - GAP;
  const fitsAbove = above - ASSUMED_HEIGHT >= CARD_MENU_MARGIN;
  const beside = area.width - button.x - button.width + GAP;
  const right = clamp(beside, CARD_MENU_MARGIN, area.width - CARD_MENU_WIDTH - CARD_MENU_MARGIN);

  if (fitsBelow) return { top: below, right };
  return { top: CARD_MENU_MARGIN, right, standsAt: fitsAbove ? above : undefined };
}
