import { checked, contractBuilder, result, route } from '../contractBuilder.ts';
import { registerPushTokenBodySchema } from '../inputs/notifications.ts';
import type { Acknowledgement } from '../models/envelope.ts';

type DetailedAnswer = {
  status?: number;
  headers?: Record<string, string | string[] | undefined>;
  body: Acknowledgement;
};

export const notificationsContract = contractBuilder.prefix('/notifications').router({
  registerPushToken: route('POST', '/register', { invalidInputErrorCode: 'INVALID_PUSH_TOKEN' })
    .route({ outputStructure: 'detailed' })
    .input(checked(() => registerPushTokenBodySchema))
    .output(result<DetailedAnswer>()),
});
