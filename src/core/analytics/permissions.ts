import { trackEvent } from '@/core/analytics/events';
import type { PermissionAccess } from '@/platform/system/permission.types';

type TrackedPermission = PermissionAccess & {
  permission: 'camera' | 'microphone';
  surface: 'solve_camera' | 'study_set_upload' | 'profile_photo';
};

/** Asks only when the system would really show its prompt, and records the answer. */
export async function requestTrackedPermission({ permission, surface, get, request }: TrackedPermission) {
  const current = await get();
  if (current.granted || !current.canAskAgain) return current.granted;
  const { granted } = await request();
  trackEvent('permission_answered', { permission, granted, surface });
  return granted;
}

/** Android has no tracking consent to ask for. */
export function isUserTrackingAllowed(): boolean {
  return true;
}
