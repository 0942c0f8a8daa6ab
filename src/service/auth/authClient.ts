import { createAuthClient } from 'better-auth/react';
import { ANSWER_WITHIN_MS } from '@/contract/constants';
import { requestCredentials, sessionFetch, sessionPlugin } from '@/platform/network/authTransport';
import { API_URL } from '@/service/addresses';

/** The client of the account service: sign-in, the session and its cookie. */
export const authClient = createAuthClient({
  baseURL: API_URL,
  basePath: '/api/auth',
  // Without a limit, a dead connection would lock the form that waits for its answer.
  fetchOptions: { credentials: requestCredentials, customFetchImpl: sessionFetch, timeout: ANSWER_WITHIN_MS },
  plugins: [sessionPlugin],
});
