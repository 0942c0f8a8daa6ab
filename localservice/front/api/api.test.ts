import assert from 'node:assert/strict';
import { mock, test } from 'node:test';
import { isContractProcedure, type AnyContractRouter } from '@orpc/contract';
import { Hono } from 'hono';
import { apiContract } from '../../../src/contract/apiContract.ts';
import type { ApiErrorBody } from '../../../src/contract/errorCodes.ts';
import { signInTestUser, testApi } from '../../testing/testClient.ts';
import { startTestServer } from '../../testing/testServer.ts';

const server = await startTestServer({ webApp: new Hono().all('*', (c) => c.html('the app')) });
const { origin, service } = server;

function routesOf(contract: AnyContractRouter, name = ''): { name: string; method: string; path: string }[] {
  if (!isContractProcedure(contract)) {
    return Object.entries(contract).flatMap(([key, part]) => routesOf(part, name ? `${name}.${key}` : key));
  }
  const { method = 'POST', path = '' } = contract['~orpc'].route;
  return [{ name, method, path: path.replaceAll(/\{\w+\}/g, 'a'.repeat(24)) }];
}

async function send(method: string, path: string, { cookie = '', body }: { cookie?: string; body?: string } = {}) {
  const answer = await fetch(origin + path, { method, body, headers: { cookie, 'Content-Type': 'application/json' } });
  const { errorCode, message } = (await answer.json()) as Partial<ApiErrorBody>;
  return { status: answer.status, errorCode, message };
}

const testSwitch = (path: string, body: object) =>
  fetch(`${origin}/local/test/${path}`, { method: 'POST', body: JSON.stringify(body) });

const isOpen = (name: string) => /^(public|email)\./.test(name);

test('every procedure but the public and e-mail ones asks for a session before anything else', async () => {
  for (const { name, method, path } of routesOf(apiContract)) {
    const { status, errorCode } = await send(method, `/api/v2${path}`);
    if (isOpen(name)) assert.ok(status !== 401 && errorCode !== 'ROUTE_NOT_FOUND', name);
    else assert.deepEqual({ name, status, errorCode }, { name, status: 401, errorCode: 'UNAUTHORIZED' });
  }
});

test('a page of another origin changes nothing, though the browser sends the cookie along', async () => {
  const { api, cookie } = await signInTestUser(server);
  const create = async (from: string) => {
    const headers = { cookie, origin: from, 'Content-Type': 'application/json' };
    return fetch(`${origin}/api/v2/studysets/folder`, {
      method: 'POST',
      headers,
      body: JSON.stringify({ name: from }),
    });
  };

  for (const foreign of ['http://localhost:1', `${origin}0`, 'null']) {
    assert.equal((await create(foreign)).status, 403, foreign);
  }
  await create(origin);
  assert.deepEqual(
    (await api.folders.list({})).folders.map(({ name }) => name),
    [origin],
  );
});

test('an account that awaits deletion can do nothing but restore itself', async () => {
  const { id, cookie, api } = await signInTestUser(server);
  await testSwitch('users/pending-deletion', { userId: id });

  for (const { name, method, path } of routesOf(apiContract)) {
    if (isOpen(name) || name === 'users.restore') continue;
    const { status, errorCode } = await send(method, `/api/v2${path}`, { cookie });
    assert.deepEqual({ name, status, errorCode }, { name, status: 403, errorCode: 'ACCOUNT_PENDING_DELETION' });
  }
  await api.users.restore();
  await api.users.getProfile();
});

test('refusals come in one form, with the most telling code', async () => {
  const { cookie } = await signInTestUser(server);
  const cases = [
    ['GET', '/api/v2/nothing-here', undefined, 404, 'ROUTE_NOT_FOUND'],
    ['GET', '/api/v1/users', undefined, 404, 'ROUTE_NOT_FOUND'],
    ['PUT', '/api/v2/users', '{"theme":"pink"}', 400, 'INVALID_PROFILE_UPDATE'],
    ['POST', '/api/v2/upload/presign', '{"files":[]}', 400, 'VALIDATION_ERROR'],
    ['POST', '/api/v2/upload/presign', '{"files":', 400, 'VALIDATION_ERROR'],
    ['DELETE', '/api/v2/studysets/bulk-delete', '{"studySetIds":["no id"]}', 400, 'VALIDATION_ERROR'],
    ['POST', '/api/v2/support/contact', '{"category":"Other","message":"Hello"}', 501, 'SERVER_ERROR'],
  ] as const;

  for (const [method, path, body, status, errorCode] of cases) {
    const { message, ...answer } = await send(method, path, { cookie, body });
    assert.deepEqual({ path, ...answer }, { path, status, errorCode });
    assert.ok(message);
  }
  assert.equal((await send('PUT', '/api/v2/users/', { cookie })).message, 'Provide a profile field to update');
});

test('a fault of the service is logged, and its details stay out of the answer', async () => {
  const { cookie } = await signInTestUser(server);
  const log = mock.method(console, 'error', () => {});
  mock.method(service.uploads, 'listPending', () => assert.fail('a private detail'));

  const { status, errorCode, message } = await send('GET', '/api/v2/upload/pending', { cookie });
  assert.deepEqual([status, errorCode, log.mock.callCount()], [500, 'SERVER_ERROR', 1]);
  assert.doesNotMatch(message ?? '', /private/);
  mock.restoreAll();
});

test('an unknown API version is recorded and served', async () => {
  const answer = await fetch(`${origin}/api/v2/public/app-version`, { headers: { 'X-Api-Version': '1999-01-01' } });
  assert.equal(answer.status, 200);
  assert.ok(service.db.get(`SELECT 1 FROM api_versions WHERE version = '1999-01-01'`));
});

test('a profile changes field by field, and only for its owner', async () => {
  const [{ api, email }, other] = [await signInTestUser(server), await signInTestUser(server)];
  const studySetSort = { sortBy: 'custom', sortDirection: 'asc' } as const;
  const changes = [
    { theme: 'dark' },
    { language: 'de' },
    { studySetSort },
    { soundEffects: false },
    { name: '' },
  ] as const;
  for (const change of changes) await api.users.update(change);

  const untouched = { profilePicture: null, emailOptOut: false };
  assert.deepEqual(await api.users.getProfile(), Object.assign({ email }, untouched, ...changes));
  assert.deepEqual(await other.api.users.getProfile(), {
    ...untouched,
    name: other.name,
    email: other.email,
    language: 'en',
    theme: 'system',
  });
});

test('a user who chose no language keeps the one that their app speaks', async () => {
  const { cookie } = await signInTestUser(server);
  const answer = await fetch(`${origin}/api/v2/users`, { headers: { cookie, 'Accept-Language': 'pt-BR' } });
  assert.equal(((await answer.json()) as { language: string }).language, 'pt-BR');
});

test('a push token follows the last user of its device', async () => {
  const users = [await signInTestUser(server), await signInTestUser(server)];
  for (const { api } of users) await api.notifications.registerPushToken({ token: 'one-phone', platform: 'android' });

  const owners = service.db.all<{ id: string }>(`SELECT user_id AS id FROM push_tokens WHERE token = 'one-phone'`);
  assert.deepEqual(
    owners.map(({ id }) => id),
    [users[1]?.id],
  );
});

test('the switches age and end the sessions of one user', async () => {
  const [{ id, cookie, api }, other] = [await signInTestUser(server), await signInTestUser(server)];

  await testSwitch('sessions/age', { userId: id });
  await api.users.getProfile();
  const headers = { cookie, origin, 'Content-Type': 'application/json' };
  const unlink = await fetch(`${origin}/api/auth/unlink-account`, {
    method: 'POST',
    headers,
    body: '{"accountId":"a"}',
  });
  assert.equal(((await unlink.json()) as { code: string }).code, 'SESSION_NOT_FRESH');

  await testSwitch('sessions/end', { userId: id });
  await assert.rejects(api.users.getProfile(), { status: 401 });
  await other.api.users.getProfile();
});

test('calls leave the renewal of a session to the account service, which renews the cookie with it', async () => {
  const { id, cookie, api } = await signInTestUser(server);
  const { internalAdapter } = await service.accounts.$context;
  for (const { token } of await internalAdapter.listSessions(id)) {
    await internalAdapter.updateSession(token, { expiresAt: new Date(Date.now() + 60 * 60_000) });
  }

  await api.users.getProfile();
  const { headers } = await fetch(`${origin}/api/auth/get-session`, { headers: { cookie } });
  assert.match(headers.get('Set-Cookie') ?? '', /session_token=.*HttpOnly; SameSite=Lax/);
});

test('switched version limits hold only for the browser that asked for them', async () => {
  const limits = { min_android: '99.0.0', latest_android: '99.1.0' };
  const [cookie] = (await testSwitch('version-limits', limits)).headers.getSetCookie()[0]?.split(';') ?? [];

  assert.deepEqual((await testApi(origin, cookie).public.getAppVersion()).data, limits);
  assert.match((await testApi(origin).public.getAppVersion()).data.min_android ?? '', /^\d\.\d+\.\d+$/);
});

test('outside test mode there are no switches', async () => {
  const { origin } = await startTestServer({ testMode: false });
  for (const path of ['users', 'version-limits', 'streams/cut', 'dictation']) {
    assert.equal((await fetch(`${origin}/local/test/${path}`, { method: 'POST', body: '{}' })).status, 404, path);
  }
});
