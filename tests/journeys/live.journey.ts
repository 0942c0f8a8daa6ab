import type { App } from '../support/app.ts';
import { openTab } from '../support/hub.ts';
import { END_CALL, expectStatus, GREETING, RAISE_HAND, TALKING_STUDENT, watchAudioGraph } from '../support/live.ts';
import { episodeShown, openPodcast, PLAY, watchSound } from '../support/podcast.ts';
import { watchRecorders } from '../support/recording.ts';
import { expect, test } from '../support/test.ts';

test.use(TALKING_STUDENT);

async function listenToEpisode(app: App) {
  const episode = await watchSound(app);
  const { openMicrophones } = await watchRecorders(app.page);
  await openPodcast(app);
  await episodeShown(app);
  await app.tap(PLAY);
  await expect.poll(async () => (await episode()).time).toBeGreaterThan(0);

  const heard = async () => ({ episode: (await episode()).isPlaying, microphones: await openMicrophones() });
  return {
    expectTalking: () => expect.poll(heard).toEqual({ episode: false, microphones: 1 }),
    expectEpisode: () => expect.poll(heard).toEqual({ episode: true, microphones: 0 }),
  };
}

test('a student raises a hand, talks over the speaker, ends the call, and the episode plays on', async ({
  app,
  page,
}) => {
  const graph = await watchAudioGraph(page);
  const { expectTalking, expectEpisode } = await listenToEpisode(app);
  const complaints: string[] = [];
  page.on('console', (line) => line.text().startsWith('[LivePodcast]') && complaints.push(line.text()));
  const transcript = page.getByTestId('live-transcript');

  await app.control(RAISE_HAND).dblclick();
  await expectStatus(app, 'Listening...');
  await expect(transcript).toContainText(GREETING);
  await expectTalking();
  expect((await graph()).contexts).toEqual(['running, made in click', 'running, made in click']);

  await expect(transcript).toContainText(/spoke for [12] seconds?/, { timeout: 60_000 });
  await expectStatus(app, 'Speaking...');
  await expect(transcript).toContainText("I can't understand your words");
  const { cutShort } = await graph();

  await expect.poll(async () => (await graph()).cutShort, { timeout: 60_000 }).toBeGreaterThan(cutShort);
  expect((await graph()).played).toBeGreaterThan(1);
  await expect(transcript).toContainText(/understand your words.*spoke for.*\)(?:Zorra|Korvin)\w/s, {
    timeout: 60_000,
  });
  await expect(transcript.getByText("I can't understand your words")).toHaveCount(1);
  await app.audit();

  // The call goes on beside another tab, and so does its bar.
  await openTab(app, 'content');
  await expectTalking();
  await app.tap(END_CALL);
  await openTab(app, 'podcast');
  await expect(page.getByTestId('podcast-script')).toBeVisible();
  await expectEpisode();
  await expect.poll(async () => (await graph()).contexts).toEqual(['closed, made in click', 'closed, made in click']);
  expect(complaints).toEqual([]);
});

test('a call outlives a broken line, and ends with a refusal, a hidden page or a step back', async ({ app, page }) => {
  let breakLine = async () => {};
  let isBusy = true;
  await page.routeWebSocket('**/podcast/live', (socket) => {
    if (isBusy) return socket.send(JSON.stringify({ type: 'error', code: 'SESSION_EXISTS', message: '' }));
    const service = socket.connectToServer();
    breakLine = () => socket.close({ code: 4000 }).then(() => service.close());
  });
  const { expectTalking, expectEpisode } = await listenToEpisode(app);

  await app.tap(RAISE_HAND);
  await expect(app.toast('You already have an active conversation on another device')).toBeVisible();
  await expectEpisode();

  isBusy = false;
  await app.tap(RAISE_HAND);
  await expectTalking();
  await Promise.all([page.waitForEvent('console', (line) => line.text().includes('reconnected')), breakLine()]);
  await expectTalking();
  await expect(page.getByText(GREETING)).toHaveCount(1);

  for (const visibilityState of ['hidden', 'visible']) {
    await page.evaluate((value) => {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, visibilityState);
  }
  await expectEpisode();

  await app.tap(RAISE_HAND);
  await expectTalking();
  await app.back();
  await expectEpisode();
});
