import type { AttributionSdk } from '@/platform/tracking/attribution.types';

/** The SDK attributes installs from a store, and a page is never installed. */
export const attributionSdk: AttributionSdk | undefined = undefined;
