// The plain HTTP client. Only a rarely opened screen needs it, so its library loads with the first request.
import type { AxiosInstance } from 'axios';
import { HttpClientError } from '@/service/errors';

let wantsInterceptors = false;
let intercepted: AxiosInstance | undefined;

/** Gives every later request the service's headers, the session guard and retries. Run once at start. */
export function setupInterceptors() {
  wantsInterceptors = true;
}

async function send<Body>(method: 'GET' | 'DELETE', url: string) {
  const { createInterceptedClient, bareClient, describeFailure } = await import('@/service/interceptedClient');
  const client = wantsInterceptors ? (intercepted ??= createInterceptedClient()) : bareClient;
  try {
    // The whole answer would carry the request's settings, session cookie included, into a caller's log.
    const { status, data } = await client.request<Body>({ method, url });
    return { status, data };
  } catch (error) {
    throw new HttpClientError(describeFailure(error));
  }
}

/** Takes full addresses (see `serviceUrl`) and fails with an `HttpClientError`. */
export const httpClient = {
  get: <Body = unknown>(url: string) => send<Body>('GET', url),
  delete: <Body = unknown>(url: string) => send<Body>('DELETE', url),
};
