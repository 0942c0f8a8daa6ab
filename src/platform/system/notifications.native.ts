import * as Expo from 'expo-notifications';
import type { Notifications, PushNotification } from '@/platform/system/notifications.types';

function toPushNotification({ request }: Expo.Notification): PushNotification {
  return { identifier: request.identifier, data: request.content.data ?? {} };
}

export const notifications: Notifications = {
  permission: { get: () => Expo.getPermissionsAsync(), request: () => Expo.requestPermissionsAsync() },

  async createDefaultChannel() {
    const importance = Expo.AndroidImportance.MAX;
    // Without `sound` the channel has the system's own. Any text there, even "default", names a file of the app.
    await Expo.setNotificationChannelAsync('default', { name: 'Default', importance });
  },

  getPushToken: async (projectId) => (await Expo.getExpoPushTokenAsync({ projectId })).data,

  presentInForeground() {
    const behaviour = { shouldShowBanner: true, shouldShowList: true, shouldPlaySound: true, shouldSetBadge: true };
    Expo.setNotificationHandler({ handleNotification: () => Promise.resolve(behaviour) });
  },

  onReceived(listener) {
    const subscription = Expo.addNotificationReceivedListener((received) => listener(toPushNotification(received)));
    return () => subscription.remove();
  },

  onOpened(listener) {
    const subscription = Expo.addNotificationResponseReceivedListener(({ notification }) =>
      listener(toPushNotification(notification)),
    );
    return () => subscription.remove();
  },

  getLaunchNotification() {
    const response = Expo.getLastNotificationResponse();
    return Promise.resolve(response && toPushNotification(response.notification));
  },
};
