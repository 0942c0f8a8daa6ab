import type { HapticEngine } from '@/platform/system/haptics.types';

/** Milliseconds of vibration and pause, in turn. */
const PATTERNS = { selection: [5], light: [8], medium: [15], heavy: [25], success: [12, 60, 20], error: [25, 50, 25] };

function vibrate(kind: keyof typeof PATTERNS) {
  // Before the first tap the browser refuses, and says so in the console.
  if (navigator.userActivation?.hasBeenActive) navigator.vibrate?.(PATTERNS[kind]);
  return Promise.resolve();
}

export const hapticEngine: HapticEngine = {
  impact: vibrate,
  notification: vibrate,
  selection: () => vibrate('selection'),
};
