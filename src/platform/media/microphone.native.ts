import { getRecordingPermissionsAsync, requestRecordingPermissionsAsync } from 'expo-audio';
import type { PermissionAccess } from '@/platform/system/permission.types';

export const microphonePermission: PermissionAccess = {
  get: () => getRecordingPermissionsAsync(),
  request: () => requestRecordingPermissionsAsync(),
};
