import { TikTokBusiness, TikTokEventName } from 'react-native-tiktok-business-sdk';
import type { AttributionSdk } from '@/platform/tracking/attribution.types';

const EVENTS = { Registration: TikTokEventName.REGISTRATION, Login: TikTokEventName.LOGIN };

export const attributionSdk: AttributionSdk | undefined = {
  start: ({ storeAppId, tikTokAppId, accessToken, debug, disablePaymentTracking }) =>
    TikTokBusiness.initializeSdk(storeAppId, tikTokAppId, accessToken, debug, { disablePaymentTracking }),
  // The SDK takes the empty text for what isn't known. No phone number ever is.
  identify: ({ externalId, name = '', email = '' }) => TikTokBusiness.identify(externalId, name, '', email),
  logout: () => TikTokBusiness.logout(),
  track: (event) => TikTokBusiness.trackEvent(EVENTS[event]),
  flush: () => TikTokBusiness.flush(),
};
