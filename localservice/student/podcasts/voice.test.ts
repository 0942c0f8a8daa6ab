/*
 * Follows a podcast from the student's wish to the finished sound, with a test site that gives out
 * the voice models. `studentWithVoice` sets up site, server and a German material. Its `wish` only
 * asks for the episode, while `episode` also waits for the job and fetches the result. The sound
 * is checked by its tones, from which `tonesOf` reads speaker and language.
 */
import assert from 'node:assert/strict';
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { test } from 'node:test';
import { setTimeout } from 'node:timers/promises';
import { recentFailures } from '../../ground/jobs/failureLog.ts';
import { SPEECH_RATE } from '../../models/hearing/pieces.ts';
import { soundOf } from '../../skills/transcription/sound.ts';
import { tonesOf } from '../../testing/humming.ts';
import { startModelsSite } from '../../testing/modelsSite.ts';
import { signInWithLibrary } from '../../testing/testLibrary.ts';
import { startTestServer, temporaryFolder } from '../../testing/testServer.ts';

const OSMOSE = `# Osmose

Die **Osmose** ist die Bewegung von Wasser durch eine halbdurchlässige Membran. Das Wasser wandert dabei zur Seite mit der höheren Konzentration.

Der **Turgor** ist der Druck, den der Zellsaft auf die Zellwand ausübt. Ohne diesen Druck welkt eine Pflanze.`;

async function studentWithVoice() {
  const { setting, spoil, requests } = await startModelsSite();
  const server = await startTestServer({ ownModels: setting });
  const { api, addSet, settled, setJobs } = await signInWithLibrary(server);
  const id = addSet('Osmose', { material: OSMOSE });
  const options = { podcast: { speaker1: 'jubo', speaker2: 'pelska' } };
  return {
    spoil,
    requests,
    setJobs,
    failure: () => recentFailures(server.service.db)[0]?.reason,
    wish: () => api.studySets.generate({ id, methods: ['podcast'], options }),
    episode: async () => {
      await api.studySets.generate({ id, methods: ['podcast'], options });
      await settled(id);
      return (await api.studyMethods.podcast.get({ id })).podcast;
    },
  };
}

test('an episode waits for its voice, and two speak it in the language of the material', async () => {
  const { episode, spoil, failure } = await studentWithVoice();
  // Spoils the file for the first try alone: the second `episode()` succeeds with nothing mended
  // in between.
  spoil('vocoder.int8.onnx', 'missing', 'missing');
  assert.equal(await episode(), undefined);
  assert.match(failure() ?? '', /doesn't give the model out/);

  const podcast = await episode();
  assert.match(podcast?.conversation.map(({ message }) => message).join() ?? '', /Bewegung von Wasser/);
  const file = join(temporaryFolder(), 'episode.mp3');
  writeFileSync(file, Buffer.from(await (await fetch(podcast?.audioUrl ?? '')).arrayBuffer()));
  const sound = Int16Array.from((await Array.fromAsync(soundOf(file))).flatMap((block) => [...block]));
  // Half a second of samples. The first stretch runs from 0.5 to 1 second, within the host's
  // greeting. The second runs from 1.5 to 1 second before the end, within the guest's farewell and
  // clear of the silence that closes the episode.
  const half = SPEECH_RATE / 2;
  assert.deepEqual(tonesOf(sound.subarray(half, 2 * half), SPEECH_RATE), { speaker: 'jubo', language: 'de' });
  assert.deepEqual(tonesOf(sound.subarray(-3 * half, -2 * half), SPEECH_RATE), { speaker: 'pelska', language: 'de' });
});

test(
  'the voice comes as soon as somebody wants an episode, and not only when its talk is written',
  { timeout: 60_000 },
  async () => {
    const { wish, setJobs, requests } = await studentWithVoice();
    await setJobs('working');
    // Jobs that are running but have nothing to do must not fetch the voice, so the request below
    // can only come from the wish.
    assert.equal(requests.length, 0);
    await wish();
    // Looks again every 25 milliseconds. There is no limit here, so if the file is never asked
    // for, the test's timeout of 60 seconds ends it.
    while (!requests.includes('vocoder.int8.onnx')) await setTimeout(25);
  },
);
