/*
 * Serves a consent form per provider and turns what it posts into a redirect to that provider's
 * callback. A GET shows the form; a POST ends in an error answer, in the form once more with
 * status 400, or in a code that is issued from the checked identity. The form has no action, so it
 * posts to its own address, and the query with its state lasts from the first GET through a
 * refusal to the redirect.
 */
import { Hono } from 'hono';
import { html } from 'hono/html';
import { z } from 'zod';
import { MAX_USER_NAME_LENGTH } from '../../../src/contract/constants.ts';
import {
  issueConsentCode,
  PROVIDER_IDS,
  PROVIDER_NAMES,
  type ProviderId,
} from '../../student/accounts/socialProviders.ts';
import type { Service } from '../../student/service.ts';
import { page } from './layout.ts';

/**
 * Trimming runs before the checks, so a name of three spaces has length 0 and is refused, and an
 * email typed with capitals or outer spaces is brought to lower case before it is checked.
 */
const identitySchema = z.object({
  name: z.string().trim().min(1).max(MAX_USER_NAME_LENGTH),
  email: z.string().trim().toLowerCase().pipe(z.email()),
});

/** Where Google's and Apple's own sign-in pages would be. */
export function consentPages(service: Service) {
  const app = new Hono();

  for (const provider of PROVIDER_IDS) {
    app.get(`/${provider}`, (c) => c.html(consentForm(service, provider)));

    app.post(`/${provider}`, async (c) => {
      // Always this service's own callback, whatever address the request names.
      const answer = (fields: Record<string, string>) => {
        // The state stands after the spread, so no field can replace it. A request without one
        // sends it back empty.
        const query = new URLSearchParams({ ...fields, state: c.req.query('state') ?? '' });
        return c.redirect(`/api/auth/callback/${provider}?${query.toString()}`, 303);
      };

      const form = Object.fromEntries(new URLSearchParams(await c.req.text()));
      // This comes before the check because Cancel posts the form without validation: empty fields
      // with an error still have to lead back to the callback, not to a 400.
      if (form.error) return answer({ error: form.error });
      const { data: identity } = identitySchema.safeParse(form);
      // The raw fields go back, not parsed ones, so the inputs show what was typed.
      if (!identity) return c.html(consentForm(service, provider, form), 400);
      return answer({ code: issueConsentCode(service.db, provider, identity) });
    });
  }

  return app;
}

/**
 * On a GET there is no `refused`: the alert is left out and the inputs are empty.
 */
function consentForm({ testMode }: Service, provider: ProviderId, refused?: Record<string, string>) {
  const name = PROVIDER_NAMES[provider];

  return page(
    `Continue with ${name}`,
    html`<p class="muted">
        This page is a stand-in, and nothing is sent to ${name}. It asks for no password: anybody at this machine may
        use it, under any address.
      </p>
      <form method="post" class="card">
        ${refused && html`<p role="alert">Enter a name and a full email address.</p>`}
        <label>
          Name
          <input
            name="name"
            value="${refused?.name}"
            maxlength="${MAX_USER_NAME_LENGTH}"
            autocomplete="name"
            required
            autofocus
          />
        </label>
        <label>
          Email
          <input name="email" value="${refused?.email}" type="email" autocomplete="email" required />
        </label>
        <button>Continue</button>
        <button name="error" value="access_denied" class="quiet" formnovalidate>Cancel</button>
        ${testMode && html`<button name="error" value="server_error" class="quiet" formnovalidate>Refuse</button>`}
      </form>`,
  );
}
