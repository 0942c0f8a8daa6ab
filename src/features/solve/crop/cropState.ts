import { clamp } from '@/core/clamp';
import {
  clip,
  edgesOf,
  getEffectiveImageSize,
  getImageFit,
  imageRectToScreenRect,
  MIN_BOX_SIZE,
  rotateRectClockwise,
  screenRectToImageRect,
} from '@/features/solve/crop/geometry';
import type { ImageSource, LocalImage, Rotation } from '@/platform/media/images.types';
import type { Rect } from '@/platform/media/imageSize';

const MIN_CLIPPED_SIZE = 10;

/** An image under edit. `region` is in pixels of the turned image, so that it holds when the window changes. */
export type Crop = { image: LocalImage; source: ImageSource; rotation: Rotation; region: Rect };

export type Corner = { side: 'left' | 'right'; end: 'top' | 'bottom' };

type Shown = Pick<Crop, 'image' | 'rotation'>;

const shownSize = ({ image, rotation }: Shown) => getEffectiveImageSize(image, rotation);

/** Where the image lies in the pane, which is how far the box may reach. */
export const shownFit = (crop: Shown, viewfinder: Rect) => getImageFit(shownSize(crop), viewfinder, 'contain');

export const cropBox = (crop: Crop, viewfinder: Rect) =>
  imageRectToScreenRect(crop.region, shownSize(crop), viewfinder);

export function withBox(crop: Omit<Crop, 'region'>, box: Rect, viewfinder: Rect): Crop {
  return { ...crop, region: screenRectToImageRect(box, shownSize(crop), viewfinder, 'contain') };
}

/** The box after a corner has moved. Its edges stop short of the opposite ones, and at the bounds. */
export function dragCorner(box: Rect, { side, end }: Corner, by: { x: number; y: number }, bounds: Rect): Rect {
  let { left, top, right, bottom } = edgesOf(box);
  if (side === 'left') left = Math.min(left + by.x, right - MIN_BOX_SIZE);
  else right = Math.max(right + by.x, left + MIN_BOX_SIZE);
  if (end === 'top') top = Math.min(top + by.y, bottom - MIN_BOX_SIZE);
  else bottom = Math.max(bottom + by.y, top + MIN_BOX_SIZE);

  const { x, y, width, height } = clip({ left, top, right, bottom }, bounds);
  return { x, y, width: Math.max(MIN_CLIPPED_SIZE, width), height: Math.max(MIN_CLIPPED_SIZE, height) };
}

/** A quarter turn clockwise. The box turns with the image, and grows where it would be too small to grab. */
export function rotated(crop: Crop, viewfinder: Rect): Crop {
  const rotation = ((crop.rotation + 90) % 360) as Rotation;
  const turned = { ...crop, rotation, region: rotateRectClockwise(crop.region, shownSize(crop)) };
  const box = cropBox(turned, viewfinder);
  const bounds = edgesOf(shownFit(turned, viewfinder));
  const width = Math.max(MIN_BOX_SIZE, box.width);
  const height = Math.max(MIN_BOX_SIZE, box.height);
  const x = clamp(box.x, bounds.left, bounds.right - width);
  const y = clamp(box.y, bounds.top, bounds.bottom - height);
  return withBox(turned, { x, y, width, height }, viewfinder);
}
