/** @jest-environment node */
import { device } from '@/service/testing/fakeDevice';
import { once } from 'node:events';
import { createServer, type IncomingHttpHeaders } from 'node:http';
import type { AddressInfo } from 'node:net';
import { formatWithOptions } from 'node:util';
import { serviceUrl } from '@/service/addresses';
import { api } from '@/service/api';
import { invalidateAuthRequests, registerSignOutCallback } from '@/service/auth/guard';
import { isAccountPendingDeletionError, logApiError } from '@/service/errors';
import { httpClient, setupInterceptors } from '@/service/httpClient';

const COOKIE = 'session=a-secret-token';
const PENDING = '/api/v2/upload/pending';

let answer: { status: number; errorCode?: string; meanwhile?: () => void };
let received: IncomingHttpHeaders[];
const signOut = jest.fn();

const server = createServer((request, response) => {
  received.push(request.headers);
  answer.meanwhile?.();
  response.writeHead(answer.status, { 'Content-Type': 'application/json', 'Set-Cookie': COOKIE });
  response.end(JSON.stringify({ status: 'error', errorCode: answer.errorCode }));
});

beforeAll(async () => {
  await once(server.listen(0, '127.0.0.1'), 'listening');
  device.apiUrl = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  setupInterceptors();
});
afterAll(() => void server.close().closeAllConnections());

beforeEach(() => {
  received = [];
  device.cookie = COOKIE;
  signOut.mockClear();
  registerSignOutCallback(signOut);
});

const failureOf = (path: string) => httpClient.get(serviceUrl(path)).catch((error: unknown) => error);

test('a 500 is retried twice with the session, and no logged failure holds the cookie', async () => {
  answer = { status: 500, errorCode: 'SERVER_ERROR' };
  const log = jest.spyOn(console, 'error').mockImplementation();

  const error = await failureOf(PENDING);
  expect(received.map(({ cookie, 'x-platform': platform }) => [cookie, platform])).toEqual(
    Array(3).fill([COOKIE, 'android']),
  );
  expect(error).toMatchObject({ status: 500, code: 'ERR_BAD_RESPONSE', data: { errorCode: 'SERVER_ERROR' } });

  logApiError(error);
  await api.uploads.listPending().catch(logApiError);
  const lines = log.mock.calls.map((call: unknown[]) => formatWithOptions({ depth: null, showHidden: true }, ...call));
  expect(lines).toHaveLength(2);
  expect(lines.join()).not.toContain('a-secret-token');
}, 30_000);

test.each([
  ['the pending uploads', PENDING, undefined, 1],
  ['the pending uploads, whatever the query says', `${PENDING}?from=/api/auth/`, undefined, 1],
  ['a sign-in', '/api/auth/sign-in/email', undefined, 0],
  ['a request of an earlier session', PENDING, invalidateAuthRequests, 0],
])('sign-outs after a 401 for %s', async (_, path, meanwhile, times) => {
  answer = { status: 401, meanwhile };
  expect(await failureOf(path)).toMatchObject({ status: 401 });
  expect(signOut).toHaveBeenCalledTimes(times);
});

test('its pending-deletion failure is recognised', async () => {
  answer = { status: 403, errorCode: 'ACCOUNT_PENDING_DELETION' };
  expect(isAccountPendingDeletionError(await failureOf(PENDING))).toBe(true);
});
