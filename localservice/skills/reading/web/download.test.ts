/*
 * Runs the page fetcher against a small local server that answers by path: redirects, packed,
 * oversized and missing pages. The tests share its list of visited paths, which shows whether a
 * request ever arrived. Where the server itself has to be reached, a test passes its own address
 * rule instead of isPublicAddress.
 */
import assert from 'node:assert/strict';
import dns from 'node:dns/promises';
import { syncBuiltinESMExports } from 'node:module';
import { test } from 'node:test';
import { gzipSync } from 'node:zlib';
import { startTestSite } from '../../../testing/testSite.ts';
import { download, isPublicAddress } from './download.ts';

const visited: string[] = [];
const site = await startTestSite(({ url = '' }, response) => {
  // Noted before any answer is chosen, so a path is listed whatever the client makes of the reply.
  visited.push(url);
  const target = new URL(url, site).searchParams.get('to');
  if (target || url === '/loop') response.writeHead(302, { Location: target ?? url }).end();
  else if (url === '/packed') response.writeHead(200, { 'Content-Encoding': 'gzip' }).end(gzipSync('Hello'));
  else if (url === '/bomb') response.writeHead(200, { 'Content-Encoding': 'gzip' }).end(gzipSync(Buffer.alloc(30e6)));
  else if (url === '/huge') response.end(Buffer.alloc(30e6));
  else response.writeHead(404).end();
});
const { port } = new URL(site);

test('only public addresses count as public', () => {
  const notPublic =
    '127.0.0.1 0.0.0.0 10.1.2.3 172.31.0.1 192.168.1.1 169.254.169.254 100.64.0.1 ::1 :: ::ffff:7f00:1 fd00::1 fe80::1';
  assert.deepEqual(notPublic.split(' ').filter(isPublicAddress), []);
  assert.ok(['93.184.216.34', '172.32.0.1', '2606:2800:220:1::1'].every(isPublicAddress));
});

test('this machine is never asked, however its address is written, and not after a redirect either', async () => {
  // The URL parser turns 2130706433 (127 · 2²⁴ + 1) and 0x7f.1 into 127.0.0.1.
  for (const host of ['localhost', '127.0.0.1', '2130706433', '0x7f.1', '[::1]', '[::ffff:127.0.0.1]']) {
    await assert.rejects(download(`http://${host}:${port}/secret`, isPublicAddress), /private network/, host);
  }
  // The rule lets the first address through and refuses only the one redirected to, so the check
  // has to run again on the second hop.
  const detour = download(`${site}/?to=http://127.0.0.2:${port}/secret`, (address) => address === '127.0.0.1');
  await assert.rejects(detour, /private network/);
  assert.ok(!visited.includes('/secret'));
});

test('a name that nobody has is told from a lost connection', async (t) => {
  let isOnline = true;
  t.mock.method(dns, 'lookup', (name: string) =>
    isOnline && name === 'wikipedia.org'
      ? Promise.resolve([])
      : Promise.reject(Object.assign(new Error(), { code: 'ENOTFOUND' })),
  );
  // download.ts imports lookup by name. Such bindings see a replaced property of the module only
  // after this call, and again after the mock is restored.
  syncBuiltinESMExports();
  await assert.rejects(
    download('https://exmaple.org', () => true),
    /no site at that address/,
  );
  isOnline = false;
  await assert.rejects(
    download('https://exmaple.org', () => true),
    /can't be reached/,
  );
  t.mock.restoreAll();
  syncBuiltinESMExports();
});

test('a page is followed and unpacked, within bounds', async () => {
  assert.equal(String((await download(`${site}/?to=/packed`, () => true)).bytes), 'Hello');
  // The huge body breaks the limit as it arrives, the bomb only once it is unpacked.
  const cases = [
    ['/missing', /status 404/],
    ['/loop', /keeps sending/],
    ['/?to=file:///etc/passwd', /other than a web page/],
    ['/huge', /larger than 20 MB/],
    ['/bomb', /larger than 20 MB/],
  ] as const;
  for (const [path, reason] of cases)
    await assert.rejects(
      download(site + path, () => true),
      reason,
      path,
    );
});
