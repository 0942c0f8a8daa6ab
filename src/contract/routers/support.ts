import type { HTTPPath } from '@orpc/contract';
import { z } from 'zod';
import {
  MAX_FEEDBACK_RATING,
  MAX_SUPPORT_CATEGORY_LENGTH,
  MAX_SUPPORT_MESSAGE_LENGTH,
  MIN_FEEDBACK_RATING,
} from '../constants.ts';
import { acknowledgement, contractBuilder, route } from '../contractBuilder.ts';
import { trimmedText } from '../schemas.ts';

export const submitContactBodySchema = z.object({
  category: trimmedText(1, MAX_SUPPORT_CATEGORY_LENGTH),
  message: trimmedText(1, MAX_SUPPORT_MESSAGE_LENGTH),
});
export const submitFeedbackBodySchema = submitContactBodySchema.extend({
  rating: z.int().min(MIN_FEEDBACK_RATING).max(MAX_FEEDBACK_RATING),
});

const supportRoute = (path: HTTPPath) => route('POST', path, { invalidInputErrorCode: 'INVALID_SUPPORT_REQUEST' });

export const supportContract = contractBuilder.prefix('/support').router({
  submitFeedback: supportRoute('/feedback').input(submitFeedbackBodySchema).output(acknowledgement),
  submitContact: supportRoute('/contact').input(submitContactBodySchema).output(acknowledgement),
});
