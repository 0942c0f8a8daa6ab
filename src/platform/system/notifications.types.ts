import type { PermissionAccess } from '@/platform/system/permission.types';

export type PushNotification = { identifier: string; data: Record<string, unknown> };

type Subscribe = (listener: (notification: PushNotification) => void) => () => void;

export type Notifications = {
  permission: PermissionAccess;
  /** Creates or updates the channel "default". */
  createDefaultChannel: () => Promise<void>;
  /** Rejects where the device has no token. */
  getPushToken: (projectId: string | undefined) => Promise<string>;
  /** Has notifications that arrive while the app is in front shown like any other. */
  presentInForeground: () => void;
  onReceived: Subscribe;
  onOpened: Subscribe;
  /** The notification whose tap launched the app. */
  getLaunchNotification: () => Promise<PushNotification | null>;
};
