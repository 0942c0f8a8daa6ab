import { analyticsClient, analyticsSuperProperties } from '@/core/analytics/client';

let resets = 0;

export async function identifyAnalyticsUser({ id, email, name }: { id: string; email: string; name?: string | null }) {
  if (!analyticsClient) return;
  const resetsBefore = resets;
  try {
    await analyticsClient.ready();
    // A sign-out during the wait has the last word.
    if (resets === resetsBefore && analyticsClient.getDistinctId() !== id) {
      analyticsClient.identify(id, { email, name });
    }
  } catch (error) {
    console.error('ERROR - Could not identify the analytics user:', error);
  }
}

/** Gives the device a fresh anonymous identity at once. */
export function resetAnalyticsIdentity(): void {
  resets++;
  analyticsClient?.reset();
  analyticsClient?.register(analyticsSuperProperties);
}
