import { openAuthSessionAsync, openBrowserAsync } from 'expo-web-browser';
import type { AuthReturnTarget, OpenAuthSession } from '@/platform/otherApps/inAppBrowser.types';
import { buildSettings } from '@/platform/system/buildSettings';

export async function openInAppBrowser(url: string): Promise<void> {
  await openBrowserAsync(url);
}

export const authReturnTarget = (): AuthReturnTarget => ({ appScheme: buildSettings.appScheme });

export const openAuthSession: OpenAuthSession = async (url, returnUrl) => {
  const result = await openAuthSessionAsync(await url, returnUrl);
  return result.type === 'success' ? { type: 'returned', url: result.url } : { type: 'closed' };
};
