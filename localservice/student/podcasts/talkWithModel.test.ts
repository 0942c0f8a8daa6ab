/*
 * Checks talks whose parts a language model writes, with replies laid down beforehand. Several
 * tests go the whole way: `studentWithSpeakers` starts a model server and a test server, and
 * `episode` asks for a podcast, waits for the job and reads the messages back. Others call
 * `soundTurns` or `writeTalkWithModel` directly, with an `ask` of their own. Most of the checks
 * are about what must be dropped from a reply before it is spoken.
 */
import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';
import { recentFailures } from '../../ground/jobs/failureLog.ts';
import { NoTimeLeft, type Ask } from '../../models/languageModel/inTime.ts';
import type { Prompt } from '../../models/languageModel/model.ts';
import { startModelServer, type Script } from '../../testing/modelServer.ts';
import { signInWithLibrary } from '../../testing/testLibrary.ts';
import { startTestServer } from '../../testing/testServer.ts';
import { soundTurns } from './withModel/tasks.ts';
import { writeTalkWithModel } from './withModel/writeTalkWithModel.ts';

const SENTENCES = 'The **tide** rises twice a day. The Moon pulls the water towards itself, and a bulge forms. ';
/**
 * The two chapters differ in "tide" and "stream" alone. The sentence about the Moon is in both, so
 * an answer made of `PULL` is borne out by either of them.
 */
const MATERIAL = `# Tides\n\n${SENTENCES.repeat(5)}\n\n# Streams\n\n${SENTENCES.replaceAll('tide', 'stream').repeat(5)}`;

/**
 * The three later parts are empty unless a test fills them, so a plain exchange is one question
 * and one answer.
 */
const exchange = (asks: string, explains: string, more: object = {}): Script => ({
  says: JSON.stringify({ asks, explains, follows_up: '', illustrates: '', sums_up: '', ...more }),
});

const PULL = 'The Moon pulls the water towards itself, and a bulge forms.';

/**
 * Replies are handed out in the order of `scripts`, one for each request, and once they run out
 * the model refuses with a 500. `meanwhile` renames the set during a request.
 */
async function studentWithSpeakers(t: TestContext, scripts: Script[], meanwhile?: string) {
  const model = await startModelServer(async () => {
    // `user` and `id` are declared further down. That works because the model is first asked in
    // `episode`, when both have their values.
    if (meanwhile) await user.api.studySets.rename({ id, name: meanwhile });
    return scripts.shift() ?? { refuses: 500, because: 'out of words' };
  });
  t.after(model.stop);
  const server = await startTestServer({ model: { url: model.url, name: 'writer' } });
  const user = await signInWithLibrary(server);
  const id = user.addSet('Tides', { material: MATERIAL });
  return {
    asked: model.asked,
    // Adds to the very list that the running server takes from, so a test can supply replies
    // between two tries.
    say: (...more: Script[]) => scripts.push(...more),
    failure: () => recentFailures(server.service.db)[0]?.reason,
    episode: async () => {
      const podcast = { customInstructions: 'Only the Moon' };
      await user.api.studySets.generate({ id, methods: ['podcast'], options: { podcast } });
      await user.settled(id);
      // A failed job leaves no podcast, and the defaults turn that into an empty list instead of
      // an error.
      const { conversation = [] } = (await user.api.studyMethods.podcast.get({ id })).podcast ?? {};
      return conversation.map(({ message }) => message);
    },
  };
}

test('two friends talk through the material, and what can’t be said or isn’t in it is left out', async (t) => {
  const { episode, asked } = await studentWithSpeakers(t, [
    exchange('Why does the sea come and go?', PULL, { follows_up: 'How far?', illustrates: 'Exactly 384 kilometres.' }),
    exchange('And the streams?', 'A stream rises twice a day.', {
      follows_up: 'Like a bath?',
      illustrates: 'Yes, like one that somebody steps into.',
      sums_up: 'As `f(x)` does.',
    }),
  ]);
  const said = await episode();
  assert.match(said[0] ?? '', /Zorra.*Korvin.*Tides/);
  // The first two turns are the greeting, and the next six hold both exchanges in order.
  assert.match(said.slice(2, 8).join('\n'), /^Why does.*\nThe Moon pulls.*\nAnd the.*\nA stream.*\nLike a bath\?\nYes/);
  assert.doesNotMatch(said.join(), /384|How far|f\(x\)/);
  assert.match(JSON.stringify(asked[0]?.messages), /Only the Moon/);
});

test('a set that is renamed while its talk is written has its new name there', async (t) => {
  // The new name arrives while the job is already waiting for the model, so the title has to be
  // read after the parts are written.
  const { episode } = await studentWithSpeakers(t, [exchange('Why?', PULL), exchange('And?', PULL)], 'Ebb and flow');
  assert.match((await episode())[0] ?? '', /Ebb and flow/);
});

test('what the material doesn’t say, or what was said before, makes no part of a talk', async (t) => {
  const { episode, failure } = await studentWithSpeakers(t, [
    exchange('Why does the sea come and go?', 'Dragons drink from deep wells at night.'),
    exchange('And the streams?', PULL),
  ]);
  assert.doesNotMatch((await episode()).join(), /Dragons/);
  const again = await studentWithSpeakers(t, [exchange('Why?', PULL), exchange('And the streams?', PULL)]);
  // Splitting at a sentence that occurs once gives two pieces, so both replies together may say it
  // a single time.
  assert.equal((await again.episode()).join('\n').split(PULL).length, 2);
  // Belongs to the first student: losing one exchange out of two doesn't make the job fail.
  assert.equal(failure(), undefined);
});

test('a talk that breaks off fails with its reason, and the next try goes on from there', async (t) => {
  const first = exchange('Why does the sea come and go?', PULL);
  const { episode, asked, say, failure } = await studentWithSpeakers(t, [first, { then: 'breaks off' }]);
  // The first part was written, yet nothing of an unfinished talk is shown.
  assert.deepEqual(await episode(), []);
  assert.match(failure() ?? '', /broke off/);
  const before = asked.length;
  say(exchange('And the streams?', 'A stream rises twice a day.'));
  assert.match((await episode()).join(), /pulls the water.*A stream rises/);
  // One more request is enough for the second try, so the part that was already written is kept
  // and not asked for again.
  assert.equal(asked.length, before + 1);
});

test('formulas are said in words, and neither half a sentence nor a question without its answer is said at all', () => {
  const energy = String.raw`The energy of a moving thing is $E = \frac{1}{2} m v^2$.`;
  // Each part tests another rule. The formula is put into words, "This is also called the" has no
  // end and goes, and the host's second question goes for want of an answer. The summing up isn't
  // said either.
  const said = soundTurns(
    {
      asks: 'What does speed do to energy?',
      explains: `${energy} This is also called the `,
      follows_up: 'So twice the speed is four times the energy?',
      illustrates: '',
      sums_up: 'So it takes much more.',
    },
    energy,
    [],
    'en',
  );
  assert.deepEqual(
    said.map(({ message }) => message),
    ['What does speed do to energy?', 'The energy of a moving thing is E equals one half m v squared.'],
  );
});

test('the two speak the language that the student chose, and only what is in it', async () => {
  // The second answer is in English, so it has to be left out of a German talk, although the
  // material itself is English.
  const says = [
    { asks: 'Warum kommt und geht das Meer?', explains: 'Der Mond zieht das Wasser an, und es bildet sich ein Berg.' },
    { asks: 'Und die Flüsse?', explains: 'The stream rises twice a day, and that is what it does.' },
  ];
  const asked: string[] = [];
  const ask = (prompt: Prompt) => {
    // The last message holds the passage and the wishes for this part, so that is where the
    // language must be named.
    asked.push(prompt.messages.at(-1)?.text ?? '');
    return Promise.resolve({
      follows_up: '',
      illustrates: '',
      sums_up: '',
      ...(says.shift() ?? { asks: '', explains: '' }),
    });
  };
  const cast = { host: 'zorra', guest: 'korvin' } as const;
  const write = (language: string) =>
    writeTalkWithModel(
      { name: 'Tides', text: MATERIAL },
      { cast, length: 'short', take: 0, language },
      ask as Ask,
      new AbortController().signal,
    );
  const { language, turns } = await write('de');
  const said = turns.map(({ message }) => message).join('\n');
  assert.equal(language, 'de');
  assert.match(said, /^Hallo.*Der Mond zieht.*Danke/s);
  assert.doesNotMatch(said, /stream/);
  assert.match(asked[0] ?? '', /German/);
  // A language that can't be spoken makes the whole call fail, with the language named in the
  // error.
  await assert.rejects(write('th'), /Thai/);
});

test('where the model tells little, whoever chose a length hears the rest in the material’s words', async () => {
  const coasts = 'A **lagoon** is a shallow lake that a sandbank parts from the sea. '.repeat(2);
  const text = `${MATERIAL}\n\n# Coasts\n\n${coasts}Gulls nest on the sandbank in spring, since no fox gets there.`;
  // Answers for passages with the Moon in them and reports that time is up for the rest, so the
  // chapter on coasts never gets a part from the model.
  const ask = ({ messages }: Prompt) =>
    messages.at(-1)?.text.includes(PULL)
      ? Promise.resolve({ asks: 'Why?', explains: PULL, follows_up: '', illustrates: '', sums_up: '' })
      : Promise.reject(new NoTimeLeft());
  const write = async (length: 'auto' | 'medium') => {
    const wish = { cast: { host: 'zorra', guest: 'korvin' }, length, take: 0 } as const;
    const { turns } = await writeTalkWithModel({ name: 'Sea', text }, wish, ask as Ask, new AbortController().signal);
    return turns.map(({ message }) => message).join('\n');
  };
  // With "auto" the talk may simply end up shorter, while "medium" is a promise of length, and the
  // missing chapter is filled in from the text itself.
  assert.doesNotMatch(await write('auto'), /sandbank/);
  assert.match(await write('medium'), /The Moon pulls.*sandbank/s);
});
