import { useEffect } from 'react';
import type { AnalyticsClient, AnalyticsOptions } from '@/platform/tracking/analytics.types';
import type { startAnalyticsSdk } from '@/platform/tracking/analyticsSdk';
import { watchTaps, type Tap } from '@/platform/tracking/taps.web';

type Started = ReturnType<typeof startAnalyticsSdk>;

/** The SDK is fetched later. Calls made meanwhile reach it in their order. */
export function createAnalyticsClient(options: AnalyticsOptions): AnalyticsClient {
  let started: Started | undefined;
  const starting = options
    .fetchSdk(() => import('@/platform/tracking/analyticsSdk'))
    .then((module) => (started = module.startAnalyticsSdk(options)));
  const send = (call: (client: Started) => void) => void starting.then(call).catch(() => {});

  function captureTap({ label, testID, context }: Tap) {
    const element = { tag_name: label, 'attr__ph-label': label, attr__testID: testID };
    send(({ sdk }) => sdk.autocapture('click', [element], context));
  }

  return {
    ready: async () => (await starting).ready(),
    capture: (event, properties) => send((client) => client.capture(event, properties)),
    screen: (name) => send((client) => client.screen(name)),
    identify: (id, properties) => send((client) => client.identify(id, properties)),
    reset: () => send((client) => client.reset()),
    register: (properties) => send((client) => client.register(properties)),
    getDistinctId: () => started?.getDistinctId() ?? '',
    TapCapture: function TapCapture({ children }) {
      useEffect(() => watchTaps(captureTap), []);
      return children;
    },
  };
}
