import assert from 'node:assert/strict';
import { existsSync, readdirSync, renameSync } from 'node:fs';
import { join } from 'node:path';
import { test } from 'node:test';
import { startServer, type RunningServer } from './server.ts';
import { addSample } from './student/samples/addSample.ts';
import { signInTestUser, testApi, uploadTestFile } from './testing/testClient.ts';
import { temporaryFolder } from './testing/testServer.ts';
import { NOWHERE } from './testing/testSite.ts';

const DAY_MS = 24 * 60 * 60_000;
const SAMPLE = {
  name: 'Cells',
  material: '**Osmosis** moves water.',
  fileType: 'text',
  hoursAgo: { created: 1 },
} as const;

test('a start without the database keeps every file for 30 days, so that it can come back', async (t) => {
  const dataFolder = temporaryFolder();
  let running: RunningServer | undefined;
  t.after(() => running?.close());

  /** Ends the service, gives its database one name and the other its own, and starts it again. */
  async function restartWith(database?: string, setAside = '') {
    await running?.close();
    running = undefined;
    const rename = (from: string, to: string) => {
      if (existsSync(join(dataFolder, from))) renameSync(join(dataFolder, from), join(dataFolder, to));
    };
    if (setAside) rename('kestova.db', setAside);
    if (database) rename(database, 'kestova.db');
    running = await startServer({ port: 0, dataFolder, testMode: true, videoSite: NOWHERE, encyclopaedia: NOWHERE });
    return running;
  }
  const stored = () =>
    ['files', 'recordings', 'podcasts'].map((folder) => readdirSync(join(dataFolder, folder, 'stored')).length);

  const first = await restartWith();
  const { id: userId, cookie, api } = await signInTestUser(first);
  const fileUrl = await uploadTestFile(api, 'uploaded');
  const { sessionId } = (await api.recordings.startSession({ mimeType: 'audio/aac' })).data;
  const { uploadUrl } = (await api.recordings.presignChunk({ sessionId, seq: 0, size: 8 })).data;
  await fetch(uploadUrl, { method: 'PUT', body: 'recorded' });
  await api.recordings.commitChunk({ sessionId, seq: 0 });
  const id = addSample(first.service.db, userId, { ...SAMPLE, methods: { podcast: 'completed' } }, {});
  assert.ok((await api.studyMethods.podcast.get({ id })).podcast);

  await restartWith(undefined, 'lost.db');
  assert.deepEqual(stored(), [1, 1, 1]);

  const { origin } = await restartWith('lost.db', 'empty.db');
  const again = testApi(origin, cookie);
  assert.equal(await (await fetch(fileUrl.replace(first.origin, origin))).text(), 'uploaded');
  const { fileUrl: recording } = (await again.recordings.finalizeSession({ sessionId })).data;
  assert.equal(await (await fetch(recording)).text(), 'recorded');
  const { podcast } = await again.studyMethods.podcast.get({ id });
  assert.equal((await fetch(podcast?.audioUrl ?? '')).status, 200);

  const { service } = await restartWith('empty.db', 'lost.db');
  const sweepAfter = (days: number) => {
    const now = Date.now() + days * DAY_MS;
    for (const room of [service.uploads, service.recordings, service.podcasts]) room.sweep(now);
    return stored();
  };
  assert.deepEqual(
    [sweepAfter(29), sweepAfter(31)],
    [
      [2, 0, 1],
      [0, 0, 0],
    ],
  );
});
