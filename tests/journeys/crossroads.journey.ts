// Where features meet: a user leaves, a set is deleted or the connection goes while something else is under way.
import { driveApp, type App } from '../support/app.ts';
import { ask, chatMessages, openChat } from '../support/chat.ts';
import { card } from '../support/home.ts';
import { openStudySet, openTab, pickMethods, tab } from '../support/hub.ts';
import { addSetFromText, holdJobs } from '../support/jobs.ts';
import { elsewhere } from '../support/library.ts';
import { episodeShown, nowPlaying, openPodcast, PLAY, watchSound } from '../support/podcast.ts';
import { FINISHED_PILL, minimise, recordFor, startRecording, watchRecorders } from '../support/recording.ts';
import { returnToTab, verificationLink } from '../support/session.ts';
import { addPendingUpload, answerAlert, openSettings, signOut } from '../support/settings.ts';
import { PASSWORD, signInByEmail } from '../support/signIn.ts';
import { holdSolves } from '../support/solves.ts';
import { askBack, pressSolveTab, solveAndWait } from '../support/solveTab.ts';
import { mode } from '../support/study.ts';
import { holdReplies, releaseReplies } from '../support/studyData.ts';
import { expect, test } from '../support/test.ts';

const GONE = 'Study set unavailable';

async function inOtherTab({ page, origin }: App, path = '/') {
  const other = driveApp(await page.context().newPage(), origin, { audits: false });
  await other.open(path);
  return other;
}

test('a tab that nobody looks at stops playing and recording when its user leaves in another', async ({
  app,
  page,
}) => {
  const sound = await watchSound(app);
  const { openMicrophones } = await watchRecorders(page);
  const ada = await app.signIn({ password: PASSWORD });
  const { id } = await addSetFromText(app, ada, { name: 'Statistics', methods: ['podcast'] });
  await openStudySet(app, id, 'podcast');
  await episodeShown(app);
  await app.tap(PLAY);
  await expect.poll(sound).toMatchObject({ isPlaying: true });

  const other = await inOtherTab(app);
  await signOut(other);
  await app.expectScreen('SignIn');
  expect(await sound()).toMatchObject({ isPlaying: false });
  expect(await page.evaluate(() => navigator.mediaSession.metadata)).toBeNull();

  await signInByEmail(app, ada.email);
  await startRecording(app);
  await recordFor(app, 1);
  await other.open(await verificationLink(app, 'Ben Okafor'));
  await answerAlert(other, ada.email, 'Sign Out');
  await expect(app.control('library.home.settings_button')).toHaveText('BO');
  await expect.poll(openMicrophones).toBe(0);
  await expect(app.control(FINISHED_PILL)).not.toBeInViewport();

  await signOut(app);
  await signInByEmail(app, ada.email);
  await expect(app.control(FINISHED_PILL)).toBeInViewport();
});

test('an expired login leaves no conversation on the device and no question on the screen', async ({ app, page }) => {
  const stored = () => page.evaluate(() => JSON.stringify(localStorage));
  const ada = await app.signIn();
  await addPendingUpload(app, 'Diary.txt');
  await app.open();
  await pressSolveTab(app);
  await app.tap('solve.header.chat_tab');
  await solveAndWait(app, '2x + 3 = 11');
  await holdSolves(app, ada, 2);
  await askBack(app, 'Explain step 2');
  await expect(page.getByTestId('solve-in-progress')).toHaveText(/\S/);
  expect(await stored()).toContain('Explain step 2');

  await app.tap('navigation.tab_bar.destination_tab', { tab: 'StudySets' });
  await openSettings(app, 'Uploads');
  await page.getByRole('button', { name: /^Delete/ }).click();
  await expect(page.getByRole('alertdialog')).toContainText('Diary.txt');
  await app.testSwitch('sessions/end', { userId: ada.id });
  await returnToTab(page);

  await app.expectScreen('SignIn');
  await expect(page.getByText(/Diary|Explain step/)).toHaveCount(0);
  await expect.poll(stored).not.toMatch(/solve|stream|Explain/);
});

test('an episode can be paused offline, gives way to a recording, and stops once its set is gone', async ({
  app,
  page,
  context,
}) => {
  const sound = await watchSound(app);
  const { user, id } = await openPodcast(app);
  async function toggle(isPlaying: boolean) {
    await app.tap(PLAY);
    await expect.poll(sound).toMatchObject({ isPlaying });
  }
  async function reopen() {
    await card(app, id).click();
    await openTab(app, 'podcast');
  }
  await episodeShown(app);
  await toggle(true);

  await app.back();
  await context.setOffline(true);
  await reopen();
  await toggle(false);
  await context.setOffline(false);
  await toggle(true);

  await app.back();
  await startRecording(app);
  expect(await sound()).toMatchObject({ isPlaying: false });
  await recordFor(app, 1);
  await app.tap('library.record_dialog.stop_button');
  await app.control('library.record_dialog.confirm_button').waitFor();
  await minimise(app);
  await reopen();
  await toggle(true);

  await app.back();
  await elsewhere(app, user).studySets.remove({ id });
  await nowPlaying(app).click();
  await expect(app.toast(GONE)).toBeVisible();
  expect(await sound()).toMatchObject({ isPlaying: false });
  await expect(page.getByTestId('study-set-card')).toHaveCount(0);
  await expect(app.control(FINISHED_PILL)).toBeInViewport();
});

test('a tab and a reply outlast a tunnel, and a set that is deleted while it generates closes its chat', async ({
  app,
  page,
  context,
}) => {
  const user = await app.signIn();
  const { id } = await addSetFromText(app, user, { name: 'Statistics', methods: ['flashcards', 'writtenTests'] });
  await openStudySet(app, id, 'flashcards');
  await mode(app, 'flashcards').waitFor();

  await context.setOffline(true);
  await openTab(app, 'writtenTests');
  await page.getByRole('button', { name: 'Retry' }).waitFor();
  await context.setOffline(false);
  await mode(app, 'writtenTests').waitFor();

  await holdJobs(app, user);
  await openTab(app, 'add');
  await pickMethods(app, 'quiz');
  await page.getByRole('button', { name: /^Generate/ }).click();
  await tab(app, 'quiz', 'generating').waitFor();

  await openChat(app);
  await holdReplies(app, user, 2);
  await ask(app, 'What is the null hypothesis?');
  await expect(chatMessages(app).nth(1)).toHaveText(/^\S+ \S+\s*$/);
  await context.setOffline(true);
  const resumeFails = page.waitForEvent('requestfailed', (request) => request.url().includes('/streams/'));
  await returnToTab(page);
  await resumeFails;
  await releaseReplies(app, user);
  await context.setOffline(false);
  await expect(chatMessages(app).nth(1)).toContainText('claim of no effect');
  await expect(chatMessages(app)).toHaveCount(2);

  await elsewhere(app, user).studySets.remove({ id });
  await expect(app.toast(GONE)).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
  await app.expectScreen('MainApp');
});
