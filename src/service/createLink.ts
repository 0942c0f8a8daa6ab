import type { AnyContractRouter } from '@orpc/contract';
import { OpenAPILink } from '@orpc/openapi-client/fetch';
import { streamingFetch } from '@/platform/network/streamingFetch';
import { serviceUrl } from '@/service/addresses';
import { bindToUser, currentAuthRequestGeneration, handleAuthErrorResponse } from '@/service/auth/guard';
import { authRequestHeaders } from '@/service/auth/requestHeaders';
import { ApiError, decodeApiErrorResponse, isNotFoundError } from '@/service/errors';
import { notFoundAnswers } from '@/service/notFoundAnswers';
import { withinTime } from '@/service/pause';
import { withRetries, type Call, type CallContext } from '@/service/retries';
import { answerWithinMs, apiRetryPolicy } from '@/service/routePolicy';

type LazyAnswer = { headers: Record<string, unknown>; body: () => Promise<unknown> };
type InterceptedCall = Call & { next: () => Promise<unknown> };

/** For the rest of an answer that has begun: a slow line takes its time. */
const REST_WITHIN_MS = 150_000;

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
      (call) => limitWait(call, (signal) => call.next({ ...call, request: { ...call.request, signal } })),
    ],
    fetch: async (request, init) => {
      const answer = await streamingFetch(request, init);
      if (!answer.ok) throw await failureOf(answer);
      if (isFromElsewhere(answer))
        throw new Error('The answer came from elsewhere: this connection does not reach the service.');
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

/** Some networks swallow a request, and neither a phone nor a browser gives one up by itself. */
async function limitWait<Answer extends LazyAnswer>(
  { path, signal }: Pick<Call, 'path' | 'signal'>,
  send: (signal: AbortSignal) => Promise<Answer>,
) {
  const connection = new AbortController();
  const drop = () => connection.abort(signal?.reason);
  if (signal?.aborted) drop();
  signal?.addEventListener('abort', drop);
  try {
    const answer = await withinTime(answerWithinMs(path), send(connection.signal));
    // How long an open stream may be silent is for its owner to say.
    if (String(answer.headers['content-type']).startsWith('text/event-stream')) return answer;
    await withinTime(REST_WITHIN_MS, answer.body());
    signal?.removeEventListener('abort', drop);
    return answer;
  } catch (error) {
    drop();
    throw error;
  }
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
