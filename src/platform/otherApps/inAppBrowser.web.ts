import type { AuthReturnTarget, AuthSessionResult, OpenAuthSession } from '@/platform/otherApps/inAppBrowser.types';
import { openLink } from '@/platform/otherApps/links.web';

const POP_UP = { width: 480, height: 680 };
const POLL_MS = 100;

/** Opens a new tab. */
export function openInAppBrowser(url: string): Promise<void> {
  return openLink(url);
}

export const authReturnTarget = (): AuthReturnTarget => ({ webOrigin: window.location.origin });

export const openAuthSession: OpenAuthSession = async (url, returnUrl) => {
  const left = window.screenX + (window.outerWidth - POP_UP.width) / 2;
  const top = window.screenY + (window.outerHeight - POP_UP.height) / 2;
  const popUp = window.open('', '_blank', `width=${POP_UP.width},height=${POP_UP.height},left=${left},top=${top}`);
  try {
    const start = new URL(await url, window.location.href);
    if (!popUp) throw new Error('The browser blocked the sign-in window');
    // The empty pop-up has this page's origin: a "javascript:" address would run with its rights.
    if (!/^https?:$/.test(start.protocol)) throw new Error('The sign-in address is not a web address');
    if (!popUp.closed) popUp.location.replace(start.href);
    return await outcomeOf(popUp, new URL(returnUrl, window.location.href));
  } finally {
    popUp?.close();
  }
};

async function outcomeOf(popUp: Window, returnUrl: URL): Promise<AuthSessionResult> {
  while (!popUp.closed) {
    const address = loadedAddress(popUp);
    if (address?.origin === returnUrl.origin && address.pathname === returnUrl.pathname) {
      return { type: 'returned', url: address.href };
    }
    await new Promise((resolve) => setTimeout(resolve, POLL_MS));
  }
  return { type: 'closed' };
}

/** Null while the pop-up is on another site. Not its `location` alone, which the app clears when it starts there. */
function loadedAddress(popUp: Window): URL | null {
  try {
    if (popUp.location.href === 'about:blank') return null;
    return new URL(popUp.performance.getEntriesByType('navigation')[0]?.name ?? popUp.location.href);
  } catch {
    return null;
  }
}
