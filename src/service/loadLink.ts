// Building the contract's schemas would hold up a first screen that calls nothing, so they are fetched on demand.
import { RETRY_PACE, withRetries, type Call } from '@/service/retries';

const importLink = async () => (await import('@/service/apiLink')).apiLink;

/** Nothing has been sent yet, so even a call that must not be repeated may try this again. */
export function loadLink(call: Call) {
  return withRetries(importLink, call, { ...RETRY_PACE, shouldRetry: () => true });
}

export function preloadApi() {
  importLink().catch(() => {});
}
