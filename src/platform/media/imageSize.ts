export type Size = { width: number; height: number };
export type Rect = Size & { x: number; y: number };

export function scaledToWidth(original: Size, width: number): Size {
  return { width, height: Math.max(1, Math.round((original.height * width) / original.width)) };
}

/** The whole pixels of `region`, of which at least one lies in a picture of that size and none outside it. */
export function pixelsWithin(region: Rect, size: Size): Rect {
  const x = Math.max(0, Math.min(Math.round(region.x), size.width - 1));
  const y = Math.max(0, Math.min(Math.round(region.y), size.height - 1));
  const width = Math.max(1, Math.min(Math.round(region.width), size.width - x));
  const height = Math.max(1, Math.min(Math.round(region.height), size.height - y));
  return { x, y, width, height };
}

/** The smallest rectangle around all of them. */
export function boundsOf(rects: Rect[]): Rect {
  const x = Math.min(...rects.map((rect) => rect.x));
  const y = Math.min(...rects.map((rect) => rect.y));
  const right = Math.max(...rects.map((rect) => rect.x + rect.width));
  const bottom = Math.max(...rects.map((rect) => rect.y + rect.height));
  return { x, y, width: right - x, height: bottom - y };
}
