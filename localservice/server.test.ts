import assert from 'node:assert/strict';
import { once } from 'node:events';
import { mkdirSync, writeFileSync } from 'node:fs';
import { get, type IncomingMessage } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { test } from 'node:test';
import { gzipSync } from 'node:zlib';
import { builtApp } from './front/web/builtApp.ts';
import { startTestServer, temporaryFolder } from './testing/testServer.ts';

const build = temporaryFolder();
mkdirSync(join(build, '_expo'));
writeFileSync(join(build, 'index.html'), 'the app');
writeFileSync(join(build, '_expo/entry-1a2b.js'), 'its script');
writeFileSync(join(build, '_expo/entry-1a2b.js.gz'), gzipSync('its script'));

const { origin, http } = await startTestServer({ webApp: builtApp(build), testMode: false });
const { address, port } = http.address() as AddressInfo;

test("every app link gets the app's page, which is never kept", async () => {
  for (const path of ['/', '/shared/folder/abc', '/reset-password?token=1']) {
    const response = await fetch(origin + path);
    assert.equal(await response.text(), 'the app', path);
    assert.equal(response.headers.get('cache-control'), 'no-cache', path);
  }
});

test('the page with the mails is never kept, nor shown within another', async () => {
  const { headers } = await fetch(`${origin}/local`);
  assert.equal(headers.get('cache-control'), 'no-store');
  assert.equal(headers.get('content-security-policy'), "frame-ancestors 'none'");
});

test('a hashed file is compressed and kept for long; a missing one is not the page', async () => {
  const script = await fetch(`${origin}/_expo/entry-1a2b.js`);
  assert.equal(await script.text(), 'its script');
  assert.equal(script.headers.get('content-encoding'), 'gzip');
  assert.match(script.headers.get('cache-control') ?? '', /immutable/);

  const missing = await fetch(`${origin}/_expo/entry-old.js`);
  assert.equal(missing.status, 404);
  assert.equal(missing.headers.get('cache-control'), 'no-cache');
});

test('it listens on loopback, answers under its own name only, and keeps the test switches shut', async () => {
  assert.equal(address, '127.0.0.1');

  const request = get({ host: address, port, path: '/local', headers: { host: `elsewhere.example:${port}` } });
  const [foreign] = (await once(request, 'response')) as [IncomingMessage];
  assert.equal(foreign.resume().headers.location, `${origin}/local`);

  assert.equal((await fetch(`${origin}/local/test/users`, { method: 'POST', body: '{}' })).status, 404);
});

test('a port that is taken gives way to a later one', async () => {
  const second = await startTestServer({ port });
  assert.ok(Number(new URL(second.origin).port) > port);
});
