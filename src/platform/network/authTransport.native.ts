import { expoClient } from '@better-auth/expo/client';
import type { BetterAuthClientPlugin } from 'better-auth/client';
import * as SecureStore from 'expo-secure-store';
import { consentAnswer, type ConsentAnswer } from '@/platform/network/consentAnswer';
import { onLink } from '@/platform/otherApps/links.native';
import { buildSettings } from '@/platform/system/buildSettings';

type FlowRequest = { provider: string; callbackURL?: string; idToken?: object };

const phonePlugin = expoClient({ scheme: buildSettings.appScheme, storagePrefix: 'kestova', storage: SecureStore });

/** Keeps the session cookie in the phone's secure store; `getCookie` reads it for the "Cookie" header. */
export const sessionPlugin = {
  ...phonePlugin,
  // Typed without the two overrides, so that they keep the library's own signatures.
  getActions($fetch, $store): { getCookie: () => Promise<string> } {
    /** The plug-in shows the consent page during the call, but doesn't tell how it ended. The link back does. */
    const withOutcome =
      (path: string) =>
      async ({ callbackURL = '/', ...request }: FlowRequest): Promise<ConsentAnswer> => {
        const send = (body: object) => $fetch<{ url?: string }>(path, { method: 'POST', body });
        if (request.idToken) return send(request);

        const returnUrl = `${buildSettings.appScheme}://${callbackURL}`;
        let returnedTo: string | undefined;
        const stopListening = onLink((url) => {
          if (url.startsWith(returnUrl)) returnedTo = url;
        });
        const body = { ...request, callbackURL: returnUrl, errorCallbackURL: returnUrl };
        const started = await send(body).finally(stopListening);
        return consentAnswer(started, returnedTo);
      };

    const actions = {
      ...phonePlugin.getActions($fetch, $store),
      signIn: { social: withOutcome('/sign-in/social') },
      linkSocial: withOutcome('/link-social'),
    };
    return actions;
  },
} satisfies BetterAuthClientPlugin;

/** The system's cookie store plays no part: the session travels only in the header. */
export const requestCredentials: RequestCredentials = 'omit';

/** The plug-in drops the stored cookie before it sends a sign-out, so one that fails needs no care here. */
export function sessionFetch(input: string | URL | Request, init?: RequestInit) {
  return fetch(input, init);
}
