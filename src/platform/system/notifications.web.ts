import type { Notifications } from '@/platform/system/notifications.types';

const unavailable = () => Promise.resolve({ granted: false, canAskAgain: false });
const neverCalled = () => () => {};

/** The push service doesn't deliver to browsers, so a page never asks for a permission that it couldn't use. */
export const notifications: Notifications = {
  permission: { get: unavailable, request: unavailable },
  createDefaultChannel: () => Promise.resolve(),
  getPushToken: () => Promise.reject(new Error('A browser has no push token')),
  presentInForeground() {},
  onReceived: neverCalled,
  onOpened: neverCalled,
  getLaunchNotification: () => Promise.resolve(null),
};
