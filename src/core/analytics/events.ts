import { useEffect } from 'react';
import { analyticsClient } from '@/core/analytics/client';
import type { AnalyticsEvents, DialogDismissMethod } from '@/core/analytics/eventTable';
import { currentRouteName } from '@/core/navigation/rootNavigationRef';

export function trackEvent<Name extends keyof AnalyticsEvents>(name: Name, properties: AnalyticsEvents[Name]): void {
  analyticsClient?.capture(name, properties);
}

export function trackDialogDismissed(dialog: string | undefined, method: DialogDismissMethod): void {
  if (dialog) trackEvent('dialog_dismissed', { dialog, method });
}

export function useDialogViewed(dialog: string | undefined, visible: boolean): void {
  useEffect(() => {
    if (dialog && visible) trackEvent('dialog_viewed', { dialog });
  }, [dialog, visible]);
}

export function trackApiErrorShown(error: unknown): void {
  const { status, code } = (error ?? {}) as { status?: unknown; code?: unknown };
  trackEvent('api_error_shown', {
    screen: currentRouteName() ?? null,
    status: typeof status === 'number' ? status : null,
    error_code: typeof code === 'string' ? code : null,
  });
}
