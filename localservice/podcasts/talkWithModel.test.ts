import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';
import { recentFailures } from '../jobs/failureLog.ts';
import { startModelServer, type Script } from '../testing/modelServer.ts';
import { signInWithLibrary } from '../testing/testLibrary.ts';
import { startTestServer } from '../testing/testServer.ts';

const SENTENCES = 'The **tide** rises twice a day. The Moon pulls the water towards itself, and a bulge forms. ';
const MATERIAL = `# Tides\n\n${SENTENCES.repeat(12)}\n\n# Streams\n\n${SENTENCES.replaceAll('tide', 'stream').repeat(12)}`;

const talk = (...lines: [speaker: 'host' | 'guest', text: string][]): Script => ({
  says: JSON.stringify({ lines: lines.map(([speaker, text]) => ({ speaker, text })) }),
});

async function studentWithSpeakers(t: TestContext, scripts: Script[]) {
  const model = await startModelServer(() => scripts.shift() ?? { refuses: 500, because: 'out of words' });
  t.after(model.stop);
  const server = await startTestServer({ model: { url: model.url, name: 'writer' } });
  const user = await signInWithLibrary(server);
  const id = user.addSet('Tides', { material: MATERIAL });
  return {
    asked: model.asked,
    say: (...more: Script[]) => scripts.push(...more),
    failure: () => recentFailures(server.service.db)[0]?.reason,
    episode: async () => {
      const podcast = { customInstructions: 'Only the Moon' };
      await user.api.studySets.generate({ id, methods: ['podcast'], options: { podcast } });
      await user.settled(id);
      const { conversation = [] } = (await user.api.studyMethods.podcast.get({ id })).podcast ?? {};
      return conversation.map(({ message }) => message);
    },
  };
}

test('two friends talk through the material, and what can’t be said or isn’t in it is left out', async (t) => {
  const { episode, asked } = await studentWithSpeakers(t, [
    talk(
      ['host', 'Why does the sea come and go?'],
      ['guest', 'Because the Moon pulls at it.'],
      ['host', 'How far?'],
      ['guest', 'Exactly 384 kilometres.'],
    ),
    talk(['host', 'And the streams?'], ['guest', 'They follow.'], ['guest', 'As `f(x)` does.']),
    talk(['host', 'What is there to remember?'], ['guest', 'The Moon moves the water.']),
  ]);
  const said = await episode();
  assert.match(said[0] ?? '', /Zorra.*Korvin.*Tides/);
  assert.match(said.slice(2, 7).join('\n'), /^Why does the sea.*\n.*pulls at it\.\nAnd the streams\?\nThey follow\./);
  assert.doesNotMatch(said.join(), /384|How far|f\(x\)/);
  assert.match(JSON.stringify(asked[1]?.messages), /Only the Moon/);
  assert.match(JSON.stringify(asked[1]?.messages), /guest: Because the Moon pulls at it\./);
});

test('a talk goes on elsewhere when the two begin to turn in circles', async (t) => {
  const pull = 'The Moon pulls the water of the sea towards itself.';
  const { episode } = await studentWithSpeakers(t, [
    talk(['host', 'Why does the sea come and go?'], ['guest', pull], ['host', 'And how?'], ['guest', pull]),
    talk(['host', 'And the streams?'], ['guest', 'They follow.'], ['host', 'Why?'], ['guest', `Well. ${pull}`]),
    talk(['host', 'What is there to remember?'], ['guest', 'All of it.']),
  ]);
  assert.equal((await episode()).join('\n').split(pull).length, 2);
});

test('a talk that breaks off fails with its reason, and the next try goes on from there', async (t) => {
  const first = talk(['host', 'Why does the sea come and go?'], ['guest', 'Because the Moon pulls at it.']);
  const { episode, asked, say, failure } = await studentWithSpeakers(t, [first, { then: 'breaks off' }]);
  assert.deepEqual(await episode(), []);
  assert.match(failure() ?? '', /broke off/);
  const before = asked.length;
  say(talk(['host', 'And the streams?'], ['guest', 'They follow.']), talk(['host', 'Twice a day.']));
  assert.match((await episode()).join(), /pulls at it.*They follow/);
  assert.equal(asked.length, before + 2);
});
