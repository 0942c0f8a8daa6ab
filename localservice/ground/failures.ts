import { ORPCError } from '@orpc/server';
import type { ApiErrorBody, ApiErrorCode } from '../../src/contract/errorCodes.ts';

/** Thrown by a procedure, it becomes the answer. Anything else that is thrown is logged and answered 500. */
export function failure(status: number, code: ApiErrorCode, message: string) {
  return new ORPCError(code, { status, message });
}

/** Also the answer for what belongs to somebody else, so that ids can't be probed. */
export function notFound(what: string, code: ApiErrorCode = 'RESOURCE_NOT_FOUND') {
  return failure(404, code, `${what} not found`);
}

export function errorBody({ code, message }: { code: string; message: string }): ApiErrorBody {
  return { status: 'error', errorCode: code, message };
}
