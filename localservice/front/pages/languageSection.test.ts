/*
 * Checks the language card on /local from outside, by pressing its buttons over HTTP and matching
 * the returned HTML. Every test gets its own server and model site through startWithSite. What
 * happens after a press goes on in the background, so the tests wait for a text to appear before
 * they look further.
 */
import assert from 'node:assert/strict';
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { test } from 'node:test';
import { setTimeout as delay } from 'node:timers/promises';
import { UNDERSTANDING } from '../../models/languageModel/understanding.ts';
import { startModelServer } from '../../testing/modelServer.ts';
import { startModelsSite } from '../../testing/modelsSite.ts';
import { PARROT_SAYS, parrotFile } from '../../testing/parrot.ts';
import { startTestServer, temporaryFolder } from '../../testing/testServer.ts';

/**
 * `setting` is spread last, so a test that passes its own `ownModels` replaces the site's setting
 * as a whole and works from its folder alone.
 */
async function startWithSite(setting: Parameters<typeof startTestServer>[0] = {}) {
  const site = await startModelsSite();
  const { origin, service } = await startTestServer({ ownModels: site.setting, ...setting });
  const card = async () => {
    const page = await (await fetch(`${origin}/local`)).text();
    // Without a form of that id, the text from <main> on is returned, so that a test can also
    // match what stands there in place of the card.
    return /<form[^>]*id="language"[^]*?<\/form>/.exec(page)?.[0] ?? page.slice(page.indexOf('<main>'));
  };
  return {
    ...site,
    service,
    card,
    // The origin is sent because the routes refuse a POST without it. Later headers win, which
    // lets a test pose as a foreign page.
    press: (button: 'fetch' | 'decline' | 'remove', headers = {}) =>
      fetch(`${origin}/local/language/${button}`, {
        method: 'POST',
        headers: { origin, 'content-type': 'application/x-www-form-urlencoded', ...headers },
      }),
    // The text is polled every 50 ms and there is no limit here, so a text that doesn't come keeps
    // the test waiting.
    shows: async (text: RegExp) => {
      while (!text.test(await card())) await delay(50);
    },
  };
}

test('the card asks first, shows the progress, and tells when the model is there', async () => {
  const { card, press, shows, spoil, requests, service } = await startWithSite();
  assert.match(await card(), /One download of \d+ MB[^]*Fetch[^]*Not now[^]*<code>language\.gguf<\/code>/);
  // A foreign page may send such reports without asking.
  for (const type of ['application/x-www-form-urlencoded', 'application/csp-report', 'application/json'])
    assert.equal((await press('fetch', { origin: 'http://localhost:1', 'content-type': type })).status, 403, type);
  // Neither showing the card nor the refused posts may have started a download.
  assert.deepEqual(requests, []);

  // One press has to be enough: the card goes from the progress through the waiting to the
  // finished model, although two answers are spoilt on the way.
  spoil('language.gguf', 'break', 'busy');
  await press('fetch');
  await shows(/<progress/);
  await shows(/The language model waits[^]*is busy[^]*goes on by itself/);
  await shows(/The language model is here[^]*finds out whether it understands/);
  const model = await service.models.inUse();
  const question = { instructions: 'Answer.', messages: [{ role: 'user' as const, text: 'What do leaves do?' }] };
  const reply = await Array.fromAsync(model!.write(question, new AbortController().signal));
  assert.equal(reply.join('').trim(), PARROT_SAYS);
  // Whether it understands anything is being found out, though nobody has asked for anything of that kind.
  let isTriedOnlyNow = false;
  const trial = () => Promise.resolve((isTriedOnlyNow = true));
  // A trial of this name is already under way, so the function passed here must not be started.
  // The flag is read right after the call, and the catch keeps a later rejection from failing the
  // test.
  void model!.triedOnce(UNDERSTANDING, trial).catch(() => {});
  assert.equal(isTriedOnlyNow, false);

  await press('remove');
  assert.equal(await service.models.inUse(), undefined);
  assert.match(await card(), /No language model for now[^]*Fetch \(\d+ MB\)/);
});

test('“Not now” is heeded, and what arrived damaged twice waits for whoever wants it', async () => {
  const { card, press, shows, spoil } = await startWithSite();
  await press('decline');
  assert.doesNotMatch(await card(), /Not now/);
  spoil('language.gguf', 'damage', 'damage');
  await press('fetch');
  await shows(/damaged twice[^]*Try again/);
});

test('a model that is there but can’t be loaded isn’t said to understand, and the reason stands there', async () => {
  const folder = temporaryFolder();
  // The first 200,000 bytes stand under the right name, so the model counts as present but can't
  // be loaded.
  writeFileSync(join(folder, 'language.gguf'), parrotFile().subarray(0, 200_000));
  const { card, shows } = await startWithSite({ ownModels: { folder } });
  await shows(/can’t be loaded[^]*Failed to load/);
  assert.doesNotMatch(await card(), /understands what you study/);
});

test('only a model that has passed its trial is said to understand', async () => {
  const folder = temporaryFolder();
  writeFileSync(join(folder, 'language.gguf'), parrotFile());
  // The trial is recorded as passed before the server starts, so the finished card is there at the
  // first look and nothing has to be awaited.
  writeFileSync(join(folder, 'trials.json'), JSON.stringify([`language: ${UNDERSTANDING}`]));
  const { card } = await startWithSite({ ownModels: { folder } });
  assert.match(await card(), /Kestova understands what you study[^]*Regenerate/);
});

test('whoever has another model at work isn’t asked', async () => {
  const { url } = await startModelServer(() => ({}));
  // The site is set up here too, so a missing offer is due to the other model and not to a lack of
  // anything to fetch.
  const { card } = await startWithSite({ model: { url } });
  assert.match(await card(), /Language model: /);
  assert.doesNotMatch(await card(), /Fetch it|Not now/);
});
