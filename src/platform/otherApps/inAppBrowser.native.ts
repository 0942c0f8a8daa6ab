import { openAuthSessionAsync, openBrowserAsync } from 'expo-web-browser';
import type { OpenAuthSession } from '@/platform/otherApps/inAppBrowser.types';

export async function openInAppBrowser(url: string): Promise<void> {
  await openBrowserAsync(url);
}

export const openAuthSession: OpenAuthSession = async (url, returnUrl) => {
  const result = await openAuthSessionAsync(await url, returnUrl);
  return result.type === 'success' ? { type: 'returned', url: result.url } : { type: 'closed' };
};
