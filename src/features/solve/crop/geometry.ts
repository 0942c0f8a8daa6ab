// A pane rect is in points of the camera pane; an image rect is in pixels of one image.
import { clamp } from '@/core/clamp';
import type { Rotation } from '@/platform/media/images.types';
import type { Rect, Size } from '@/platform/media/imageSize';

/**
 * In pane points, so the pixels it covers depend on the scale. Insetting, dragging and turning all
 * hold a box to it.
 */
export const MIN_BOX_SIZE = 50;
const INSET = 12;

export type FitMode = 'cover' | 'contain';
/**
 * The rect is where the whole image lies in the pane, and `scale` is points per pixel.
 */
export type Fit = Rect & { scale: number };
export type Edges = { left: number; top: number; right: number; bottom: number };

export const edgesOf = ({ x, y, width, height }: Rect): Edges => ({
  left: x,
  top: y,
  right: x + width,
  bottom: y + height,
});

/** The part of `edges` that lies within `bounds`. */
export function clip({ left, top, right, bottom }: Edges, bounds: Rect): Rect {
  // Edges wholly outside the bounds give a negative width or height, so a caller has to check the
  // size or set a floor, as dragCorner does.
  const limit = edgesOf(bounds);
  const x = Math.max(limit.left, left);
  const y = Math.max(limit.top, top);
  return { x, y, width: Math.min(limit.right, right) - x, height: Math.min(limit.bottom, bottom) - y };
}

export function getImageFit(image: Size, container: Rect, mode: FitMode): Fit {
  // The larger ratio fills the container and lets the image overflow; the smaller one keeps all of
  // it visible.
  const scale = (mode === 'cover' ? Math.max : Math.min)(
    container.width / image.width,
    container.height / image.height,
  );
  const width = image.width * scale;
  const height = image.height * scale;
  // Centred, so under 'cover' x or y can lie before the container's own edge.
  return {
    scale,
    x: container.x + (container.width - width) / 2,
    y: container.y + (container.height - height) / 2,
    width,
    height,
  };
}

export function screenRectToImageRect(rect: Rect, image: Size, container: Rect, mode: FitMode): Rect {
  const fit = getImageFit(image, container, mode);
  // Each edge is clamped by itself and the size taken afterwards, so a box that overhangs the
  // image loses just the overhanging part.
  const across = (x: number) => clamp((x - fit.x) / fit.scale, 0, image.width);
  const down = (y: number) => clamp((y - fit.y) / fit.scale, 0, image.height);
  const x = across(rect.x);
  const y = down(rect.y);
  // At least one pixel remains, even when both edges clamp to the same side.
  return {
    x,
    y,
    width: Math.max(1, across(rect.x + rect.width) - x),
    height: Math.max(1, down(rect.y + rect.height) - y),
  };
}

/**
 * The inverse of screenRectToImageRect under 'contain' only, and without clamping. `image` must be
 * the turned size if `rect` is in turned pixels.
 */
export function imageRectToScreenRect(rect: Rect, image: Size, container: Rect): Rect {
  const { x, y, scale } = getImageFit(image, container, 'contain');
  return { x: x + rect.x * scale, y: y + rect.y * scale, width: rect.width * scale, height: rect.height * scale };
}

export function insetRect({ x, y, width, height }: Rect): Rect {
  return {
    x: x + INSET,
    y: y + INSET,
    width: Math.max(MIN_BOX_SIZE, width - 2 * INSET),
    height: Math.max(MIN_BOX_SIZE, height - 2 * INSET),
  };
}

/** Where an image rect lies once its image has made a quarter turn. */
export function rotateRectClockwise({ x, y, width, height }: Rect, image: Size): Rect {
  // `image` is the size before the turn. The old bottom edge becomes the left one: in a height of
  // 1600, a box at y = 0 with height 400 moves to x = 1200.
  return { x: image.height - y - height, y: x, width: height, height: width };
}

export function getEffectiveImageSize({ width, height }: Size, rotation: Rotation): Size {
  // 90 and 270 swap the sides; 0 and 180 keep them.
  return rotation % 180 === 0 ? { width, height } : { width: height, height: width };
}
