import { clamp } from '@/core/clamp';
import type { Size } from '@/platform/media/imageSize';

const MAX_SCALE = 4;

export type Point = { x: number; y: number };
/** How far the photo is enlarged, and how far its centre lies from the frame's. */
export type Zoom = Point & { scale: number };

export const WHOLE: Zoom = { scale: 1, x: 0, y: 0 };

/** Keeps a photo, whose width is `ratio` times its height, from being pulled away from the frame's edges. */
export function confine({ scale, x, y }: Zoom, frame: Size, ratio: number): Zoom {
  'worklet';
  const width = Math.min(frame.width, frame.height * ratio) * scale;
  const within = (offset: number, overhang: number) => (overhang > 0 ? clamp(offset, -overhang / 2, overhang / 2) : 0);
  return { scale, x: within(x, width - frame.width), y: within(y, width / ratio - frame.height) };
}

/** Enlarges by `factor` while what lies under `focus`, a point in the frame, stays there. */
export function zoomAbout(zoom: Zoom, factor: number, focus: Point, frame: Size): Zoom {
  'worklet';
  const scale = clamp(zoom.scale * factor, 1, MAX_SCALE);
  const growth = scale / zoom.scale;
  const [x, y] = [focus.x - frame.width / 2, focus.y - frame.height / 2];
  return { scale, x: x + (zoom.x - x) * growth, y: y + (zoom.y - y) * growth };
}
