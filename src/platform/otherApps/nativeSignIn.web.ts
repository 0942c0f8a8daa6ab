import type { LoadNativeGoogleSignIn } from '@/platform/otherApps/nativeSignIn.types';

// A browser has neither dialog: both providers sign in through a pop-up.
export const loadNativeGoogleSignIn: LoadNativeGoogleSignIn = () => Promise.resolve(undefined);

export function isAppleAuthAvailable() {
  return Promise.resolve(false);
}
