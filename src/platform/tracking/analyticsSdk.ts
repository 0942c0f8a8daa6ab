import { PostHog } from 'posthog-react-native';
import type { AnalyticsClient, AnalyticsOptions, EventProperties } from '@/platform/tracking/analytics.types';

type SdkProperties = Parameters<PostHog['register']>[0];

// The SDK's type has no room for absent values, which drop out when an event is sent as JSON.
const forSdk = (properties?: EventProperties) => properties as SdkProperties;

export function startAnalyticsSdk({ key, host, beforeSend }: AnalyticsOptions) {
  const sdk = new PostHog(key, {
    host,
    captureAppLifecycleEvents: true,
    before_send(event) {
      const properties = event && beforeSend(event.event, { ...event.properties });
      return properties ? { ...event, properties: forSdk(properties) } : null;
    },
  });
  const operations: Omit<AnalyticsClient, 'TapCapture'> = {
    ready: () => sdk.ready(),
    capture: (event, properties) => sdk.capture(event, forSdk(properties)),
    screen: (name) => void sdk.screen(name),
    identify: (id, properties) => sdk.identify(id, forSdk(properties)),
    reset: () => sdk.reset(),
    register: (properties) => void sdk.register(forSdk(properties)),
    getDistinctId: () => sdk.getDistinctId(),
  };
  return { sdk, ...operations };
}
