import { clamp } from '@/core/clamp';
import type { StoredValue } from '@/platform/storage/storage';
import type { HeaderRoom } from '@/ui/header/headerRoom';
import { isRTL } from '@/ui/layout/direction';

export const CARD_HEIGHT = 60;
const CARD_WIDTH = 264;
/** The narrowest card that still tells what plays. */
const LEAST_WIDTH = 190;
const MARGIN = 12;
const ROOM_MARGIN = 4;
/** Clears whatever screens pin to their bottom: buttons, inputs, and the camera's subjects. */
const LOWEST_REST = 240;
/** A flashcard stands in the middle of the window, with its ratings that far below it. */
const RATINGS_BELOW_MIDDLE = 114;
const OFFSCREEN_GAP = 40;
/** A release counts as if the card had flown on for this many seconds. */
const FLING_PROJECTION = 0.12;

/** `bottom` is the distance between the card and the window's bottom edge. */
export type DockPosition = StoredValue<'floating_playback_indicator_position'>;
export type Bounds = ReturnType<typeof boundsOf>;
type Point = { x: number; y: number };
type Insets = { top: number; right: number; bottom: number; left: number };

/** Where the card's top left corner may be, in the window's coordinates. */
export function boundsOf(width: number, height: number, insets: Insets) {
  const [left, right] = [insets.left + MARGIN, width - insets.right - MARGIN];
  const cardWidth = Math.min(CARD_WIDTH, right - left);
  const lowest = height - insets.bottom - MARGIN - CARD_HEIGHT;
  return { width, height, cardWidth, left, right: right - cardWidth, top: insets.top + MARGIN, lowest };
}

/**
 * The place of a card that nobody has moved, over the header's title: everywhere else a small window has an answer, a
 * field or a tab beneath it. Nothing where the title's room is too narrow.
 */
export function placeInHeader(room: HeaderRoom | undefined, insets: Insets) {
  const width = Math.min(CARD_WIDTH, (room?.width ?? 0) - 2 * ROOM_MARGIN);
  if (!room || width < LEAST_WIDTH) return undefined;
  const x = room.x + room.width - ROOM_MARGIN - width;
  return { x, y: Math.max(insets.top, room.middle - CARD_HEIGHT / 2), width };
}

/** The place of such a card where no header has room. */
export const restingPlace = (windowHeight: number): DockPosition => ({
  side: isRTL ? 'right' : 'left',
  bottom: Math.max(LOWEST_REST, windowHeight / 2 - RATINGS_BELOW_MIDDLE),
});

export function within({ x, y }: Point, { left, right, top, lowest }: Bounds): Point {
  'worklet';
  return { x: clamp(x, left, right), y: clamp(y, top, lowest) };
}

export function dockedPoint({ side, bottom }: DockPosition, bounds: Bounds): Point {
  'worklet';
  return within({ x: bounds[side], y: bounds.height - bottom - CARD_HEIGHT }, bounds);
}

function sideOf(x: number, { width, cardWidth }: Bounds) {
  'worklet';
  return x + cardWidth / 2 < width / 2 ? 'left' : 'right';
}

export function dockAfterRelease(at: Point, velocity: Point, bounds: Bounds): DockPosition {
  'worklet';
  const projected = { x: at.x + velocity.x * FLING_PROJECTION, y: at.y + velocity.y * FLING_PROJECTION };
  return { side: sideOf(projected.x, bounds), bottom: bounds.height - within(projected, bounds).y - CARD_HEIGHT };
}

/** How far the card moves to leave by its nearer edge. */
export function offscreenShift(x: number, bounds: Bounds) {
  'worklet';
  return sideOf(x, bounds) === 'left' ? -(x + bounds.cardWidth + OFFSCREEN_GAP) : bounds.width - x + OFFSCREEN_GAP;
}
