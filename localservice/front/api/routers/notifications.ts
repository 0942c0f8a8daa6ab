import { signedIn, SUCCESS } from '../procedures.ts';

export const notificationsRouter = {
  // A token names a device, so it moves to whoever signed in there last.
  registerPushToken: signedIn.notifications.registerPushToken.handler(({ context: { db, user }, input }) => {
    db.run(
      'INSERT OR REPLACE INTO push_tokens (token, user_id, platform, device_id, registered_at) VALUES (?, ?, ?, ?, ?)',
      input.token,
      user.id,
      input.platform,
      input.deviceId ?? null,
      Date.now(),
    );
    return { status: 200, headers: {}, body: SUCCESS };
  }),
};
