import assert from 'node:assert/strict';
import {
  appendFileSync,
  existsSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  renameSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { join } from 'node:path';
import { test } from 'node:test';
import { setTimeout as delay } from 'node:timers/promises';
import { startModelsSite } from '../../testing/modelsSite.ts';
import { parrotFile } from '../../testing/parrot.ts';
import { temporaryFolder } from '../../testing/testServer.ts';
import { NOWHERE } from '../../testing/testSite.ts';
import { openOwnModels, type OwnModels, type OwnModelState } from './ownModels.ts';

const DECODER = 'base-decoder.int8.onnx';
const LANGUAGE = 'language.gguf';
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
    [DECODER, 'missing', /doesn't give the model out \(status 404\)/],
    ['base-tokens.txt', 'login', /want a login/],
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
  await assert.rejects(offline.arrivalOf('voice', patient), /can't be reached/);

  const full = await startSite();
  mkdirSync(join(full.dataFolder, 'models', 'hearing'), { recursive: true });
  symlinkSync('/dev/full', join(full.dataFolder, 'models', 'hearing', `${DECODER}.part`));
  await assert.rejects(full.open().arrivalOf('hearing', patient), /disk was full/);
});

test('what arrives damaged twice comes again only if somebody wants it', async () => {
  const { open, requests, spoil } = await startSite();
  // Damaged once, it is fetched anew at once.
  spoil('tts.json', 'damage');
  const models = open();
  await models.arrivalOf('voice', patient);
  spoil(DECODER, 'damage', 'damage');
  await assert.rejects(models.arrivalOf('hearing', patient), /arrived damaged twice/);
  const asked = requests.length;
  for (const each of [models, open()]) {
    assert.equal(await each.folderOf('hearing'), undefined);
    await assert.rejects(each.arrivalOf('hearing', patient), /arrived damaged twice/);
  }
  assert.equal(requests.length, asked);
  models.want('hearing');
  await models.arrivalOf('hearing', patient);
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
  symlinkSync(join(folder, DECODER), join(folder, '..', 'link to a file'));
  const own = openOwnModels({ folder: join(folder, '..') }, emptyFolder());
  assert.deepEqual([await own.folderOf('hearing'), await own.folderOf('voice')], [folder, undefined]);
  await assert.rejects(own.arrivalOf('voice', patient), /The voice is not in/);
  assert.equal(openOwnModels(undefined, emptyFolder()).stateOf('voice').status, 'none');
});

async function reaches(models: OwnModels, status: OwnModelState['status']) {
  while (models.stateOf('language').status !== status) await delay(20);
}

test('the language model comes if somebody wants it, however long its site is away', async () => {
  const { open, requests, spoil } = await startSite();
  const models = open();
  await delay(50);
  assert.deepEqual([models.stateOf('language').status, requests], ['awaited', []]);

  spoil(LANGUAGE, 'break', 'busy', 'busy');
  models.want('language');
  const reason = () => Object.entries(models.stateOf('language')).flat().join();
  while (!reason().includes('is busy')) await delay(20);
  assert.match(reason(), /arriving/);
  models.close();
  await reaches(models, 'awaited');
  // It was wanted, and that lasts.
  await reaches(open(), 'ready');
  assert.ok(requests.at(-1)?.includes(' from '));
});

test('“Not now” and removing last, and can be taken back', async () => {
  const { open, requests, spoil } = await startSite();
  spoil(LANGUAGE, 'pause');
  const models = open();
  models.want('language');
  while (requests.length === 0) await delay(20);
  await delay(100);
  await models.languageOffer?.decline();
  assert.deepEqual([models.stateOf('language').status, open().stateOf('language').status], ['declined', 'declined']);
  assert.equal(requests.length, 1);

  models.want('language');
  await reaches(models, 'ready');
  await models.languageOffer?.remove();
  assert.deepEqual(open().stateOf('language'), {
    ...{ status: 'declined', arrivedBytes: 0, totalBytes: parrotFile().length, reason: undefined },
  });
});

test('a model that somebody copies is taken in once it is whole, and only if it is the right one', async () => {
  const { open, requests } = await startSite();
  const content = parrotFile();
  const models = open();
  const { byHand, newsOfCopy } = models.languageOffer!;
  const { folder, file } = byHand;
  const path = join(folder, file);

  const half = content.length / 2;
  writeFileSync(path, content.subarray(0, half));
  assert.match(newsOfCopy() ?? '', /is being copied: \d+ MB of/);
  await delay(2500);
  assert.match(newsOfCopy() ?? '', /isn’t the whole model/);
  appendFileSync(path, Buffer.alloc(half));
  while (!/can’t be used. It isn’t the model/.test(newsOfCopy() ?? '')) await delay(20);

  writeFileSync(path, content);
  await reaches(models, 'ready');
  assert.deepEqual([readdirSync(folder), requests], [['language'], []]);
});

test('a link is taken in wherever it leads, and the file behind it stays', async () => {
  const { open, dataFolder } = await startSite();
  writeFileSync(join(dataFolder, 'elsewhere.gguf'), parrotFile());
  const models = open();
  const link = join(models.languageOffer!.byHand.folder, LANGUAGE);
  symlinkSync(join('..', 'elsewhere.gguf'), link);
  await reaches(models, 'ready');
  symlinkSync(join('language', LANGUAGE), link);
  while (readdirSync(join(link, '..')).includes(LANGUAGE)) await delay(20);
  assert.equal(models.stateOf('language').status, 'ready');
  await models.languageOffer?.remove();
  assert.equal(models.stateOf('language').status, 'declined');
  assert.ok(existsSync(join(dataFolder, 'elsewhere.gguf')));
});

test('what can’t be opened is told, and ends nothing', async () => {
  const places = ['models', `models/${LANGUAGE}`, 'models/language', 'models/language.standing', 'models/hearing'];
  for (const place of places) {
    const { setting, dataFolder } = await startSite();
    const path = join(dataFolder, place);
    mkdirSync(join(path, '..'), { recursive: true });
    symlinkSync(path, path);
    const models = openOwnModels({ ...setting, site: NOWHERE }, dataFolder);
    models.want('language');
    assert.equal(models.languageOffer?.newsOfCopy(), undefined);
    await assert.rejects(models.arrivalOf('hearing', patient), /can't be (reached|made)/);
    models.close();
    const own = openOwnModels({ folder: join(dataFolder, 'models') }, '');
    assert.equal(own.stateOf('hearing').status, 'none');
  }
});

test('a full disk gets its room back', async () => {
  const { open } = await startSite();
  const models = open();
  models.want('language');
  await reaches(models, 'ready');
  const { folder } = models.languageOffer!.byHand;
  symlinkSync('/dev/full', join(folder, 'language.standing'));
  await models.languageOffer?.remove();
  assert.equal(models.stateOf('language').status, 'declined');
  assert.ok(!existsSync(join(folder, 'language')));
});

test('what was fetched into the former folder is found', async () => {
  const { open, dataFolder } = await startSite();
  await open().arrivalOf('hearing', patient);
  renameSync(join(dataFolder, 'models'), join(dataFolder, 'speech-models'));
  assert.equal(open().stateOf('hearing').status, 'ready');
});
