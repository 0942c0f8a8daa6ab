import { cameraPermission } from '@/platform/media/images';
import { onReturnToForeground } from '@/platform/system/appState';
import type { PermissionAccess } from '@/platform/system/permission.types';

/** On a phone a live picture needs the same permission as a single photo. */
export const liveCameraPermission: PermissionAccess = cameraPermission;

/** Calls back when the permission may have changed: the user can have been to the system's settings. */
export function onCameraPermissionChange(listener: () => void): () => void {
  return onReturnToForeground(listener);
}
