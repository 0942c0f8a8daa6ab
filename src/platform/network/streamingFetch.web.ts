import { requestCredentials } from '@/platform/network/authTransport';

/** Sends a request; a browser's own client hands over an answer piece by piece, as event streams need. */
export function streamingFetch(request: Request, init: Pick<RequestInit, 'redirect'>): Promise<Response> {
  return fetch(request, { ...init, credentials: requestCredentials });
}
