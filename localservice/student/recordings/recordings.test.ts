/*
 * Tests recordings through the API and real uploads: order and replacement of chunks, outdated
 * addresses, other users, clean-up and a killed process. A small wrapper ties one user's client to
 * one session id, so a test can act as the owner or as a stranger. All tests but the last share
 * one server, and chunkFiles sees the files of all its sessions. A test that left chunks behind
 * would therefore upset the counts of the others.
 */
import assert from 'node:assert/strict';
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { test } from 'node:test';
import { spawnService } from '../../testing/serviceProcess.ts';
import { signInTestUser, testApi, type TestApi } from '../../testing/testClient.ts';
import { startTestServer, temporaryFolder } from '../../testing/testServer.ts';
import { eraseUserData } from '../users/erasure.ts';

const DAY_MS = 24 * 60 * 60_000;
const NOT_FOUND = { status: 404, code: 'RECORDING_SESSION_NOT_FOUND' };

const server = await startTestServer();
const chunkFiles = () => readdirSync(join(server.service.dataFolder, 'recordings', 'stored'));
const put = async (url: string, body: string) => (await fetch(url, { method: 'PUT', body })).status;
const read = async (url: string) => (await fetch(url)).text();

function sessionOf({ recordings }: TestApi, sessionId: string) {
  const announce = async (seq: number, size: number) =>
    (await recordings.presignChunk({ sessionId, seq, size })).data.uploadUrl;
  const commit = (seq: number) => recordings.commitChunk({ sessionId, seq });
  return {
    sessionId,
    announce,
    commit,
    async send(seq: number, bytes: string) {
      // The length of a string equals its bytes only for plain ASCII, so the test texts must stay
      // within that.
      assert.equal(await put(await announce(seq, bytes.length), bytes), 200);
      await commit(seq);
    },
    heartbeat: () => recordings.heartbeat({ sessionId }),
    finalize: async () => (await recordings.finalizeSession({ sessionId })).data.fileUrl,
    delete: () => recordings.deleteSession({ sessionId }),
  };
}

async function startSession(api: TestApi) {
  return sessionOf(api, (await api.recordings.startSession({ mimeType: 'audio/aac' })).data.sessionId);
}

test('chunks are joined by their numbers, and the file outlives its session', async () => {
  const { api } = await signInTestUser(server);
  const session = await startSession(api);
  // The refusal must leave the session open, since the chunks that follow go to the same one.
  await assert.rejects(session.finalize(), { code: 'NO_RECORDING_CHUNKS' });
  await session.send(0, 'on');
  // Only chunk 0 is committed, so 1 is the next number and 2 would leave a gap.
  await assert.rejects(session.announce(2, 1), { code: 'CHUNK_SEQ_OUT_OF_ORDER' });
  await session.send(1, 'two ');
  // Chunk 0 replaces 'on' after chunk 1 has arrived. The joined text shows that the number decides
  // the order, not the time of arrival.
  await session.send(0, 'one ');
  // Nothing is pending for chunk 1 now, so this is the repeated commit that has to pass quietly.
  await session.commit(1);
  await session.send(2, 'three');
  // These bytes arrive but are not committed. They must be missing from the result, and their file
  // must be gone after finalizing.
  await put(await session.announce(3, 5), 'never');

  // The two calls overlap and must share one joining. The third, below, comes when the session is
  // already finalized and takes its address from the stored upload.
  const [fileUrl, atOnce] = await Promise.all([session.finalize(), session.finalize()]);
  assert.deepEqual([atOnce, await session.finalize(), chunkFiles()], [fileUrl, fileUrl, []]);
  await assert.rejects(session.announce(3, 1), { code: 'RECORDING_SESSION_CLOSED' });
  await assert.rejects(session.commit(3), { code: 'RECORDING_SESSION_CLOSED' });

  await session.delete();
  await assert.rejects(session.heartbeat(), NOT_FOUND);
  // The session is gone by now, so this reads the upload made from it.
  const answer = await fetch(fileUrl);
  assert.deepEqual([await answer.text(), answer.headers.get('Content-Type')], ['one two three', 'audio/aac']);
  const { data } = await api.content.createStudySet({ sourceContent: fileUrl });
  assert.equal((await api.studySets.get({ id: data._id })).fileType, 'audio');
});

test('only whole bytes at the newest address can be committed', async () => {
  const session = await startSession((await signInTestUser(server)).api);
  await session.send(0, 'old');
  const overtaken = await session.announce(0, 4);
  const newest = await session.announce(0, 5);
  const forged = newest.replace(/signature=.{8}/, 'signature=00000000');
  // 'late' has the announced 4 bytes, so only the newer announcement can be the reason for its
  // refusal. The forged address differs in its signature alone. 'cut' comes to the right address,
  // but with 3 bytes instead of 5.
  assert.deepEqual(
    [await put(overtaken, 'late'), await put(forged, 'forge'), await put(newest, 'cut')],
    [403, 403, 400],
  );
  await assert.rejects(session.commit(0), { code: 'UPLOAD_NOT_FOUND' });
  // Number 1 is the next in order, so the size is the only thing to refuse.
  await assert.rejects(session.announce(1, 2 ** 30), { code: 'FILE_TOO_LARGE' });
  // The replacement of chunk 0 never got committed, so the first version still counts.
  assert.equal(await read(await session.finalize()), 'old');
});

test("somebody else's session does not exist", async () => {
  const own = await startSession((await signInTestUser(server)).api);
  await own.send(0, 'mine');
  const foreign = sessionOf((await signInTestUser(server)).api, own.sessionId);
  // The stranger uses a real session id and must get the same answer as for one that doesn't
  // exist.
  const calls = [() => foreign.announce(0, 1), () => foreign.commit(0), foreign.heartbeat, foreign.finalize];
  for (const call of [...calls, foreign.delete]) await assert.rejects(call, NOT_FOUND);
  assert.equal(await read(await own.finalize()), 'mine');
});

test('chunks go with their session, with their account, and after 30 days of silence', async () => {
  const leaving = await signInTestUser(server);
  const { api } = await signInTestUser(server);
  const sessions = [await startSession(api), await startSession(leaving.api), await startSession(api)] as const;
  for (const session of sessions) await session.send(0, 'sound');

  // Each step's effect shows in the number of files left. After 29 days all 3 remain, deleting a
  // session leaves 2, erasing the other account leaves 1, and after 31 days none is left. The
  // sweep takes its time as an argument, so nothing has to wait.
  const steps: (() => unknown)[] = [
    () => server.service.recordings.sweep(Date.now() + 29 * DAY_MS),
    sessions[0].delete,
    () => eraseUserData(server.service, leaving),
    () => server.service.recordings.sweep(Date.now() + 31 * DAY_MS),
  ];
  const left = [];
  for (const step of steps) {
    await step();
    left.push(chunkFiles().length);
  }
  assert.deepEqual(left, [3, 2, 1, 0]);
});

test('committed chunks survive a kill', async (t) => {
  const dataFolder = temporaryFolder();
  const first = await spawnService(dataFolder);
  t.after(() => first.kill());
  const { cookie } = await first.createUser();
  const before = await startSession(testApi(first.origin, cookie));
  await before.send(0, 'before ');
  // These bytes are stored as a replacement for chunk 0, but the process dies before a commit. The
  // final text must still begin with 'before '.
  await put(await before.announce(0, 11), 'uncommitted');
  await first.kill();

  const second = await spawnService(dataFolder);
  t.after(() => second.kill());
  // The same cookie and session id are used against the second process, which knows them only from
  // the shared data folder.
  const after = sessionOf(testApi(second.origin, cookie), before.sessionId);
  await after.send(1, 'after');
  assert.equal(await read(await after.finalize()), 'before after');
});
