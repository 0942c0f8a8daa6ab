import type { AnyContractRouter } from '@orpc/contract';
import { OpenAPILink } from '@orpc/openapi-client/fetch';
import { streamingFetch } from '@/platform/network/streamingFetch';
import { serviceUrl } from '@/service/addresses';
import { bindToUser, currentAuthRequestGeneration, handleAuthErrorResponse } from '@/service/auth/guard';
import { authRequestHeaders } from '@/service/auth/requestHeaders';
import { ApiError, decodeApiErrorResponse, isNotFoundError } from '@/service/errors';
import { notFoundAnswers } from '@/service/notFoundAnswers';
import { withRetries, type Call, type CallContext } from '@/service/retries';
import { apiRetryPolicy } from '@/service/retryPolicy';

type InterceptedCall = Call & { next: () => Promise<unknown> };

const SERVICE_CONTENT = /^(application\/json|text\/event-stream)/i;

/** Carries the calls of a contract that the service serves under `basePath`. */
export function createLink(contract: AnyContractRouter, basePath: string) {
  return new OpenAPILink<CallContext>(contract, {
    url: () => serviceUrl(basePath),
    headers: authRequestHeaders,
    interceptors: [guardSession, reportNotFound, retryOpening],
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
      if (isFromElsewhere(answer)) throw new Error('The answer did not come from the service.');
      return answer;
    },
  });
}

async function guardSession({ next }: InterceptedCall) {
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

async function reportNotFound({ next }: InterceptedCall) {
  try {
    return await next();
  } catch (error) {
    if (isNotFoundError(error)) notFoundAnswers.notify();
    throw error;
  }
}

/** Retries until an answer begins. The library's own retries would also reconnect streams, behind their owner's back. */
function retryOpening({ next, ...call }: InterceptedCall) {
  const checkUser = call.path[0] === 'public' ? () => {} : bindToUser();
  async function attempt() {
    checkUser();
    const answer = await next();
    checkUser();
    return answer;
  }
  return withRetries(attempt, call, apiRetryPolicy);
}

/** A Wi-Fi portal answers every request with its own page, and calls that a success. It counts as no answer. */
function isFromElsewhere({ status, headers }: Response) {
  const type = headers.get('Content-Type');
  return status !== 204 && type !== null && !SERVICE_CONTENT.test(type);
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
