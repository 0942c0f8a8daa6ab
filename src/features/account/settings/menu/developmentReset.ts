import { storage } from '@/platform/storage/storage';
import { buildSettings } from '@/platform/system/buildSettings';
import { reloadApp } from '@/platform/system/reload';

export const isDevelopmentResetAvailable = ['development', 'preview'].includes(buildSettings.appVariant);

/** Starts the app again as on its first launch. */
export async function resetDevelopmentApp(signOut: () => Promise<void>) {
  if (!isDevelopmentResetAvailable) throw new Error('App reset is only available in development and preview builds');
  await signOut();
  await storage.clear();
  await reloadApp('Reset local data and onboarding');
}
