import type { EventProperties } from '@/platform/analytics.types';
import { analyticsClient } from '@/shell/analytics/client';

export function trackAuthEvent(name: string, properties: EventProperties) {
  analyticsClient?.capture(name, properties);
}

export function authErrorCode(error: unknown) {
  const { code } = (error ?? {}) as { code?: unknown };
  return typeof code === 'string' && code ? code.toLowerCase() : 'unknown';
}
