import { fetch } from 'expo/fetch';
import { requestCredentials } from '@/platform/network/authTransport';

/** Sends a request with the HTTP client that hands over an answer piece by piece, as event streams need. */
export async function streamingFetch(request: Request, init: Pick<RequestInit, 'redirect'>): Promise<Response> {
  const { url, method, headers, signal } = request;
  const body = method === 'GET' || method === 'HEAD' ? undefined : await request.text();
  return fetch(url, { ...init, method, headers, signal, body, credentials: requestCredentials });
}
