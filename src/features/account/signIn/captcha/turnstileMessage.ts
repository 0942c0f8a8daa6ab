import { z } from 'zod';

const messageSchema = z.union([
  z.object({ type: z.literal('success'), token: z.string().min(1) }),
  z.object({ type: z.enum(['interactive', 'hidden', 'error', 'expired', 'timeout', 'unsupported']) }),
]);

/** What the captcha page said, or nothing when the text is none of its messages. */
export function parseTurnstileMessage(text: string) {
  try {
    return messageSchema.safeParse(JSON.parse(text)).data;
  } catch {
    return undefined;
  }
}
