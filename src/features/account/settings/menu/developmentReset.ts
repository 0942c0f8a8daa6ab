import { askToSignOut } from '@/features/account/session/askToSignOut';
import { hasUnsavedRecording, recordingIsLost } from '@/features/account/session/unsavedRecordings';
import { storage } from '@/platform/storage/storage';
import { buildSettings } from '@/platform/system/buildSettings';
import { reloadApp } from '@/platform/system/reload';

/** Students use what `npm start` builds, which is a "development" build too: only the bundler makes it a developer's. */
export const isDevelopmentResetAvailable =
  buildSettings.appVariant === 'preview' || (buildSettings.appVariant === 'development' && __DEV__);

export async function askToReset(reset: () => unknown) {
  askToSignOut((await hasUnsavedRecording()) ? recordingIsLost() : '', reset);
}

/** Starts the app again as on its first launch. */
export async function resetDevelopmentApp(signOut: () => Promise<void>) {
  if (!isDevelopmentResetAvailable) throw new Error('App reset is only available in development and preview builds');
  await signOut();
  await storage.clear();
  await reloadApp('Reset local data and onboarding');
}
