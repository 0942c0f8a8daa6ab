import { OpenAPIHandler } from '@orpc/openapi/fetch';
import { ORPCError, ValidationError, type AnyProcedure } from '@orpc/server';
import { Hono } from 'hono';
import { API_BASE_PATH, API_VERSION_HEADER } from '../../../src/contract/constants.ts';
import type { ApiErrorCode } from '../../../src/contract/errorCodes.ts';
import type { Database } from '../../ground/database/database.ts';
import { errorBody, failure, notFound } from '../../ground/failures.ts';
import { ModelFailure } from '../../models/languageModel/model.ts';
import type { Service } from '../../student/service.ts';
import { apiRouter } from './apiRouter.ts';
import type { ApiContext } from './procedures.ts';

const handler = new OpenAPIHandler<ApiContext>(apiRouter, {
  clientInterceptors: [
    async (call) => {
      try {
        // A request without a body stands for an input without fields.
        return await call.next({ ...call, input: call.input ?? {} });
      } catch (error) {
        // Nobody is left to read an answer.
        if (call.signal?.aborted) throw failure(499, 'UNKNOWN_ERROR', 'The request was stopped');
        throw explain(error, call.procedure, call.path);
      }
    },
  ],
  // The library's code for a body that can't be read at all.
  customErrorResponseBodyEncoder: ({ code, message }) =>
    errorBody({ code: code === 'BAD_REQUEST' ? 'VALIDATION_ERROR' : String(code), message }),
});

/** Every procedure of the contract, and a JSON answer for any other path under /api. */
export function apiRoutes(service: Service) {
  const { db, origin } = service;

  return new Hono().all('/api/*', async (c) => {
    c.header('Cache-Control', 'no-store');
    // A page on another port of this machine is sent our cookies too. A phone names no origin.
    if ((c.req.header('Origin') ?? origin) !== origin) {
      return c.json(errorBody(failure(403, 'FORBIDDEN', 'Requests from other sites are not accepted')), 403);
    }
    recordApiVersion(db, c.req.header(API_VERSION_HEADER));

    const context = { service, db, headers: c.req.raw.headers };
    const { response } = await handler.handle(c.req.raw, { prefix: API_BASE_PATH, context });
    if (!response) return c.json(errorBody(notFound('Route', 'ROUTE_NOT_FOUND')), 404);
    return c.newResponse(response.body, response);
  });
}

function explain(error: unknown, procedure: AnyProcedure, path: readonly string[]) {
  if (error instanceof ORPCError && error.code === 'BAD_REQUEST' && error.cause instanceof ValidationError) {
    const { invalidInputErrorCode } = procedure['~orpc'].meta as { invalidInputErrorCode?: ApiErrorCode };
    return failure(400, invalidInputErrorCode ?? 'VALIDATION_ERROR', describeIssue(error.cause));
  }
  if (error instanceof ORPCError && error.code !== 'INTERNAL_SERVER_ERROR') return error;
  if (error instanceof ModelFailure) return failure(503, 'AI_UNAVAILABLE', error.message);

  console.error(`ERROR - ${path.join('.')} failed:`, error);
  return failure(500, 'SERVER_ERROR', 'Something went wrong on the service');
}

/** A rule of the contract speaks for itself; a message of the schema library needs the name of its field. */
function describeIssue({ issues: [issue], message }: ValidationError) {
  if (!issue) return message;
  const field = issue.path?.map((step) => String(typeof step === 'object' ? step.key : step)).join('.');
  const isOwnRule = 'code' in issue && issue.code === 'custom';
  return field && !isOwnRule ? `${field}: ${issue.message}` : issue.message;
}

/** No version is refused. A known one changes no row, so it costs no write. */
function recordApiVersion(db: Database, version: string | undefined) {
  if (version) db.run('INSERT OR IGNORE INTO api_versions (version, first_seen_at) VALUES (?, ?)', version, Date.now());
}
