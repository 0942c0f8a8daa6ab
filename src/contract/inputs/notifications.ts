import { z } from 'zod';
import { PUSH_PLATFORMS } from '../constants.ts';
import { text } from '../schemas.ts';

export const registerPushTokenBodySchema = z.object({
  token: text(1, 255),
  platform: z.enum(PUSH_PLATFORMS),
  /** The device's model. */
  deviceId: text(0, 255).optional(),
});
