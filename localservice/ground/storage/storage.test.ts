/*
 * Exercises file storage over HTTP and through the service object, comparing answers with what
 * lies in the data folder. A file is announced, sent by PUT to its signed address, then read,
 * claimed, deleted or swept. One server and one folder serve all the tests, so checks that
 * `incoming` is empty rely on no other upload being under way. Each test signs in its own users,
 * which keeps their pending lists apart.
 */
import assert from 'node:assert/strict';
import { readdirSync } from 'node:fs';
import { request } from 'node:http';
import { join } from 'node:path';
import { mock, test } from 'node:test';
import { setTimeout as delay } from 'node:timers/promises';
import { signInTestUser, uploadTestFile, type TestApi } from '../../testing/testClient.ts';
import { startTestServer } from '../../testing/testServer.ts';
import { fileKeyOf, UPLOAD_ADDRESS_MS } from './addresses.ts';

const server = await startTestServer();
const { uploads, dataFolder } = server.service;

const DAY_MS = 24 * 60 * 60_000;
/**
 * `incoming` holds parts still being written and `stored` holds finished files, so the two
 * listings tell a broken delivery from a completed one.
 */
const onDisk = (folder: string) => readdirSync(join(dataFolder, 'files', folder));
const isOnDisk = (fileUrl: string) => onDisk('stored').includes(fileKeyOf(fileUrl) ?? '');
const pendingOf = async (api: TestApi) => (await api.uploads.listPending()).data.uploads;

/**
 * Only announces; nothing is on the disk yet. The size of 5 and the type match the body 'hello'
 * and the default type of `put`, so a test has to change just one thing to be refused.
 */
async function announce(api: TestApi) {
  const { data } = await api.uploads.presign({ filename: 'notes.txt', contentType: 'text/plain', size: 5 });
  return data.uploads[0] ?? assert.fail('no target');
}

/**
 * `fetch` demands `duplex: 'half'` when the body is a stream; for a string it makes no difference.
 */
function put(url: string, body: string | ReadableStream, type = 'text/plain') {
  return fetch(url, { method: 'PUT', headers: { 'Content-Type': type }, body, duplex: 'half' } as RequestInit);
}

test('a stored file is readable without a session, under its name, and can never run as the app', async () => {
  const { api } = await signInTestUser(server);
  const fileUrl = await uploadTestFile(api, '<script></script>', '../Zelle & Kern?.html', 'text/html');
  const answer = await fetch(fileUrl);

  assert.equal(await answer.text(), '<script></script>');
  // Taking the last segment works only because the slash in the name is escaped; left bare, it
  // would split the name in two.
  assert.equal(decodeURIComponent(new URL(fileUrl).pathname.split('/').at(-1) ?? ''), '../Zelle & Kern?.html');
  assert.equal(answer.headers.get('Content-Type'), 'text/html');
  assert.equal(answer.headers.get('X-Content-Type-Options'), 'nosniff');
  assert.equal(answer.headers.get('Content-Security-Policy'), 'sandbox');
  // The escaped slashes keep this key in one URL segment, so it reaches the server as a single key
  // that would climb out of the folder once decoded.
  assert.equal((await fetch(`${server.origin}/storage/files/..%2F..%2Fsecret/x`)).status, 404);
});

test('GET and HEAD serve byte ranges', async () => {
  const fileUrl = await uploadTestFile((await signInTestUser(server)).api, '0123456789');
  // With 10 bytes, '-2' starts at 10 - 2 = 8 and '8-99' is cut to end at 9. '-0' starts at 10,
  // past the last byte, hence 416. Two ranges at once don't match the pattern, so the whole file
  // comes back.
  const cases = [
    ['bytes=2-4', 206, 'bytes 2-4/10', '234'],
    ['bytes=7-', 206, 'bytes 7-9/10', '789'],
    ['bytes=-2', 206, 'bytes 8-9/10', '89'],
    ['bytes=8-99', 206, 'bytes 8-9/10', '89'],
    ['bytes=10-', 416, 'bytes */10', ''],
    ['bytes=-0', 416, 'bytes */10', ''],
    ['bytes=0-1,4-5', 200, null, '0123456789'],
  ] as const;

  for (const [range, status, contentRange, text] of cases) {
    for (const method of ['GET', 'HEAD']) {
      const answer = await fetch(fileUrl, { method, headers: { range } });
      const seen = [range, answer.status, answer.headers.get('Content-Range'), await answer.text()];
      assert.deepEqual(seen, [range, status, contentRange, method === 'GET' ? text : '']);
      // HEAD must announce the length that GET would send, though its own body is empty. The 416
      // answers are left out by `ok`.
      if (answer.ok) assert.equal(answer.headers.get('Content-Length'), String(text.length));
    }
  }
});

test('a PUT that differs from what was signed is refused and leaves no file', async () => {
  const { api } = await signInTestUser(server);
  const [{ uploadUrl, fileUrl }, other] = [await announce(api), await announce(api)];
  // A stream has no known length, so no Content-Length is sent. The early size check is then
  // skipped, and only the counting during the write can refuse the body.
  const withoutLength = (text: string) => new Blob([text]).stream();
  // All of these target one upload, with the signature checked first, then type, then length. A
  // refusal must leave it unclaimed and unfilled, or the successful PUT at the end would fail.
  const cases = [
    ['a forged signature', 403, () => put(`${uploadUrl}0`, 'hello')],
    [
      'the signature of another upload',
      403,
      () => put(uploadUrl.replace(/\?.*/, new URL(other.uploadUrl).search), 'hello'),
    ],
    ['a lengthened life', 403, () => put(uploadUrl.replace('expires=', 'expires=9'), 'hello')],
    ['another type', 400, () => put(uploadUrl, 'hello', 'text/html')],
    ['another length', 400, () => put(uploadUrl, 'hello!')],
    ['too many bytes', 400, () => put(uploadUrl, withoutLength('hello!'))],
    ['too few bytes', 400, () => put(uploadUrl, withoutLength('hell'))],
  ] as const;

  for (const [name, status, attempt] of cases) assert.equal((await attempt()).status, status, name);

  // One millisecond past the life counted from now is later than the signed expiry, which was
  // fixed earlier. The clock has to be restored before the last PUT, which uses the same address
  // again.
  const later = Date.now() + UPLOAD_ADDRESS_MS + 1;
  const clock = mock.method(Date, 'now', () => later);
  assert.equal((await put(uploadUrl, 'hello')).status, 403, 'an expired address');
  clock.mock.restore();

  // A refused write removes its part from `incoming`, and the upload isn't pending because that
  // list takes only rows with a stored time.
  assert.deepEqual([isOnDisk(fileUrl), onDisk('incoming'), await pendingOf(api)], [false, [], []]);
  assert.equal((await fetch(fileUrl)).status, 404);
  assert.equal((await put(uploadUrl, 'hello')).status, 200);
});

test(
  'a sender that goes away in the middle of a file leaves nothing behind',
  { timeout: 30_000 },
  async ({ signal }) => {
    // The announced length of 5 passes the checks, so the server starts writing, but only 2 bytes
    // are ever sent.
    const { uploadUrl, fileUrl, headers } = await announce((await signInTestUser(server)).api);
    const log = mock.method(console, 'error', () => {});
    const sending = request(uploadUrl, { method: 'PUT', headers: { ...headers, 'Content-Length': 5 } });
    // Destroying the request can emit an error, which would be thrown if nothing listened for it.
    sending.on('error', () => {}).write('he');

    // Breaking off before the part exists would not test its removal. The signal ends both waits
    // at the timeout.
    while (onDisk('incoming').length === 0) await delay(5, undefined, { signal });
    sending.destroy();
    while (onDisk('incoming').length > 0) await delay(5, undefined, { signal });
    assert.equal((await fetch(fileUrl)).status, 404);
    assert.deepEqual([isOnDisk(fileUrl), log.mock.callCount()], [false, 0]);
    log.mock.restore();
  },
);

test('a file above its limit, or of a type that is no type, gets no address', async () => {
  const { api } = await signInTestUser(server);
  const presign = (contentType: string, size: number) =>
    api.uploads.presign({ files: [{ filename: 'me.png', contentType, size }], uploadType: 'profile-picture' });

  // Exactly 5 MiB must pass, since the limit itself is allowed; one byte more is refused.
  await presign('image/png', 5 * 1024 * 1024);
  await assert.rejects(presign('image/png', 5 * 1024 * 1024 + 1), { code: 'FILE_TOO_LARGE' });
  await assert.rejects(presign('image/png\r\nSet-Cookie: a=b', 1), { code: 'INVALID_FILE_TYPE' });
});

test('an upload is pending for its owner until it is claimed or deleted', async () => {
  const [{ id, api }, stranger] = [await signInTestUser(server), await signInTestUser(server)];
  const target = await announce(api);
  await put(target.uploadUrl, 'hello');
  const unwanted = await uploadTestFile(api, 'second');
  // Newest first. Two uploads in the same millisecond are ordered by row id, so the result doesn't
  // depend on timing.
  const [newest, oldest] = await pendingOf(api);
  assert.ok(newest && oldest);
  assert.deepEqual([newest.fileUrl, oldest.fileUrl], [unwanted, target.fileUrl]);

  assert.deepEqual(await pendingOf(stranger.api), []);
  // Lookups by someone else answer 404, the same as for an upload that doesn't exist.
  await assert.rejects(stranger.api.uploads.deletePending({ uploadId: newest._id }), { status: 404 });
  assert.throws(() => uploads.claim(stranger.id, unwanted), { status: 404 });

  uploads.claim(id, target.fileUrl);
  await assert.rejects(api.uploads.deletePending({ uploadId: oldest._id }), { code: 'UPLOAD_ALREADY_USED' });
  // The signature is still valid here; it is the claim that turns a repeated PUT into a 409, so
  // the bytes in use can't be replaced.
  assert.equal((await put(target.uploadUrl, 'other')).status, 409);

  await api.uploads.deletePending({ uploadId: newest._id });
  assert.deepEqual([await pendingOf(api), isOnDisk(unwanted), isOnDisk(target.fileUrl)], [[], false, true]);
});

test('unused files go after seven days, and all files go with their owner', async () => {
  const [{ id, api }, other] = [await signInTestUser(server), await signInTestUser(server)];
  const files = [
    await uploadTestFile(api, 'unused'),
    await uploadTestFile(api, 'used'),
    await uploadTestFile(other.api, 'theirs'),
  ] as const;
  uploads.claim(id, files[1]);
  uploads.claim(other.id, files[2]);

  // The time is passed in, so no clock is mocked. At 6.9 days the cutoff still lies before the
  // files' creation; at 7.1 it lies after, and only the unclaimed one goes.
  uploads.sweep(Date.now() + 6.9 * DAY_MS);
  assert.deepEqual(files.map(isOnDisk), [true, true, true]);
  uploads.sweep(Date.now() + 7.1 * DAY_MS);
  assert.deepEqual(files.map(isOnDisk), [false, true, true]);
  // Being claimed protects a file from the sweep, but not from the removal of its owner's files.
  uploads.removeAllOf(id);
  assert.deepEqual(files.map(isOnDisk), [false, false, true]);
});
