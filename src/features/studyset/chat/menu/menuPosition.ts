import type { ChatRow } from '@/features/studyset/chat/conversation/rows';

/** The pressed message, and its frame in the window. */
export type MenuTarget = { row: ChatRow; layout: { pageX: number; pageY: number; width: number; height: number } };

export const MENU_WIDTH = 220;
const GAP = 8;
const SIDE_MARGIN = 12;
const ROOM_BELOW = 180;

/** Under the message's end, as far as the window allows. */
export function menuPosition(
  { pageX, pageY, width, height }: MenuTarget['layout'],
  room: { width: number; height: number },
) {
  return {
    top: Math.min(pageY + height + GAP, room.height - ROOM_BELOW),
    left: Math.max(SIDE_MARGIN, Math.min(pageX + width, room.width - SIDE_MARGIN) - MENU_WIDTH),
  };
}
