import { useEffect } from 'react';
import { deepLinkType } from '@/library/sharing/deepLinks';
import { getLaunchLink, onLink } from '@/platform/links';
import { trackAppEvent } from '@/shell/analytics/events';

function track(url: string | null, openedFrom: 'cold_start' | 'running') {
  const kind = url && deepLinkType(url);
  if (kind) trackAppEvent('deep_link_opened', { link_type: kind, opened_from: openedFrom });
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
