import { expoClient } from '@better-auth/expo/client';
import * as SecureStore from 'expo-secure-store';
import { buildSettings } from '@/platform/system/buildSettings';

/** Keeps the session cookie in the phone's secure store; `getCookie` reads it for the "Cookie" header. */
export const sessionPlugin = expoClient({
  scheme: buildSettings.appScheme,
  storagePrefix: 'kestova',
  storage: SecureStore,
});

/** The system's cookie store plays no part: the session travels only in the header. */
export const requestCredentials: RequestCredentials = 'omit';

/** The plug-in drops the stored cookie before it sends a sign-out, so one that fails needs no care here. */
export function sessionFetch(input: string | URL | Request, init?: RequestInit) {
  return fetch(input, init);
}
