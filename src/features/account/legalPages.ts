import { openInAppBrowser } from '@/platform/otherApps/inAppBrowser';
import { buildSettings } from '@/platform/system/buildSettings';

export type LegalPage = 'terms' | 'privacy';

/** Shows a page of the public web site in the in-app browser. */
export function openLegalPage(page: LegalPage) {
  openInAppBrowser(`${buildSettings.siteUrl}/${page}`).catch((error) =>
    console.warn(`WARN - Could not open the ${page} page:`, error),
  );
}
