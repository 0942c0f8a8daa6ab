import { z } from 'zod';
import { contractBuilder, result, route } from '../contractBuilder.ts';
import type { EmailPreference } from '../models/user.ts';
import { objectIdSchema } from '../schemas.ts';
import { updateEmailPreferenceBodySchema } from './users.ts';

/** The query of the signed link in the service's e-mails; `sig` stands in for a session. */
export const emailPreferenceLinkQuerySchema = z.object({
  uid: objectIdSchema,
  sig: z.string().regex(/^[0-9a-f]{64}$/i),
});

export const emailContract = contractBuilder.prefix('/email').router({
  getLinkPreference: route('GET', '/preferences')
    .input(emailPreferenceLinkQuerySchema)
    .output(result<EmailPreference>()),
  updateLinkPreference: route('POST', '/preferences')
    .route({ inputStructure: 'detailed' })
    .input(z.object({ query: emailPreferenceLinkQuerySchema, body: updateEmailPreferenceBodySchema }))
    .output(result<EmailPreference>()),
});
