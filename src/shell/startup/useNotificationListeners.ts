import { useEffect } from 'react';
import { NotificationService } from '@/service/push/NotificationService';

/** Opening a notification has no effect beyond the tracking that the service does. */
export function useNotificationListeners() {
  useEffect(() => {
    NotificationService.launchNotificationResponse().catch((error) => {
      console.error('Error checking for initial notification:', error);
    });
    return NotificationService.setupNotificationListeners((notification) => {
      console.log('[App] Notification received:', notification);
    });
  }, []);
}
