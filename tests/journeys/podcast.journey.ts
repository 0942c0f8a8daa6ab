import { readFile } from 'node:fs/promises';
import { expectStudySet } from '../support/cards.ts';
import { field } from '../support/editors.ts';
import { card } from '../support/home.ts';
import { chooseAction, openStudySet, openTab, tab } from '../support/hub.ts';
import { addSetFromText, holdJobs } from '../support/jobs.ts';
import { loseAnswers } from '../support/network.ts';
import { episodeShown, nowPlaying, openPodcast, PLAY, watchSound } from '../support/podcast.ts';
import { rateCard } from '../support/study.ts';
import { expect, test } from '../support/test.ts';

test('an episode is sought, played and sped up; it plays on elsewhere, and its card leads back', async ({
  app,
  page,
  context,
}) => {
  const sound = await watchSound(app);
  const time = async () => (await sound()).time;
  const { id } = await openPodcast(app);
  await episodeShown(app);
  await expect(page.getByText(/I'm Zorra, and I've got Korvin here/)).toBeVisible();

  await app.tap('podcast.player.skip_forward_button');
  await expect(page.getByRole('slider')).toHaveAttribute('aria-valuetext', /^0:30/);
  await app.tap(PLAY);
  await expect.poll(sound).toMatchObject({ isPlaying: true });
  expect(await time()).toBeGreaterThanOrEqual(30);
  await app.tap('podcast.player.speed_button');
  await expect.poll(sound).toMatchObject({ speed: 1.25 });
  expect(await page.evaluate(() => navigator.mediaSession.metadata?.title)).toBe('Statistics: The Basics');
  await expect(nowPlaying(app)).toHaveCount(0);
  await app.tap('podcast.player.skip_back_button');
  await expect.poll(time).toBeLessThan(30);

  await app.back();
  await expect(page.getByTestId('screen.StudySet')).toHaveCount(0);
  await expect.poll(time).toBeGreaterThan((await time()) + 1);
  await context.setOffline(true);
  await nowPlaying(app).click();
  await expectStudySet(app, id, 'podcast');
  await expect(app.control(PLAY)).toBeChecked();
  await context.setOffline(false);
  await expect(app.control('podcast.player.speed_button')).toHaveText('1.25x');

  const download = page.waitForEvent('download');
  await app.tap('podcast.player.share_button');
  expect((await download).suggestedFilename()).toBe('Kestova AI - Statistics The Basics.mp3');
  expect((await readFile(await (await download).path())).readUInt16BE() >> 5).toBe(0x7ff);

  // The player makes way for the reader, and comes back.
  await page.getByTestId('podcast-script').hover();
  await page.mouse.wheel(0, 300);
  await expect(page.getByTestId('podcast-player')).toHaveCSS('opacity', '0');
  await page.mouse.wheel(0, -100);
  await expect(page.getByTestId('podcast-player')).toHaveCSS('opacity', '1');

  await openTab(app, 'content');
  expect(await sound()).toMatchObject({ isPlaying: true });
  await chooseAction(app, 'delete');
  await app.tap('sheets.delete_sheet.confirm_button');
  await expect.poll(sound).toMatchObject({ isPlaying: false });
  await expect(nowPlaying(app)).toHaveCount(0);
});

test('the card of an episode leads back past a half-mended item and another set, and making it anew ends its sound', async ({
  app,
  page,
}) => {
  const sound = await watchSound(app);
  const user = await app.signIn();
  const cells = await addSetFromText(app, user, { name: 'Cells', methods: ['quiz'] });
  const { id } = await addSetFromText(app, user, { name: 'Statistics', methods: ['podcast', 'flashcards'] });
  await openStudySet(app, id, 'podcast');
  await episodeShown(app);
  await app.tap(PLAY);
  await expect.poll(sound).toMatchObject({ isPlaying: true });

  await openTab(app, 'flashcards');
  await chooseAction(app, 'edit');
  await page.getByRole('button', { name: 'Edit' }).first().click();
  await field(app, 'Question').fill('Half a que');
  await nowPlaying(app).click();
  await expect(app.control(PLAY)).toBeChecked();
  await expectStudySet(app, id, 'podcast');
  await expect(nowPlaying(app)).toHaveCount(0);

  await openTab(app, 'flashcards');
  await chooseAction(app, 'edit');
  await expect(field(app, 'Question')).toHaveValue('Half a que');
  await app.tap('navigation.header.back_button');
  await app.back();
  await card(app, cells.id).click();
  await expectStudySet(app, cells.id, 'quiz');
  await nowPlaying(app).dblclick();
  await expectStudySet(app, id, 'podcast');
  await app.back();
  await expectStudySet(app, cells.id, 'quiz');

  await nowPlaying(app).click();
  await holdJobs(app, user, 'podcast');
  await chooseAction(app, 'regenerate');
  await app.tap('study_methods.customization_sheet.regenerate_button');
  await expect.poll(sound).toMatchObject({ isPlaying: false });
});

test('an episode that is made anew unbeknown to the app can be paused on its card, and played on', async ({
  app,
  page,
}) => {
  const sound = await watchSound(app);
  const { user } = await openPodcast(app);
  await episodeShown(app);
  await app.tap(PLAY);
  await expect.poll(sound).toMatchObject({ isPlaying: true });
  await holdJobs(app, user, 'podcast');
  const loseNoMore = await loseAnswers(page, /\/generate$/);
  await chooseAction(app, 'regenerate');
  await app.tap('study_methods.customization_sheet.regenerate_button');
  await expect(app.toast('Regeneration failed')).toBeVisible();
  await loseNoMore();
  await page.keyboard.press('Escape');
  await app.back();

  await nowPlaying(app).click();
  await expect(tab(app, 'podcast', 'generating')).toBeVisible();
  const toggle = app.control('app.now_playing_card.play_pause_button');
  await app.audit();
  await toggle.click();
  await expect.poll(sound).toMatchObject({ isPlaying: false });
  await toggle.click();
  await expect.poll(sound).toMatchObject({ isPlaying: true });
  await toggle.click();
  await app.back();
  await expect(toggle).not.toBeInViewport();
});

test('the card of an episode leaves flashcards to be rated, and goes once nothing plays', async ({ app }) => {
  const sound = await watchSound(app);
  const user = await app.signIn();
  const { id } = await addSetFromText(app, user, { name: 'Statistics', methods: ['podcast', 'flashcards'] });
  await openStudySet(app, id, 'podcast');
  await episodeShown(app);
  await app.tap(PLAY);
  await expect.poll(sound).toMatchObject({ isPlaying: true });

  await openTab(app, 'flashcards');
  await expect(nowPlaying(app)).toBeInViewport();
  await rateCard(app, 0, 'didnt_know');
  const toggle = app.control('app.now_playing_card.play_pause_button');
  await toggle.click();
  await expect.poll(sound).toMatchObject({ isPlaying: false });
  await toggle.click();
  await expect.poll(sound).toMatchObject({ isPlaying: true });

  await openTab(app, 'podcast');
  await app.tap(PLAY);
  await expect.poll(sound).toMatchObject({ isPlaying: false });
  await openTab(app, 'flashcards');
  await expect(nowPlaying(app)).toHaveCount(0);
});

test('a podcast without audio shows as failed, and "Try again" records it anew', async ({ app, page }) => {
  await page.route('**/podcast', (route) => route.fulfill({ json: { name: 'Statistics' } }), { times: 1 });
  await openPodcast(app);
  await expect(page.getByText("We couldn't finish your podcast")).toBeVisible();
  await expect(tab(app, 'podcast', 'failed')).toBeVisible();

  await app.tap('study_set.method_failed.retry_button');
  await episodeShown(app);
});
