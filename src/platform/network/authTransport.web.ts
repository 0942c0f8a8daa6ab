import type { BetterAuthClientPlugin } from 'better-auth/client';
import { consentAnswer, type ConsentAnswer } from '@/platform/network/consentAnswer';
import { clearSignedOutMark, fetchHonouringSignOut } from '@/platform/network/signedOutMark.web';
import { openAuthSession } from '@/platform/otherApps/inAppBrowser.web';

type FlowRequest = { provider: string; callbackURL?: string };

/** The browser keeps the session cookie out of a script's reach and sends it by itself. */
export const sessionPlugin = {
  id: 'browser-session',
  // Typed as the phone's, so that the two overrides keep the library's own signatures.
  getActions($fetch, $store): { getCookie: () => Promise<string> } {
    /** Takes the place of the library's call, which would leave the page and lose the app's state. */
    const inPopUp =
      (path: string, onSuccess?: () => Promise<void>) =>
      async ({ callbackURL = '/', ...request }: FlowRequest): Promise<ConsentAnswer> => {
        const body = { ...request, callbackURL, errorCallbackURL: callbackURL, disableRedirect: true };
        const answer = await runFlow($fetch<{ url?: string }>(path, { method: 'POST', body }), callbackURL);
        if (answer.data) await onSuccess?.();
        $store.notify('$sessionSignal');
        return answer;
      };

    const actions = {
      getCookie: () => Promise.resolve(''),
      signIn: { social: inPopUp('/sign-in/social', clearSignedOutMark) },
      linkSocial: inPopUp('/link-social'),
    };
    return actions;
  },
} satisfies BetterAuthClientPlugin;

export const requestCredentials: RequestCredentials = 'same-origin';

export const sessionFetch = fetchHonouringSignOut;

async function runFlow(start: Promise<ConsentAnswer>, returnUrl: string): Promise<ConsentAnswer> {
  // The window has to open while the tap still counts, so before its address is known.
  const address = start.then(({ data }) => data?.url || Promise.reject(new Error('No sign-in address came back')));
  const [outcome] = await Promise.allSettled([openAuthSession(address, returnUrl)]);

  const started = await start;
  if (started.error) return started;
  if (outcome.status === 'rejected') throw outcome.reason;
  return consentAnswer(started, outcome.value.type === 'returned' ? outcome.value.url : undefined);
}
