import { z } from 'zod';
import { PUSH_PLATFORMS } from '../constants.ts';
import { contractBuilder, result, route } from '../contractBuilder.ts';
import type { Acknowledgement } from '../models/envelope.ts';
import { text } from '../schemas.ts';

export const registerPushTokenBodySchema = z.object({
  token: text(1, 255),
  platform: z.enum(PUSH_PLATFORMS),
  /** The device's model. */
  deviceId: text(0, 255).optional(),
});

type DetailedAnswer = {
  status?: number;
  headers?: Record<string, string | string[] | undefined>;
  body: Acknowledgement;
};

export const notificationsContract = contractBuilder.prefix('/notifications').router({
  registerPushToken: route('POST', '/register', { invalidInputErrorCode: 'INVALID_PUSH_TOKEN' })
    .route({ outputStructure: 'detailed' })
    .input(registerPushTokenBodySchema)
    .output(result<DetailedAnswer>()),
});
