import assert from 'node:assert/strict';
import { mkdirSync, mkdtempSync, readdirSync, symlinkSync } from 'node:fs';
import { join } from 'node:path';
import { test } from 'node:test';
import { setTimeout as delay } from 'node:timers/promises';
import { startModelsSite } from '../testing/modelsSite.ts';
import { temporaryFolder } from '../testing/testServer.ts';
import { NOWHERE } from '../testing/testSite.ts';
import { openOwnModels } from './ownModels.ts';

const DECODER = 'base-decoder.int8.onnx';
const HALF = 1_250_000;
const patient = new AbortController().signal;
const home = temporaryFolder();
const emptyFolder = () => mkdtempSync(join(home, 'data-'));

async function startSite() {
  const site = await startModelsSite();
  const dataFolder = emptyFolder();
  return { ...site, dataFolder, open: () => openOwnModels(site.setting, dataFolder) };
}

test('a model comes once for all who ask, and stays', async () => {
  const { open, requests } = await startSite();
  const models = open();
  assert.deepEqual(models.stateOf('hearing'), {
    status: 'awaited',
    arrivedBytes: 0,
    totalBytes: 4_000_009,
    reason: undefined,
  });
  assert.equal(await models.folderOf('hearing'), undefined);
  assert.equal(models.stateOf('hearing').status, 'arriving');
  const [folder, again] = await Promise.all([
    models.arrivalOf('hearing', patient),
    models.arrivalOf('hearing', patient),
  ]);
  assert.equal(again, folder);
  assert.deepEqual(readdirSync(folder).sort(), [DECODER, 'base-encoder.int8.onnx', 'base-tokens.txt']);
  assert.equal(await open().folderOf('hearing'), folder);
  assert.deepEqual(requests, ['base-tokens.txt', 'base-encoder.int8.onnx', DECODER]);
});

test('what breaks off goes on where it was, also after a restart', async () => {
  const { open, requests, spoil } = await startSite();
  spoil(DECODER, 'break', 'busy', 'pause');
  const models = open();
  const arrival = models.arrivalOf('hearing', patient);
  while (requests.filter((name) => name.startsWith(DECODER)).length < 3) await delay(50);
  await delay(200);
  models.close();
  await assert.rejects(arrival);

  const restarted = open();
  assert.equal(restarted.stateOf('hearing').status, 'arriving');
  await restarted.arrivalOf('hearing', patient);
  const threeQuarters = HALF + HALF / 2;
  assert.deepEqual(requests.slice(2), [
    DECODER,
    ...[HALF, HALF, threeQuarters].map((from) => `${DECODER} from ${from}`),
  ]);
});

test('each failure has its reason, and the next try works', async () => {
  const cases = [
    [DECODER, 'damage', /arrived damaged/],
    [DECODER, 'missing', /doesn't give the model out \(status 404\)/],
    [DECODER, 'login', /want a login/],
    ['base-tokens.txt', 'busy', /is busy/],
  ] as const;
  for (const [file, fault, reason] of cases) {
    const { open, requests, spoil } = await startSite();
    spoil(file, fault);
    const models = open();
    await assert.rejects(models.arrivalOf('hearing', patient), reason);
    const state = models.stateOf('hearing');
    assert.match(state.status === 'awaited' ? String(state.reason) : '', reason);
    // Whoever only looks whether it is there doesn't ask the site again.
    const asked = requests.length;
    assert.equal(await models.folderOf('hearing'), undefined);
    assert.deepEqual([models.stateOf('hearing').status, requests.length], ['awaited', asked]);

    await models.arrivalOf('hearing', patient);
    assert.equal(models.stateOf('hearing').status, 'ready');
  }
});

test('no network and a full disk are told at once', async () => {
  const { setting, dataFolder } = await startSite();
  const offline = openOwnModels({ ...setting, site: NOWHERE }, dataFolder);
  await assert.rejects(offline.arrivalOf('voice', patient), /can't be reached. Check this machine's connection/);

  const full = await startSite();
  mkdirSync(join(full.dataFolder, 'speech-models', 'hearing'), { recursive: true });
  symlinkSync('/dev/full', join(full.dataFolder, 'speech-models', 'hearing', `${DECODER}.part`));
  await assert.rejects(full.open().arrivalOf('hearing', patient), /disk is full/);
});

test('whoever no longer waits doesn’t stop the others', async () => {
  const { open, spoil } = await startSite();
  spoil(DECODER, 'pause');
  const models = open();
  const stop = new AbortController();
  const [stopped, kept] = [models.arrivalOf('hearing', stop.signal), models.arrivalOf('hearing', patient)];
  stop.abort();
  await assert.rejects(stopped, { name: 'AbortError' });
  assert.ok(await kept);
});

test('a folder that is named is taken as it is, and without a setting there is nothing', async () => {
  const { open } = await startSite();
  const folder = await open().arrivalOf('hearing', patient);
  const own = openOwnModels({ folder: join(folder, '..') }, emptyFolder());
  assert.deepEqual([await own.folderOf('hearing'), await own.folderOf('voice')], [folder, undefined]);
  await assert.rejects(own.arrivalOf('voice', patient), /The voice is not in/);
  assert.equal(openOwnModels(undefined, emptyFolder()).stateOf('voice').status, 'none');
});
