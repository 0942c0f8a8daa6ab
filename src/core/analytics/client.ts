import { afterFirstScreen } from '@/core/firstScreen';
import { keepTrying } from '@/core/keepTrying';
import { buildSettings } from '@/platform/system/buildSettings';
import { createAnalyticsClient } from '@/platform/tracking/analytics';
import type { AnalyticsClient, EventProperties } from '@/platform/tracking/analytics.types';

const { analyticsKey, analyticsHost, appVariant } = buildSettings;

// These two would come with every switch between apps.
const DROPPED_EVENTS = new Set(['Application Became Active', 'Application Backgrounded']);

/** What every event carries, besides the SDK's own facts about app and device. */
export const analyticsSuperProperties: EventProperties = { app_variant: appVariant };

function beforeSend(event: string, properties: EventProperties) {
  if (DROPPED_EVENTS.has(event)) return undefined;
  // The SDK sends its first events before anything is registered, and with the launch link, which may hold a live token.
  const { url: _launchLink, ...withoutLink } = properties;
  return { ...analyticsSuperProperties, ...(event === 'Application Opened' ? withoutLink : properties) };
}

async function fetchSdk<Sdk>(load: () => Promise<Sdk>) {
  await afterFirstScreen();
  return keepTrying(load);
}

/** Absent in a build without an analytics key, where nothing is captured. */
export const analyticsClient: AnalyticsClient | undefined = analyticsKey
  ? createAnalyticsClient({ key: analyticsKey, host: analyticsHost, beforeSend, fetchSdk })
  : undefined;

analyticsClient?.register(analyticsSuperProperties);
