import { clamp } from '@/core/clamp';

export type ScrollMetrics = { offset: number; contentHeight: number; viewportHeight: number };

const MIN_THUMB_HEIGHT = 20;

export function thumbGeometry({ offset, contentHeight, viewportHeight }: ScrollMetrics) {
  'worklet';
  const range = contentHeight - viewportHeight;
  const progress = range > 0 ? clamp(offset / range, 0, 1) : 0;
  const share = contentHeight > 0 ? viewportHeight ** 2 / contentHeight : 0;
  const height = Math.min(viewportHeight, Math.max(MIN_THUMB_HEIGHT, share));
  return { height, top: progress * (viewportHeight - height) };
}
