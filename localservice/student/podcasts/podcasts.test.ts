/*
 * Follows podcast episodes through a running test server: they are generated, read, fetched by
 * their signed addresses, shared, replaced and deleted. Most tests start from `withEpisode`, which
 * signs in a new user and waits until the episode is finished, so they can share one server
 * without sharing sets. They look at an episode from three sides: what the API returns, which
 * status its audio address gives, and whether the file is still on disk.
 */
import assert from 'node:assert/strict';
import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { test } from 'node:test';
import { signInWithLibrary } from '../../testing/testLibrary.ts';
import { startTestServer } from '../../testing/testServer.ts';
import { addSample } from '../samples/addSample.ts';
import { eraseUserData } from '../users/erasure.ts';
import { AUDIO_ADDRESS_MS } from './podcasts.ts';

const server = await startTestServer();
const OSMOSIS = '**Osmosis** is the movement of water through a membrane.';

async function withEpisode() {
  const user = await signInWithLibrary(server);
  const id = user.addSet('Cells', { material: OSMOSIS });
  await user.api.studySets.generate({
    id,
    methods: ['podcast'],
    options: { podcast: { speaker1: 'tovik', speaker2: 'pelska' } },
  });
  // `generate` only starts the work, so the episode can't be read before the set has settled.
  await user.settled(id);
  const { name, podcast } = await user.api.studyMethods.podcast.get({ id });
  assert.ok(podcast?.audioUrl);
  return { user, id, name, podcast, audioUrl: podcast.audioUrl };
}

const statusOf = async (url = '') => (await fetch(url, { method: 'HEAD' })).status;
const pathOf = (url = '') => new URL(url).pathname;
/**
 * The address ends in the file's key and `.mp3`, while the file on disk is looked up by the key
 * alone.
 */
const isOnDisk = (url: string) =>
  existsSync(join(server.service.dataFolder, 'podcasts', 'stored', /(\w+)\.mp3/.exec(url)?.[1] ?? ''));

test('the chosen two speak the episode, and its audio is served in ranges without a session', async () => {
  const { name, podcast, audioUrl } = await withEpisode();
  assert.equal(name, 'Cells');
  assert.deepEqual(
    podcast.conversation.slice(0, 3).map((turn) => turn.voice_id),
    ['tovik', 'pelska', 'tovik'],
  );

  const response = await fetch(audioUrl);
  // The length tells the playing time: 48 kilobits a second are 6 bytes a millisecond, so 60,000
  // bytes would last 10,000 ms.
  const audio = Buffer.from(await response.arrayBuffer());
  assert.equal(response.headers.get('Content-Type'), 'audio/mpeg');
  // At 48 kilobits a second, and with the silence that the format adds.
  assert.ok(Math.abs(audio.length / 6 - Number(podcast.duration)) < 200);

  // A range includes its last byte and `subarray` leaves out its end, so 1000-1999 matches 1000 to
  // 2000.
  const part = await fetch(audioUrl, { headers: { Range: 'bytes=1000-1999' } });
  assert.equal(part.status, 206);
  assert.deepEqual(Buffer.from(await part.arrayBuffer()), audio.subarray(1000, 2000));
});

test('only its owner gets an address, which is good for that audio and for a time', async (t) => {
  const { user, id, audioUrl } = await withEpisode();
  const stranger = await signInWithLibrary(server);
  await assert.rejects(stranger.api.studyMethods.podcast.get({ id }), { status: 404 });
  // One has no signature, one a later expiry and one another file name. The signature is checked
  // before the episode is looked up, so even the unknown file gives 403 and not 404.
  for (const forged of [
    audioUrl.replace(/\?.*/, ''),
    audioUrl.replace('expires=', 'expires=9'),
    audioUrl.replace('.mp3', '0.mp3'),
  ])
    assert.equal(await statusOf(forged), 403);

  // The server runs in this process, so the faked Date holds for its check too. The address was
  // signed a little earlier and is now past its whole term.
  t.mock.timers.enable({ apis: ['Date'], now: Date.now() + AUDIO_ADDRESS_MS });
  assert.equal(await statusOf(audioUrl), 403);
  const fresh = (await user.api.studyMethods.podcast.get({ id })).podcast?.audioUrl;
  // The path is made of the set and the file's key, which stay the same. Only the signed query is
  // new.
  assert.equal(pathOf(fresh), pathOf(audioUrl));
  assert.equal(await statusOf(fresh), 200);
});

test('unfit speakers are refused, and a text that can’t be spoken fails the method', async () => {
  const { api, addSet, settled } = await signInWithLibrary(server);
  const id = addSet('Zellen', { material: 'Die **Osmose** ist eine Bewegung von Wasser, und es wird nicht gepumpt.' });
  const generate = (podcast: object) => api.studySets.generate({ id, methods: ['podcast'], options: { podcast } });

  await assert.rejects(generate({ speaker1: 'nobody' }), { code: 'INVALID_SPEAKER' });
  // The two spellings mean one speaker, so this counts as a duplicate and not as an unknown name.
  await assert.rejects(generate({ speaker1: 'jubo', speaker2: 'Jubo' }), { code: 'DUPLICATE_SPEAKER' });
  // Open places are filled with default speakers, so the request is accepted and the failure shows
  // only in the settled status.
  await generate({});
  assert.equal((await settled(id)).componentStatus?.podcast, 'failed');
  assert.deepEqual(await api.studyMethods.podcast.get({ id }), { name: 'Zellen' });
});

test('a copy keeps the episode when the original goes, and the audio goes with the last account that has it', async () => {
  const { user, id, audioUrl, podcast } = await withEpisode();
  const friend = await signInWithLibrary(server);
  const { token } = await user.api.studySets.createShareLink({ id });
  const { studySet } = await friend.api.studySets.addSharedToLibrary({ id: token });

  await user.api.studySets.remove({ id });
  // The original's row is gone by now, but the copy's row names the same key, so the sweep has to
  // spare the file.
  server.service.podcasts.sweep();
  const copy = (await friend.api.studyMethods.podcast.get({ id: studySet?._id ?? '' })).podcast;
  assert.deepEqual(copy?.conversation, podcast.conversation);
  // The old address still carries a valid signature. It gives 404 because its set no longer has an
  // episode.
  assert.deepEqual([await statusOf(audioUrl), await statusOf(copy?.audioUrl), isOnDisk(audioUrl)], [404, 200, true]);

  // The test calls no sweep after this, so erasing the last owner must itself lead to the file's
  // deletion.
  eraseUserData(server.service, friend);
  assert.deepEqual([await statusOf(copy?.audioUrl), isOnDisk(audioUrl)], [404, false]);
});

test('an episode that is made anew has another address, and a deleted one has none', async () => {
  const { user, id, audioUrl } = await withEpisode();
  await user.api.studySets.generate({ id, methods: ['podcast'] });
  await user.settled(id);
  const fresh = (await user.api.studyMethods.podcast.get({ id })).podcast?.audioUrl;
  // Each production draws a new file key, so the old name no longer fits the set's episode.
  assert.deepEqual([await statusOf(audioUrl), await statusOf(fresh)], [404, 200]);

  await user.api.studySets.removeStudyMethod({ id, component: 'podcast' });
  assert.equal((await user.api.studyMethods.podcast.get({ id })).podcast, undefined);
  assert.equal(await statusOf(fresh), 404);
});

test('a sample’s episode is spoken once, when it is first asked for', async () => {
  const { api, id: userId } = await signInWithLibrary(server);
  const sample = { name: 'Cells', material: OSMOSIS, fileType: 'text', hoursAgo: { created: 1 } } as const;
  // The method is marked as completed though no episode exists, which is the state that makes the
  // first read produce one.
  const id = addSample(server.service.db, userId, { ...sample, methods: { podcast: 'completed' } }, {});
  const read = async () => pathOf((await api.studyMethods.podcast.get({ id })).podcast?.audioUrl);

  // The two reads at once wait for the same production, and the third finds the stored row. A
  // second production would have a new key and so a second path in the set.
  assert.equal(new Set([...(await Promise.all([read(), read()])), await read()]).size, 1);
});
