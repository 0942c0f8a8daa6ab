import { trackEvent } from '@/core/analytics/events';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import { askToSignOut } from '@/features/account/session/askToSignOut';
import { STAGING_ORIGIN, SUPPORT_EMAIL } from '@/features/account/settings/productAddresses';
import { composeMail } from '@/platform/otherApps/mail';
import { isStoreReviewAvailable, requestStoreReview } from '@/platform/otherApps/storeReview';
import { openStoreListing } from '@/ui/storeReview/storeListing';

export function isStagingService(apiUrl: string | undefined) {
  return apiUrl?.replace(/\/+$/, '').toLowerCase() === STAGING_ORIGIN;
}

export function openContactEmail() {
  composeMail(SUPPORT_EMAIL, 'Support Request - Kestova AI App').catch((error) =>
    console.warn('WARN - Could not start a mail:', error),
  );
}

async function reviewInApp() {
  if (!(await isStoreReviewAvailable())) return false;
  await requestStoreReview();
  trackEvent('app_review_prompt_shown', { trigger: 'settings' });
  return true;
}

/** Works every time, unlike the app's own one-time prompt. */
export async function openRateUs() {
  if (!(await reviewInApp().catch(() => false))) await openStoreListing();
}

export function confirmSignOut(signOut: () => Promise<void>) {
  const leave = () =>
    signOut()
      .then(() => rootNavigationRef.reset({ index: 0, routes: [{ name: 'SignIn' }] }))
      .catch((error) => console.error('ERROR - Failed to sign out:', error));

  askToSignOut('', leave);
}
