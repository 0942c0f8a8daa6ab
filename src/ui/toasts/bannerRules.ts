import type { BannerContent } from '@/ui/toasts/toastOptions';

const AUTO_HIDE_MS = 4000;
const AUTO_HIDE_WITH_ACTION_MS = 8000;
const DISMISS_DISTANCE = 24;
const DISMISS_VELOCITY = 350;
const MAX_PULL_DOWN = 36;

export function autoHideMs({ duration, action }: Pick<BannerContent, 'duration' | 'action'>): number {
  return duration ?? (action ? AUTO_HIDE_WITH_ACTION_MS : AUTO_HIDE_MS);
}

/** How far the banner gives when it is pulled down by `distance`. */
export function rubberBand(distance: number): number {
  'worklet';
  return MAX_PULL_DOWN * (1 - Math.exp(-distance / MAX_PULL_DOWN));
}

export function isDismissingSwipe(translationY: number, velocityY: number): boolean {
  'worklet';
  return translationY < -DISMISS_DISTANCE || velocityY < -DISMISS_VELOCITY;
}
