/*
 * Presses the fetch button of a running test server, whose models come from a site that the test
 * starts itself, and reads the progress off the page as a browser would get it.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { startModelsSite } from '../../testing/modelsSite.ts';
import { startTestServer } from '../../testing/testServer.ts';

test('the button fetches both models, and the page tells how far they are', async () => {
  const { setting, spoil } = await startModelsSite();
  const { origin, service } = await startTestServer({ ownModels: setting });
  const page = async () => (await fetch(`${origin}/local`)).text();
  const press = (from: string) =>
    fetch(`${origin}/local/speech/fetch`, {
      method: 'POST',
      headers: { origin: from, 'content-type': 'application/x-www-form-urlencoded' },
      redirect: 'manual',
    });
  assert.match(await page(), /it comes when it is first needed \(5 MB\)[^]*Fetch what is missing \(5 MB\)/);
  // A press from another origin is refused, and the voice that is still awaited shows that it
  // started nothing.
  assert.equal((await press('http://localhost:1')).status, 403);
  assert.equal(service.ownModels.stateOf('voice').status, 'awaited');

  // With one file gone, hearing has to fail while the voice still arrives, so neither may depend
  // on the other.
  spoil('base-decoder.int8.onnx', 'missing');
  assert.equal((await press(origin)).headers.get('location'), '/local#speech');
  assert.match(await page(), /have arrived[^]*<progress/);
  const { signal } = new AbortController();
  await assert.rejects(service.ownModels.arrivalOf('hearing', signal));
  await service.ownModels.arrivalOf('voice', signal);
  assert.match(await page(), /none yet\. 127\.0\.0\.1:\d+ doesn&#39;t give the model out[^]*At work: voice/);
});
