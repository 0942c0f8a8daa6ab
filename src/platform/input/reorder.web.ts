import type { KeyboardEvent } from 'react';
import { ARROW_MOVES } from '@/platform/input/arrowKeys.web';
import type { ReorderProps } from '@/platform/input/reorder.types';

const SHORTCUTS = Object.keys(ARROW_MOVES).map((key) => `Shift+${key}`);

/** The arrow keys move the control while Shift is held. */
export const reorderProps: ReorderProps = ({ position, count, columns, onMove }) => ({
  'aria-keyshortcuts': SHORTCUTS.join(' '),
  onKeyDown(event: KeyboardEvent<HTMLElement>) {
    const move = event.shiftKey && ARROW_MOVES[event.key];
    if (!move) return;
    event.preventDefault();
    const place = position + move.x + move.y * columns;
    if (place < 0 || place >= count) return;
    const control = event.currentTarget;
    onMove(place);
    // An element that changes its place on the page loses the focus.
    requestAnimationFrame(() => control.focus({ preventScroll: true }));
  },
});
