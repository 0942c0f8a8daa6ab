import { getOAuthState } from 'better-auth/api';
import { genericOAuth } from 'better-auth/plugins/generic-oauth';
import type { Database } from '../../ground/database/database.ts';
import { issueTicket, redeemTicket } from './tickets.ts';

export const CONSENT_PATH = '/local/consent';
export const PROVIDER_NAMES = { google: 'Google', apple: 'Apple' };

export type ProviderId = keyof typeof PROVIDER_NAMES;
type Identity = { name: string; email: string };

export const PROVIDER_IDS = Object.keys(PROVIDER_NAMES) as ProviderId[];

export const consentPageUrl = (origin: string, provider: ProviderId) => `${origin}${CONSENT_PATH}/${provider}`;

/** The code with which the consent page vouches for somebody. */
export function issueConsentCode(db: Database, provider: ProviderId, identity: Identity) {
  return issueTicket(db, `consent:${provider}`, JSON.stringify(identity));
}

/**
 * Google and Apple as the app knows them, with the local consent page in the place of their own. `onSignIn` runs before
 * the account of somebody who signs in is looked for.
 */
export function socialProviders(db: Database, origin: string, onSignIn: (email: string) => Promise<void>) {
  return genericOAuth({
    config: PROVIDER_IDS.map((providerId) => ({
      providerId,
      clientId: 'kestova',
      authorizationUrl: consentPageUrl(origin, providerId),
      pkce: false,
      // There is nobody to exchange the code with, so it serves as the access token and is redeemed below.
      getToken: ({ code }) => Promise.resolve({ accessToken: code }),
      async getUserInfo({ accessToken = '' }) {
        const content = redeemTicket(db, `consent:${providerId}`, accessToken);
        if (!content) return null;
        const identity = JSON.parse(content) as Identity;
        if (!(await getOAuthState())?.link) await onSignIn(identity.email);
        return { ...identity, id: identity.email, emailVerified: true };
      },
    })),
  });
}
