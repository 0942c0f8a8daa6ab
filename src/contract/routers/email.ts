import { z } from 'zod';
import { checked, contractBuilder, result, route } from '../contractBuilder.ts';
import { emailPreferenceLinkQuerySchema } from '../inputs/email.ts';
import { updateEmailPreferenceBodySchema } from '../inputs/users.ts';
import type { EmailPreference } from '../models/user.ts';

export const emailContract = contractBuilder.prefix('/email').router({
  getLinkPreference: route('GET', '/preferences')
    .input(checked(() => emailPreferenceLinkQuerySchema))
    .output(result<EmailPreference>()),
  updateLinkPreference: route('POST', '/preferences')
    .route({ inputStructure: 'detailed' })
    .input(checked(() => z.object({ query: emailPreferenceLinkQuerySchema, body: updateEmailPreferenceBodySchema })))
    .output(result<EmailPreference>()),
});
