import { useEffect } from 'react';
import type { AnalyticsClient, AnalyticsOptions } from '@/platform/tracking/analytics.types';
import type { startAnalyticsSdk } from '@/platform/tracking/analyticsSdk';

type Started = ReturnType<typeof startAnalyticsSdk>;

const CONTEXT_PREFIX = 'data-ph-capture-attribute-';

/** The SDK is fetched beside the first screen. Calls made meanwhile reach it in their order. */
export function createAnalyticsClient(options: AnalyticsOptions): AnalyticsClient {
  let started: Started | undefined;
  const starting = import('@/platform/tracking/analyticsSdk').then(
    (module) => (started = module.startAnalyticsSdk(options)),
  );
  const send = (call: (client: Started) => void) => void starting.then(call).catch(() => {});

  /** Records a control's label and context, and never its text, which may be study content. */
  function captureClick({ target }: MouseEvent) {
    const control = target instanceof Element ? target.closest('[data-ph-label]') : null;
    if (!control) return;
    const label = control.getAttribute('data-ph-label') ?? '';
    const element = { tag_name: label, 'attr__ph-label': label, attr__testID: control.getAttribute('data-testid') };
    const context = [...control.attributes]
      .filter(({ name }) => name.startsWith(CONTEXT_PREFIX))
      .map(({ name, value }) => [name.slice(CONTEXT_PREFIX.length), value] as const);
    send(({ sdk }) => sdk.autocapture('click', [element], Object.fromEntries(context)));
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
      useEffect(() => {
        document.addEventListener('click', captureClick, true);
        return () => document.removeEventListener('click', captureClick, true);
      }, []);
      return children;
    },
  };
}
