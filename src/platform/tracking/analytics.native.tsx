import { PostHogProvider } from 'posthog-react-native';
import type { AnalyticsClient, AnalyticsOptions } from '@/platform/tracking/analytics.types';
import { startAnalyticsSdk } from '@/platform/tracking/analyticsSdk';

const AUTOCAPTURE = {
  captureTouches: true,
  captureScreens: false,
  propsToCapture: ['ph-label', 'testID'],
  // The SDK would drop the whole tap on "ph-no-capture". With these props no content is recorded anyway.
  noCaptureProp: 'ph-ignore-tap',
};

export function createAnalyticsClient(options: AnalyticsOptions): AnalyticsClient {
  const { sdk, ...operations } = startAnalyticsSdk(options);
  return {
    ...operations,
    TapCapture: ({ children }) => (
      <PostHogProvider client={sdk} autocapture={AUTOCAPTURE}>
        {children}
      </PostHogProvider>
    ),
  };
}
