import { z } from 'zod';
import {
  MAX_FEEDBACK_RATING,
  MAX_SUPPORT_CATEGORY_LENGTH,
  MAX_SUPPORT_MESSAGE_LENGTH,
  MIN_FEEDBACK_RATING,
} from '../constants.ts';
import { trimmedText } from '../schemas.ts';

export const submitContactBodySchema = z.object({
  category: trimmedText(1, MAX_SUPPORT_CATEGORY_LENGTH),
  message: trimmedText(1, MAX_SUPPORT_MESSAGE_LENGTH),
});
export const submitFeedbackBodySchema = submitContactBodySchema.extend({
  rating: z.int().min(MIN_FEEDBACK_RATING).max(MAX_FEEDBACK_RATING),
});
