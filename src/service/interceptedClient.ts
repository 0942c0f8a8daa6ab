// Reached only through httpClient.ts, which keeps it out of the first load.
import axios, { isAxiosError, type AxiosInstance } from 'axios';
import axiosRetry, { exponentialDelay, isIdempotentRequestError } from 'axios-retry';
import { ANSWER_WITHIN_MS } from '@/contract/constants';
import { currentAuthRequestGeneration, handleAuthErrorResponse } from '@/service/auth/guard';
import { authRequestHeaders } from '@/service/auth/requestHeaders';

const SETTINGS = { timeout: ANSWER_WITHIN_MS };

export const bareClient = axios.create(SETTINGS);

export function createInterceptedClient() {
  const client = axios.create(SETTINGS);
  setupAuthInterceptor(client);
  setupRetryInterceptor(client);
  return client;
}

function setupAuthInterceptor(client: AxiosInstance) {
  const generations = new WeakMap<object, number>();

  client.interceptors.request.use(async (config) => {
    generations.set(config, currentAuthRequestGeneration());
    config.headers.set(await authRequestHeaders(), true);
    // A browser still sends the cookie to its own origin; a phone leaves its cookie store out.
    config.withCredentials = false;
    return config;
  });

  client.interceptors.response.use(undefined, (error: unknown) => {
    if (isAxiosError(error) && error.config && generations.get(error.config) === currentAuthRequestGeneration()) {
      const status = error.response?.status;
      const isRefusedSignIn = status === 401 && isAuthEndpoint(error.config.url);
      if (!isRefusedSignIn) handleAuthErrorResponse(status, error.response?.data);
    }
    throw error;
  });
}

function setupRetryInterceptor(client: AxiosInstance) {
  axiosRetry(client, { retries: 2, retryDelay: exponentialDelay, retryCondition: isIdempotentRequestError });
}

function isAuthEndpoint(url = '') {
  const [path = ''] = url.split('?');
  return path.includes('/api/auth/') || path.includes('/api/v2/auth/');
}

/** The parts of a failure that are safe to pass on. */
export function describeFailure(error: unknown) {
  if (!isAxiosError<unknown>(error)) return { message: error instanceof Error ? error.message : String(error) };
  return { message: error.message, code: error.code, status: error.response?.status, data: error.response?.data };
}
