import type { AnyContractRouter } from '@orpc/contract';
import { OpenAPILink } from '@orpc/openapi-client/fetch';
import { streamingFetch } from '@/platform/network/streamingFetch';
import { serviceUrl } from '@/service/addresses';
import { currentAuthRequestGeneration, handleAuthErrorResponse } from '@/service/auth/guard';
import { authRequestHeaders } from '@/service/auth/requestHeaders';
import { ApiError, decodeApiErrorResponse } from '@/service/errors';
import { pause } from '@/service/pause';
import { apiRetryPolicy, type RetryPolicy } from '@/service/retryPolicy';

/** What one call may set differently from `apiRetryPolicy`. */
export type CallContext = Partial<Pick<RetryPolicy, 'retry' | 'retryDelay'>>;

type Call = { path: readonly string[]; context: CallContext; signal?: AbortSignal; next: () => Promise<unknown> };

/** Carries the calls of a contract that the service serves under `basePath`. */
export function createLink(contract: AnyContractRouter, basePath: string) {
  return new OpenAPILink<CallContext>(contract, {
    url: () => serviceUrl(basePath),
    headers: authRequestHeaders,
    interceptors: [guardSession, retryOpening],
    clientInterceptors: [
      // An input that leaves nothing for the body sends none.
      (call) =>
        JSON.stringify(call.request.body) === '{}'
          ? call.next({ ...call, request: { ...call.request, body: undefined } })
          : call.next(),
    ],
    fetch: async (request, init) => {
      const answer = await streamingFetch(request, init);
      if (!answer.ok) throw await failureOf(answer);
      return answer;
    },
  });
}

async function guardSession({ next }: Call) {
  const generation = currentAuthRequestGeneration();
  try {
    return await next();
  } catch (error) {
    if (error instanceof ApiError && generation === currentAuthRequestGeneration()) {
      handleAuthErrorResponse(error.status, error.data);
    }
    throw error;
  }
}

/** Retries until an answer begins. The library's own retries would also reconnect streams, behind their owner's back. */
async function retryOpening({ path, context, signal, next }: Call) {
  const { retry = apiRetryPolicy.retry, retryDelay = apiRetryPolicy.retryDelay } = context;

  for (let attemptIndex = 0; ; attemptIndex++) {
    try {
      return await next();
    } catch (error) {
      const attempt = { path, error, attemptIndex };
      if (signal?.aborted || attemptIndex >= retry || !apiRetryPolicy.shouldRetry(attempt)) throw error;
      await pause(retryDelay(attempt), signal);
    }
  }
}

async function failureOf(answer: Response) {
  const { status } = answer;
  const body = parseIfJson(await answer.text().catch(() => ''));
  return (
    decodeApiErrorResponse(body, answer) ??
    new ApiError({ status, code: `HTTP_${status}`, message: `Request failed with status ${status}`, data: body })
  );
}

function parseIfJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}
