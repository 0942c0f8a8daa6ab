import { createAuthClient } from 'better-auth/react';
import { requestCredentials, sessionFetch, sessionPlugin } from '@/platform/network/authTransport';
import { API_URL } from '@/service/addresses';

/** The client of the account service: sign-in, the session and its cookie. */
export const authClient = createAuthClient({
  baseURL: API_URL,
  basePath: '/api/auth',
  fetchOptions: { credentials: requestCredentials, customFetchImpl: sessionFetch },
  plugins: [sessionPlugin],
});
