import { buildSettings } from '@/platform/buildSettings';
import { reloadApp } from '@/platform/reload';
import { storage } from '@/platform/storage';

export const isDevelopmentResetAvailable = ['development', 'preview'].includes(buildSettings.appVariant);

/** Starts the app again as on its first launch. */
export async function resetDevelopmentApp(signOut: () => Promise<void>) {
  if (!isDevelopmentResetAvailable) throw new Error('App reset is only available in development and preview builds');
  await signOut();
  await storage.clear();
  await reloadApp('Reset local data and onboarding');
}
