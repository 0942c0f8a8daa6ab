import { z } from 'zod';
import {
  ITEM_CHAT_CONTEXT_SOURCE_TYPES,
  MAX_CHAT_MESSAGE_IMAGES,
  MAX_CHAT_MESSAGE_LENGTH,
  WHOLE_CHAT_CONTEXT_SOURCE_TYPES,
} from '../constants.ts';
import { objectIdSchema, text } from '../schemas.ts';

const chatContextSourceSchema = z.discriminatedUnion('type', [
  z.object({ type: z.enum(WHOLE_CHAT_CONTEXT_SOURCE_TYPES) }),
  z.object({ type: z.enum(ITEM_CHAT_CONTEXT_SOURCE_TYPES), id: text(1, 100) }),
]);
/** What a question is about. */
export type ChatContextSource = z.output<typeof chatContextSourceSchema>;

export const sendStudySetChatMessageBodySchema = z
  .object({
    message: text(0, MAX_CHAT_MESSAGE_LENGTH)
      .nullish()
      .transform((message) => message ?? ''),
    imageUrls: z.array(text(1, 4096)).max(MAX_CHAT_MESSAGE_IMAGES).default([]),
    contextSources: z.array(chatContextSourceSchema).max(100).default([]),
    /** The earlier message of the user that this one replaces. */
    editedMessageId: objectIdSchema.optional(),
  })
  .refine(({ message, imageUrls }) => message !== '' || imageUrls.length > 0, {
    error: 'Message is required when no images are attached',
    path: ['message'],
  });
