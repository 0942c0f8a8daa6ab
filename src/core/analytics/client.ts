import { buildSettings } from '@/platform/system/buildSettings';
import { createAnalyticsClient } from '@/platform/tracking/analytics';
import type { AnalyticsClient, EventProperties } from '@/platform/tracking/analytics.types';

const { analyticsKey, analyticsHost, appVariant } = buildSettings;

// These two would come with every switch between apps.
const DROPPED_EVENTS = new Set(['Application Became Active', 'Application Backgrounded']);

/** What every event carries, besides the SDK's own facts about app and device. */
export const analyticsSuperProperties: EventProperties = { app_variant: appVariant };

/** Absent in a build without an analytics key, where nothing is captured. */
export const analyticsClient: AnalyticsClient | undefined = analyticsKey
  ? createAnalyticsClient({ key: analyticsKey, host: analyticsHost, shouldSend: (event) => !DROPPED_EVENTS.has(event) })
  : undefined;

analyticsClient?.register(analyticsSuperProperties);
