import type { EventProperties } from '@/platform/analytics.types';
import type { PermissionAccess } from '@/platform/permission.types';
import { analyticsClient } from '@/shell/analytics/client';

type TrackedPermission = PermissionAccess & {
  permission: 'camera' | 'microphone';
  surface: 'solve_camera' | 'study_set_upload' | 'profile_photo';
};

export function trackPermissionEvent(event: string, properties: EventProperties): void {
  analyticsClient?.capture(event, properties);
}

/** Asks only when the system would really show its prompt, and records the answer. */
export async function requestTrackedPermission({ permission, surface, get, request }: TrackedPermission) {
  const current = await get();
  if (current.granted || !current.canAskAgain) return current.granted;
  const { granted } = await request();
  trackPermissionEvent('permission_answered', { permission, granted, surface });
  return granted;
}

/** Android has no tracking consent to ask for. */
export function isUserTrackingAllowed(): boolean {
  return true;
}
