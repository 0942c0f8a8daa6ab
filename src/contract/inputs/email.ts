import { z } from 'zod';
import { objectIdSchema } from '../schemas.ts';

/** The query of the signed link in the service's e-mails; `sig` stands in for a session. */
export const emailPreferenceLinkQuerySchema = z.object({
  uid: objectIdSchema,
  sig: z.string().regex(/^[0-9a-f]{64}$/i),
});
