import { useEffect, useEffectEvent } from 'react';
import { trackEvent } from '@/core/analytics/events';
import type { EventProperties } from '@/platform/tracking/analytics.types';
import { useIsScreenFocused } from '@/ui/focus/useIsScreenFocused';

/** Reports a component each time it comes before the user. A change of `properties` alone reports nothing. */
export function useComponentViewed(component: string, properties?: EventProperties): void {
  const isFocused = useIsScreenFocused();
  const report = useEffectEvent((viewed: string) => {
    trackEvent('component_viewed', { ...properties, component: viewed });
  });

  useEffect(() => {
    if (isFocused) report(component);
  }, [isFocused, component]);
}
