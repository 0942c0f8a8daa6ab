/** @jest-environment node */
import { device } from '@/service/testing/fakeDevice';
import { formatWithOptions } from 'node:util';
import { api } from '@/service/api';
import { registerPendingDeletionCallback, registerSignOutCallback } from '@/service/auth/guard';
import { ApiError, isApiError, TimeoutError } from '@/service/errors';
import { json, noAnswer, page, refusal, scriptService } from '@/service/testing/scriptedService';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** The answer or the failure, after all waiting. */
async function settle(call: Promise<unknown>) {
  const outcome = call.catch((error: unknown) => error);
  await jest.runAllTimersAsync();
  return outcome;
}

const get = () => api.users.getProfile();
const put = () => api.users.update({ theme: 'dark' });
const post = () => api.users.restore();
const remove = () => api.studySets.remove({ id: 'a' });

test.each([
  [() => api.studySets.get({ id: 'a/b c' }), 'GET /studysets/a%2Fb%20c', ''],
  [() => api.studySets.search({ query: 'a&b', folderId: undefined }), 'GET /studysets/search?query=a%26b', ''],
  [() => api.studySets.removeMany({ studySetIds: ['x'] }), 'DELETE /studysets/bulk-delete', '{"studySetIds":["x"]}'],
  [() => api.studySets.rename({ id: 'a', name: ' N ' }), 'PATCH /studysets/a/rename', '{"name":" N "}'],
  [() => api.folders.moveStudySet({ id: 'a', folderId: undefined }), 'POST /studysets/a/folder', ''],
])('call %# is sent as the contract says', async (call, line, body) => {
  const requests = scriptService(json({}));
  await call();
  expect(requests.map(({ method, url }) => `${method} ${url.replace('http://service.test/api/v2', '')}`)).toEqual([
    line,
  ]);
  expect(await requests[0]?.text()).toBe(body);
});

test('headers are read afresh for every request, retries included', async () => {
  const requests = scriptService(() => {
    Object.assign(device, { cookie: 'session=1', locale: 'de' });
    return refusal(503)();
  }, json({}));
  await settle(get());

  const always = { 'x-platform': 'android', 'x-api-version': '2026-10-25' };
  expect(requests.map(({ headers }) => Object.fromEntries(headers))).toEqual([
    { ...always, 'accept-language': 'en' },
    { ...always, 'accept-language': 'de', cookie: 'session=1' },
  ]);
});

test.each([
  ['GET, 503', get, refusal(503), 3],
  ['GET, no answer', get, noAnswer(), 3],
  ['PUT, 429', put, refusal(429), 3],
  ['DELETE, 500', remove, refusal(500), 3],
  ['GET, 408', get, refusal(408), 1],
  ['GET, 404 that is no JSON', get, page(404, '{', 'application/json'), 1],
  ['GET, the page of a Wi-Fi portal', get, page(200, '<h1>Welcome</h1>'), 3],
  ['GET, 200 that is no JSON', get, page(200, '<h1>Welcome</h1>', 'application/json'), 3],
  ['POST, the page of a Wi-Fi portal', post, page(200, 'OK', 'text/plain'), 1],
  ['POST, 503', post, refusal(503), 1],
  ['POST, no answer', post, noAnswer(), 1],
])('attempts for %s', async (_, call, reply, attempts) => {
  const requests = scriptService(reply);
  expect(await settle(call())).toBeInstanceOf(Error);
  expect(requests).toHaveLength(attempts);
});

test('no logged failure holds the session', async () => {
  device.cookie = 'session=a-secret-token';
  scriptService(refusal(500));
  const logged = formatWithOptions({ depth: null, showHidden: true }, await settle(get()));
  expect(logged).toContain('status: 500');
  expect(logged).not.toContain('a-secret-token');
});

test('retries wait longer each time, and the last failure reaches the caller', async () => {
  jest.spyOn(Math, 'random').mockReturnValue(0.5);
  const start = Date.now();
  const requests = scriptService(refusal(500), refusal(502), refusal(503));

  expect(await settle(get())).toMatchObject({ status: 503 });
  expect(requests.map(({ sentAt }) => sentAt - start)).toEqual([0, 220, 660]);
});

test.each([
  ['a usual call', get, 20],
  ['the opening of a stream', () => api.solve.structured({ text: '2 + 2' }), 20],
  ['a call that Google has to answer first', () => api.uploads.authorizeGoogleDrive({ appScheme: 'kestova' }), 30],
  ['a call that waits for a voice', () => api.studyMethods.podcast.get({ id: 'a' }), 150],
])('%s that nobody answers is given up after %d seconds', async (_, call, seconds) => {
  const start = Date.now();
  const requests = scriptService(() => new Promise(() => {}));
  const failure = await settle(call());
  expect([failure instanceof TimeoutError, (Date.now() - start) / 1000]).toEqual([true, seconds]);
  expect(requests.map(({ signal }) => signal.aborted)).toEqual([true]);
});

test('an answer may take longer once it has begun, but not for ever', async () => {
  const stalled = (seconds: number) => () => {
    const start = (controller: ReadableStreamDefaultController<Uint8Array>) =>
      void setTimeout(() => {
        controller.enqueue(new TextEncoder().encode('{"name":"Ada"}'));
        controller.close();
      }, seconds * 1000);
    return new Response(new ReadableStream({ start }), { headers: { 'Content-Type': 'application/json' } });
  };
  scriptService(stalled(100), stalled(1000));
  expect(await settle(get())).toEqual({ name: 'Ada' });
  expect((await settle(get())) instanceof TimeoutError).toBe(true);
});

test.each([
  [
    json({ status: 'error', errorCode: 'SOLVE_NOT_FOUND', message: 'Gone' }, 404),
    true,
    { code: 'SOLVE_NOT_FOUND', message: 'Gone' },
  ],
  [json({ status: 'error', errorCode: 42 }, 404), false, {}],
  [page(404, '<h1>Not Found</h1>'), false, { data: '<h1>Not Found</h1>' }],
])('failed answer %# becomes an ApiError', async (reply, isFromService, fields) => {
  scriptService(reply);
  const error = await settle(get());
  expect(error).toBeInstanceOf(ApiError);
  expect(error).toMatchObject({ status: 404, ...fields });
  expect(isApiError(error)).toBe(isFromService);
});

test.each([
  [refusal(401, 'UNAUTHORIZED'), ['sign out']],
  [refusal(403, 'ACCOUNT_PENDING_DELETION'), ['offer to restore']],
  [refusal(403, 'FORBIDDEN'), []],
  [page(403, 'ACCOUNT_PENDING_DELETION'), []],
  [noAnswer(), []],
])('failure %# reaches the caller, and the session as it should', async (reply, expected) => {
  const reactions: string[] = [];
  registerSignOutCallback(() => reactions.push('sign out'));
  registerPendingDeletionCallback(() => reactions.push('offer to restore'));
  scriptService(reply);

  expect(await settle(get())).toBeInstanceOf(Error);
  expect(reactions).toEqual(expected);
});
