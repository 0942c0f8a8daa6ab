import assert from 'node:assert/strict';
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { test } from 'node:test';
import { recentFailures } from '../jobs/failureLog.ts';
import { tonesOf } from '../testing/humming.ts';
import { startModelsSite } from '../testing/modelsSite.ts';
import { signInWithLibrary } from '../testing/testLibrary.ts';
import { startTestServer, temporaryFolder } from '../testing/testServer.ts';
import { SPEECH_RATE } from '../transcription/pieces.ts';
import { soundOf } from '../transcription/sound.ts';

const OSMOSE = `# Osmose

Die **Osmose** ist die Bewegung von Wasser durch eine halbdurchlässige Membran. Das Wasser wandert dabei zur Seite mit der höheren Konzentration.

Der **Turgor** ist der Druck, den der Zellsaft auf die Zellwand ausübt. Ohne diesen Druck welkt eine Pflanze.`;

async function studentWithVoice() {
  const { setting, spoil } = await startModelsSite();
  const server = await startTestServer({ ownModels: setting });
  const { api, addSet, settled } = await signInWithLibrary(server);
  const id = addSet('Osmose', { material: OSMOSE });
  return {
    spoil,
    failure: () => recentFailures(server.service.db)[0]?.reason,
    episode: async () => {
      const podcast = { speaker1: 'jubo', speaker2: 'pelska' };
      await api.studySets.generate({ id, methods: ['podcast'], options: { podcast } });
      await settled(id);
      return (await api.studyMethods.podcast.get({ id })).podcast;
    },
  };
}

test('an episode waits for its voice, and two speak it in the language of the material', async () => {
  const { episode, spoil, failure } = await studentWithVoice();
  spoil('vocoder.int8.onnx', 'missing');
  assert.equal(await episode(), undefined);
  assert.match(failure() ?? '', /doesn't give the model out/);

  const podcast = await episode();
  assert.match(podcast?.conversation.map(({ message }) => message).join() ?? '', /Bewegung von Wasser/);
  const file = join(temporaryFolder(), 'episode.mp3');
  writeFileSync(file, Buffer.from(await (await fetch(podcast?.audioUrl ?? '')).arrayBuffer()));
  const sound = Int16Array.from((await Array.fromAsync(soundOf(file))).flatMap((block) => [...block]));
  const half = SPEECH_RATE / 2;
  assert.deepEqual(tonesOf(sound.subarray(half, 2 * half), SPEECH_RATE), { speaker: 'jubo', language: 'de' });
  assert.deepEqual(tonesOf(sound.subarray(-3 * half, -2 * half), SPEECH_RATE), { speaker: 'pelska', language: 'de' });
});
