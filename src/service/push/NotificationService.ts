import { trackEvent } from '@/core/analytics/events';
import { buildSettings } from '@/platform/system/buildSettings';
import { device } from '@/platform/system/device';
import { notifications } from '@/platform/system/notifications';
import type { PushNotification } from '@/platform/system/notifications.types';
import { api } from '@/service/api';
import { logApiError } from '@/service/errors';

type NotificationListener = (notification: PushNotification) => void;

const receivedIdentifiers = new Set<string>();
/** The opening that launched the app may be reported twice: by the launch check and by the listener. */
let lastTrackedIdentifier: string | undefined;

const textOrNull = (value: unknown) => (typeof value === 'string' ? value : null);

function trackOpening({ identifier, data }: PushNotification, { hasLaunchedApp = false } = {}) {
  if (identifier === lastTrackedIdentifier) return;
  lastTrackedIdentifier = identifier;
  const whileRunning = receivedIdentifiers.has(identifier) ? 'foreground' : 'background';
  trackEvent('push_opened', {
    notification_type: textOrNull(data.type),
    notification_action: textOrNull(data.action),
    opened_from: hasLaunchedApp ? 'killed' : whileRunning,
  });
}

async function obtainPermission(surface: string): Promise<boolean> {
  const current = await notifications.permission.get();
  if (current.granted) return true;
  if (current.canAskAgain) trackEvent('push_permission_prompted', { surface });
  const { granted } = await notifications.permission.request();
  if (current.canAskAgain) trackEvent('push_permission_answered', { surface, granted });
  return granted;
}

export const NotificationService = {
  async requestPermissions(surface: string): Promise<boolean> {
    try {
      if (!(await obtainPermission(surface))) {
        console.log('Notification permissions not granted');
        return false;
      }
      console.log('Notification permissions granted!');
      await notifications.createDefaultChannel();
      return true;
    } catch (error) {
      console.error('Error requesting notification permissions:', error);
      return false;
    }
  },

  async getPushToken(): Promise<string | null> {
    if (!device.isPhysical) return null;
    try {
      return await notifications.getPushToken(buildSettings.pushProjectId);
    } catch (error) {
      console.warn('[Notifications] Could not get push token:', error);
      return null;
    }
  },

  /** Never rejects, and never looks at the permission: callers decide when to register. */
  async registerPushToken(): Promise<boolean> {
    const token = await NotificationService.getPushToken();
    if (!token) {
      console.log('No push token available to register');
      return false;
    }
    try {
      const deviceId = device.modelId || device.name || undefined;
      await api.notifications.registerPushToken({ token, platform: 'android', deviceId });
      console.log('Push token registered successfully with backend');
      return true;
    } catch (error) {
      logApiError(error, 'Error registering push token with backend:');
      return false;
    }
  },

  /** Gives the function that removes both listeners. */
  setupNotificationListeners(onReceived?: NotificationListener, onOpened?: NotificationListener): () => void {
    const removeReceived = notifications.onReceived((notification) => {
      console.log('Notification received:', notification);
      receivedIdentifiers.add(notification.identifier);
      onReceived?.(notification);
    });
    const removeOpened = notifications.onOpened((notification) => {
      console.log('Notification tapped:', notification);
      trackOpening(notification);
      onOpened?.(notification);
    });
    return () => {
      removeReceived();
      removeOpened();
    };
  },

  /** The notification whose tap launched the app. */
  async launchNotificationResponse(): Promise<PushNotification | null> {
    const notification = await notifications.getLaunchNotification();
    if (notification) trackOpening(notification, { hasLaunchedApp: true });
    return notification;
  },
};
