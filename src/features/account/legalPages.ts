import { openInAppBrowser } from '@/platform/otherApps/inAppBrowser';
import { SITE_URL } from '@/service/addresses';

export type LegalPage = 'terms' | 'privacy';

/** Shows a page of the public web site in the in-app browser. */
export function openLegalPage(page: LegalPage) {
  openInAppBrowser(`${SITE_URL}/${page}`).catch((error) =>
    console.warn(`WARN - Could not open the ${page} page:`, error),
  );
}
