import assert from 'node:assert/strict';
import { statSync } from 'node:fs';
import { join } from 'node:path';
import { test } from 'node:test';
import { openDatabase } from './ground/database/database.ts';
import { startServer } from './server.ts';
import { spawnService } from './testing/serviceProcess.ts';
import { testApi, uploadTestFile } from './testing/testClient.ts';
import { bookFile } from './testing/testFiles.ts';
import { whenSettled } from './testing/testLibrary.ts';
import { temporaryFolder } from './testing/testServer.ts';
import { NOWHERE } from './testing/testSite.ts';

const FILES_BEFORE_THE_KILL = 20;

const contentOf = (name: string) => name.repeat(20_000);

test('killed in the middle of writes, the service loses nothing that it had acknowledged', async (t) => {
  const dataFolder = temporaryFolder();
  const first = await spawnService(dataFolder);
  t.after(() => first.kill());
  const { cookie } = await first.createUser();
  const before = testApi(first.origin, cookie);

  const acknowledged = { files: [] as string[], renames: 0 };
  let killed: Promise<void> | undefined;

  async function keepWriting(write: (round: number) => Promise<void>) {
    try {
      for (let round = 1; ; round++) await write(round);
    } catch (error) {
      if (!killed) throw error;
    }
  }

  // Files go to the disk and to one database, names to the other. The kill comes while all writers are busy.
  await Promise.all([
    ...['a', 'b', 'c', 'd'].map((writer) =>
      keepWriting(async (round) => {
        const name = `${writer}${round}`;
        await uploadTestFile(before, contentOf(name), name);
        acknowledged.files.push(name);
        if (acknowledged.files.length >= FILES_BEFORE_THE_KILL && acknowledged.renames > 0) killed ??= first.kill();
      }),
    ),
    keepWriting(async (round) => {
      await before.users.update({ name: String(round) });
      acknowledged.renames = round;
    }),
  ]);
  await killed;

  const second = await spawnService(dataFolder);
  t.after(() => second.kill());
  const after = testApi(second.origin, cookie);

  assert.ok(Number((await after.users.getProfile()).name) >= acknowledged.renames);

  // A write whose answer was lost may be there too, but then it is whole.
  const found = [];
  for (const { fileUrl } of (await after.uploads.listPending()).data.uploads) {
    const name = fileUrl.split('/').at(-1) ?? '';
    assert.ok((await (await fetch(fileUrl)).text()) === contentOf(name), `${name} is damaged`);
    found.push(name);
  }
  assert.deepEqual(new Set(acknowledged.files).difference(new Set(found)), new Set());
});

test('a second service on the same data names the first and ends, and a killed one is in nobody’s way', async (t) => {
  const dataFolder = temporaryFolder();
  const first = await spawnService(dataFolder);
  t.after(() => first.kill());
  const start = () => startServer({ port: 0, dataFolder, videoSite: NOWHERE, encyclopaedia: NOWHERE });

  await assert.rejects(start(), ({ message }: Error) => message.includes(first.origin));
  await first.createUser();
  await first.kill();
  await (await start()).close();
  await (await start()).close();
});

test('killed in the middle of a job, the service finishes it after the restart', async (t) => {
  const dataFolder = temporaryFolder();
  let service = await spawnService(dataFolder);
  t.after(() => service.kill());
  const { cookie } = await service.createUser();
  let api = testApi(service.origin, cookie);

  /** Answers the statuses that the killed service left behind. */
  async function killAndRestart() {
    await service.kill();
    const db = openDatabase(join(dataFolder, 'kestova.db'));
    const left = db.get<object>(
      'SELECT reading_status, status FROM study_sets JOIN study_methods ON id = study_set_id',
    );
    db.close();
    service = await spawnService(dataFolder);
    api = testApi(service.origin, cookie);
    return Object.values(left ?? {}) as string[];
  }

  const sourceContent = await uploadTestFile(api, bookFile(80), 'rocks.pdf');
  const id = (await api.content.createStudySet({ sourceContent })).data._id;
  // Of all methods, it takes longest.
  await api.studySets.generate({ id, methods: ['quiz'] });
  assert.deepEqual(await killAndRestart(), ['extracting', 'pending']);
  const first = await whenSettled(api, id);
  assert.deepEqual(first.componentStatus, { quiz: 'completed' });
  assert.ok(first.progress?.unfamiliar);

  await api.studySets.generate({ id, methods: ['quiz'] });
  assert.deepEqual(await killAndRestart(), ['completed', 'generating']);
  const second = await whenSettled(api, id);
  assert.deepEqual([second.componentStatus, second.progress], [first.componentStatus, first.progress]);
});

const needsLinux = process.platform !== 'linux' && 'limits the files of a process in Linux’s way';

test(
  'once a full disk has room again, the service goes on and keeps what it acknowledges',
  { skip: needsLinux },
  async (t) => {
    const dataFolder = temporaryFolder();
    const first = await spawnService(dataFolder);
    t.after(() => first.kill());
    const { cookie } = await first.createUser();
    const before = testApi(first.origin, cookie);
    await before.folders.create({ name: 'Before' });

    first.limitFiles(statSync(join(dataFolder, 'kestova.db-wal')).size);
    await assert.rejects(before.folders.create({ name: 'Refused' }), { status: 500 });
    first.limitFiles('unlimited');
    await before.folders.create({ name: 'After' });
    await before.users.update({ name: 'Ada' });
    await first.kill();

    const second = await spawnService(dataFolder);
    t.after(() => second.kill());
    const after = testApi(second.origin, cookie);
    assert.deepEqual((await after.folders.list({})).folders.map(({ name }) => name).sort(), ['After', 'Before']);
    assert.equal((await after.users.getProfile()).name, 'Ada');
  },
);
