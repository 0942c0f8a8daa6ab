import { useEffect } from 'react';
import type { EventProperties } from '@/platform/analytics.types';
import { analyticsClient } from '@/shell/analytics/client';
import { currentRouteName } from '@/shell/navigation/rootNavigationRef';

export type DialogDismissMethod = 'close_button' | 'minimize' | 'back_button' | 'outside' | 'swipe';

export function trackAppEvent(event: string, properties?: EventProperties): void {
  analyticsClient?.capture(event, properties);
}

/** For what the user sees and sets: dialogs, components and preferences. */
export function trackInterfaceEvent(event: string, properties?: EventProperties): void {
  analyticsClient?.capture(event, properties);
}

export function trackDialogDismissed(dialog: string | undefined, method: DialogDismissMethod): void {
  if (dialog) trackInterfaceEvent('dialog_dismissed', { dialog, method });
}

export function useDialogViewed(dialog: string | undefined, visible: boolean): void {
  useEffect(() => {
    if (dialog && visible) trackInterfaceEvent('dialog_viewed', { dialog });
  }, [dialog, visible]);
}

export function trackApiErrorShown(error: unknown): void {
  const { status, code } = (error ?? {}) as { status?: unknown; code?: unknown };
  trackInterfaceEvent('api_error_shown', {
    screen: currentRouteName() ?? null,
    status: typeof status === 'number' ? status : null,
    error_code: typeof code === 'string' ? code : null,
  });
}
