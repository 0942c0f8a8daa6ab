import type { HTTPPath } from '@orpc/contract';
import { acknowledgement, checked, contractBuilder, route } from '../contractBuilder.ts';
import { submitContactBodySchema, submitFeedbackBodySchema } from '../inputs/support.ts';

const supportRoute = (path: HTTPPath) => route('POST', path, { invalidInputErrorCode: 'INVALID_SUPPORT_REQUEST' });

export const supportContract = contractBuilder.prefix('/support').router({
  submitFeedback: supportRoute('/feedback')
    .input(checked(() => submitFeedbackBodySchema))
    .output(acknowledgement),
  submitContact: supportRoute('/contact')
    .input(checked(() => submitContactBodySchema))
    .output(acknowledgement),
});
