import { expo } from '@better-auth/expo';
import { getAuthStateVerificationIdentifier } from 'better-auth';
import { APIError, createAuthEndpoint } from 'better-auth/api';
import { z } from 'zod';
import { consentPageUrl, PROVIDER_IDS } from './socialProviders.ts';

const STATE_COOKIE_SECONDS = 300;

/**
 * The plug-in for phones. Their browser shares no cookies with the app, so it passes by here for the cookie that
 * ties it to the flow. The plug-in's own endpoint for that leads only to other hosts, and not to our consent pages.
 */
export function phoneSignIn(origin: string) {
  const consentPages = PROVIDER_IDS.map((provider) => consentPageUrl(origin, provider));

  const expoAuthorizationProxy = createAuthEndpoint(
    '/expo-authorization-proxy',
    { method: 'GET', query: z.object({ authorizationURL: z.url() }) },
    async (call) => {
      const { internalAdapter, createAuthCookie, secret } = call.context;
      const page = new URL(call.query.authorizationURL);
      const state = page.searchParams.get('state') ?? '';

      // Session cookies are signed with the same secret, so nothing is signed that the service didn't issue.
      const flow = await internalAdapter.findVerificationValue(getAuthStateVerificationIdentifier(state));
      if (!flow || !consentPages.includes(page.origin + page.pathname)) {
        throw new APIError('BAD_REQUEST', { message: 'Start signing in again from Kestova' });
      }

      const { name, attributes } = createAuthCookie('state', { maxAge: STATE_COOKIE_SECONDS });
      await call.setSignedCookie(name, state, secret, attributes);
      throw call.redirect(page.href);
    },
  );

  return { ...expo(), endpoints: { expoAuthorizationProxy } };
}
