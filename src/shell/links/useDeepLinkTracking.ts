import { useEffect } from 'react';
import { trackEvent } from '@/core/analytics/events';
import { getLaunchLink, onLink } from '@/platform/otherApps/links';
import { deepLinkType } from '@/shell/links/deepLinks';

function track(url: string | null, openedFrom: 'cold_start' | 'running') {
  const kind = url && deepLinkType(url);
  if (kind) trackEvent('deep_link_opened', { link_type: kind, opened_from: openedFrom });
}

/** Counts the links that open the app. Only their kind is reported: the links themselves hold tokens. */
export function useDeepLinkTracking() {
  useEffect(() => {
    getLaunchLink().then(
      (url) => track(url, 'cold_start'),
      () => {},
    );
    return onLink((url) => track(url, 'running'));
  }, []);
}
