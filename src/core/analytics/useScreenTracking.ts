import { useRef } from 'react';
import { analyticsClient } from '@/core/analytics/client';
import { currentRouteName } from '@/core/navigation/rootNavigationRef';

/** Callbacks for the navigation container: they send a screen view whenever another route has the focus. */
export function useScreenTracking() {
  const lastSent = useRef<string>(undefined);

  function trackScreen() {
    const name = currentRouteName();
    if (!name || name === lastSent.current) return;
    lastSent.current = name;
    analyticsClient?.screen(name);
  }

  return { onReady: trackScreen, onStateChange: trackScreen };
}
