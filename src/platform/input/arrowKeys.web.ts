import type { KeyboardEvent } from 'react';
import type { ArrowKeyProps } from '@/platform/input/arrowKeys.types';

export const ARROW_MOVES: Record<string, { x: number; y: number }> = {
  ArrowLeft: { x: -1, y: 0 },
  ArrowRight: { x: 1, y: 0 },
  ArrowUp: { x: 0, y: -1 },
  ArrowDown: { x: 0, y: 1 },
};

export const arrowKeyProps: ArrowKeyProps = (onMove) => ({
  tabIndex: 0,
  onKeyDown(event: KeyboardEvent) {
    const move = ARROW_MOVES[event.key];
    if (!move) return;
    event.preventDefault();
    onMove(move);
  },
});
