import { createORPCClient, ORPCError } from '@orpc/client';
import type { AnyContractRouter, ContractRouterClient } from '@orpc/contract';
import { OpenAPILink } from '@orpc/openapi-client/fetch';
import { apiContract } from '../../src/contract/apiContract.ts';
import { API_BASE_PATH, type UploadType } from '../../src/contract/constants.ts';
import type { ApiErrorBody } from '../../src/contract/errorCodes.ts';
import type { RunningServer } from '../server.ts';
import { createTestUser, type TestUserWish } from './testUsers.ts';

export type TestApi = ContractRouterClient<typeof apiContract>;

/** A typed client over real HTTP, without retries. A refusal rejects with `{ status, code, message }`. */
export function testClient<Contract extends AnyContractRouter>(contract: Contract, url: string, cookie?: string) {
  const link = new OpenAPILink(contract, {
    url,
    headers: { cookie },
    customErrorResponseBodyDecoder(body, { status }) {
      const { errorCode = 'NO_ERROR_BODY', message } = (body ?? {}) as Partial<ApiErrorBody>;
      return new ORPCError(errorCode, { status, message });
    },
  });
  return createORPCClient<ContractRouterClient<Contract>>(link);
}

/** The service's API for the owner of the cookie, or for somebody who isn't signed in. */
export function testApi(origin: string, cookie?: string): TestApi {
  return testClient(apiContract, origin + API_BASE_PATH, cookie);
}

/** The next so many events of a stream, or all that are left. */
export async function takeEvents<Seen>(events: AsyncIterator<object>, count = Infinity) {
  const seen: Seen[] = [];
  while (seen.length < count) {
    const next = await events.next();
    if (next.done) break;
    seen.push(next.value as Seen);
  }
  return seen;
}

/** A new signed-in user, with their client as `api`. */
export async function signInTestUser({ origin, service }: RunningServer, wish?: TestUserWish) {
  const user = await createTestUser(service, wish);
  return { ...user, api: testApi(origin, user.cookie) };
}

/** Announces a file and sends its bytes, as the app does. Answers the file's address. */
export async function uploadTestFile(
  api: TestApi,
  content: string | Uint8Array,
  filename = 'notes.txt',
  contentType = 'text/plain',
  uploadType?: UploadType,
) {
  const { data } = await api.uploads.presign({
    files: [{ filename, contentType, size: Buffer.byteLength(content) }],
    uploadType,
  });
  const [target] = data.uploads;
  if (!target) throw new Error('No upload address came back.');
  const answer = await fetch(target.uploadUrl, { method: 'PUT', headers: target.headers, body: Buffer.from(content) });
  if (!answer.ok) throw new Error(`The upload was answered ${answer.status}.`);
  return target.fileUrl;
}
