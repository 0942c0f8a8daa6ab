/*
 * Runs the Drive import through a real test server: consent page, exchange of the code, then the
 * import itself. The helpers follow that order, as consent yields a grant, tokenFor turns a grant
 * into a token and importFiles spends the token. The tests share one server and one signed-in
 * user, so what the import test leaves pending belongs to that user.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { signInTestUser, type TestApi } from '../../testing/testClient.ts';
import { startTestServer } from '../../testing/testServer.ts';

const server = await startTestServer();
const { api } = await signInTestUser(server);

/**
 * The redirect is not followed, because the tests read the code and state from its Location
 * header.
 */
const submit = (url: string, form: string) => fetch(url, { method: 'POST', body: form, redirect: 'manual' });

/**
 * Plays the user's part on the consent page. After a refusal the answer has no code, and the grant
 * then carries an empty one.
 */
async function consent(form: string, wish: object = { appScheme: 'kestova' }) {
  const { authorizationUrl, state, codeVerifier } = await api.uploads.authorizeGoogleDrive(wish);
  const [address, query] = (await submit(authorizationUrl, form)).headers.get('location')?.split('?') ?? [];
  const answer = Object.fromEntries(new URLSearchParams(query));
  return { address, answer, grant: { state, codeVerifier, code: answer.code ?? '' } };
}

async function tokenFor(...ids: string[]) {
  const { grant } = await consent(ids.map((id) => `file=${id}`).join('&'));
  return (await api.uploads.exchangeGoogleDriveCode(grant)).accessToken;
}

async function importFiles(client: TestApi, accessToken: string, ids: string[], maxTotalSize?: number) {
  const files = ids.map((id) => ({ id }));
  return Array.fromAsync(await client.uploads.importFromGoogleDrive({ accessToken, files, maxTotalSize }));
}

test('the consent page leads back to the app or the page that asked', async () => {
  const allowed = await consent('file=memory&file=old-notes');
  assert.equal(allowed.address, 'kestova://google-drive');
  assert.deepEqual([allowed.answer.state, allowed.answer.picked_file_ids], [allowed.grant.state, 'memory,old-notes']);

  const cancelled = await consent('file=memory&cancel=', { webOrigin: server.origin });
  assert.equal(cancelled.address, `${server.origin}/google-drive`);
  assert.deepEqual(cancelled.answer, { state: cancelled.grant.state, error: 'access_denied' });
});

test('a code never travels to a foreign origin or scheme', async () => {
  await assert.rejects(api.uploads.authorizeGoogleDrive({ webOrigin: 'https://evil.example' }), { status: 400 });
  // These requests go straight to the consent page and skip authorizeGoogleDrive, so the page has
  // to check the target by itself.
  for (const target of ['webOrigin=https://evil.example', 'appScheme=evil']) {
    const answer = await submit(
      `${server.origin}/local/consent/google-drive?${target}&code_challenge=c`,
      'file=memory',
    );
    assert.equal(answer.status, 400);
  }
});

test('a code needs its own verifier and state, and works once', async () => {
  const denied = { code: 'DRIVE_ACCESS_DENIED' };
  // Each wrong value needs a fresh grant, since a failed exchange spends the code as well. The
  // false verifier has 43 characters, the length of 32 random bytes in base64url, so it differs in
  // value and not in form.
  for (const wrong of [{ codeVerifier: 'v'.repeat(43) }, { state: 'another' }]) {
    const { grant } = await consent('file=memory');
    await assert.rejects(api.uploads.exchangeGoogleDriveCode({ ...grant, ...wrong }), denied);
  }
  const { grant } = await consent('file=memory');
  await api.uploads.exchangeGoogleDriveCode(grant);
  await assert.rejects(api.uploads.exchangeGoogleDriveCode(grant), denied);
});

test('an import stores what was granted and fits, and says why it refuses the rest', async () => {
  const token = await tokenFor('old-notes', 'plate-tectonics', 'memory');
  // The second file was never granted and the first is a zip. The plate tectonics text fits into
  // 800 bytes, and what it leaves is too little for the last file.
  const events = await importFiles(api, token, ['old-notes', 'french-revolution', 'plate-tectonics', 'memory'], 800);

  // Reduces an event to one word: its error code, else its type, else its first key, as with the
  // streamId event.
  const told = events.map((event) =>
    'errorCode' in event ? event.errorCode : 'type' in event ? event.type : Object.keys(event)[0],
  );
  assert.deepEqual(told, [
    ...['streamId', 'selected', 'INVALID_FILE_TYPE', 'DRIVE_ACCESS_DENIED'],
    ...['progress', 'imported', 'TOTAL_SIZE_EXCEEDED', 'complete', 'done'],
  ]);

  // Finds the imported event, as the selected one has "files" and not "file".
  const { fileUrl } = events.find((event) => 'file' in event)!.file;
  assert.match(await (await fetch(fileUrl)).text(), /^Plate tectonics/);
  const pending = (await api.uploads.listPending()).data.uploads.map((upload) => upload.fileUrl);
  assert.deepEqual(pending, [fileUrl]);
});

test('a token is of no use to another user', async () => {
  const stranger = await signInTestUser(server);
  // The token is bound to the first user's id, so redeeming it for the stranger finds nothing. The
  // stream has begun by then, and the refusal arrives as an event after the first one.
  const events = await importFiles(stranger.api, await tokenFor('memory'), ['memory']);
  assert.deepEqual(events.slice(1), [{ error: 'DRIVE_ACCESS_DENIED' }]);
});
