import { testApi } from '../../localservice/testing/testClient.ts';
import { driveApp, type App } from '../support/app.ts';
import { refuse } from '../support/cards.ts';
import { FILE_PUTS, openEmptyHome } from '../support/creation.ts';
import { openTab, tab } from '../support/hub.ts';
import { chunk, holdBack, lose } from '../support/network.ts';
import { fingerOf, mouseOf } from '../support/pointers.ts';
import {
  CHUNK_PUTS,
  FINISHED_PILL,
  minimise,
  recordedSeconds,
  recorder,
  recordFor,
  recordingFiles,
  RUNNING_PILL,
  startRecording,
  watchRecorders,
} from '../support/recording.ts';
import { CONFIRM_DELETION, deletionLink } from '../support/session.ts';
import { answerAlert, openSettings, signOut } from '../support/settings.ts';
import { PASSWORD, signInByEmail } from '../support/signIn.ts';
import { sound } from '../support/sourceFiles.ts';
import { openContent } from '../support/sources.ts';
import { expect, test } from '../support/test.ts';

const COMMIT_CALL = '**/chunks/commit';

const playedSeconds = async ({ page }: App) => Number(await page.getByRole('slider').getAttribute('aria-valuenow'));

/** Expects the new set on its "add" tab, and answers the audio that the service has for it. */
async function audioOfNewSet(app: App) {
  await expect(tab(app, 'add')).toHaveAttribute('aria-selected', 'true');
  const cookies = await app.page.context().cookies();
  const api = testApi(app.origin, cookies.map(({ name, value }) => `${name}=${value}`).join('; '));
  const { studySets } = await api.studySets.list({});
  expect(studySets).toHaveLength(1);
  const answer = await fetch(String((await api.studySets.content({ id: studySets[0]!._id })).sourceUrl));
  expect(answer.headers.get('Content-Type')).toBe('audio/webm');
  return Buffer.from(await answer.arrayBuffer());
}

async function expectRecordEntry(app: App, text: string, disabled: boolean) {
  await app.tap('library.create_menu.open_button');
  await expect(app.control('library.create_menu.option_item', { option: 'record', disabled })).toHaveText(text);
  await app.page.keyboard.press('Escape');
  await expect(app.page.getByRole('menu')).toBeHidden();
}

test('a student records a lecture with a pause, listens to it and makes a set of it', async ({ app, page }) => {
  const browser = await watchRecorders(page);
  await openEmptyHome(app);
  await lose(page, FILE_PUTS);
  const firstChunk = page.waitForResponse(COMMIT_CALL, { timeout: 60_000 });
  await startRecording(app);
  const tallestBar = () =>
    page
      .getByTestId('recording.waveform')
      .evaluate((row) => Math.max(...[...row.children].map((bar) => bar.clientHeight)));
  await expect.poll(tallestBar).toBeGreaterThan(10);
  await recordFor(app, 2);

  await app.tap(recorder('pause_toggle'));
  await expect(page.getByRole('dialog').getByText('Paused')).toBeVisible();
  const atPause = await recordedSeconds(app);
  await firstChunk;
  expect(await recordedSeconds(app)).toBe(atPause);
  await app.tap(recorder('pause_toggle'));
  await recordFor(app, 4);
  await expect.poll(() => browser.slicesInMemory()).toBeLessThanOrEqual(1);

  await app.control(recorder('stop_button')).dblclick({ position: { x: 20, y: 28 } });
  await app.tap(recorder('playback_toggle'));
  await expect.poll(() => playedSeconds(app)).toBeGreaterThan(0);
  expect(await browser.openMicrophones()).toBe(0);
  await app.tap(recorder('confirm_button'));
  expect((await audioOfNewSet(app)).equals(await browser.bytes())).toBe(true);
  expect(await recordingFiles(page)).toEqual([]);

  await openTab(app, 'content');
  await app.tap('study_set.recording_player.play_pause_button');
  await expect.poll(() => playedSeconds(app)).toBeGreaterThan(0);
});

test('a minimised recording runs on, and a finished one outlasts a reload', async ({ app, page }) => {
  const browser = await watchRecorders(page);
  await openEmptyHome(app);
  await startRecording(app);
  await minimise(app);
  await expectRecordEntry(app, 'Recording', true);
  await openSettings(app);
  await expect(app.control(RUNNING_PILL)).toHaveAccessibleName(/0:(0[4-9]|[1-5]\d)$/);
  await app.tap(RUNNING_PILL);
  await app.tap(recorder('stop_button'));
  await app.control(recorder('confirm_button')).waitFor();
  const recorded = await browser.bytes();

  const mend = await lose(page, chunk('CreationFlows'));
  const lost = page.waitForEvent('requestfailed', (request) => chunk('CreationFlows').test(request.url()));
  await page.reload();
  await lost;
  await mend();
  await expect(app.control(FINISHED_PILL)).toBeInViewport();
  await expectRecordEntry(app, 'Record', true);
  await app.tap(FINISHED_PILL);
  await page.getByRole('slider').press('End');
  await expect.poll(() => playedSeconds(app)).toBeGreaterThan(3);
  await app.tap(recorder('playback_toggle'));
  await expect.poll(() => playedSeconds(app)).toBeLessThan(3);
  await expect.poll(() => playedSeconds(app)).toBeGreaterThan(0);

  const upload = await holdBack(page, FILE_PUTS);
  await app.tap(recorder('confirm_button'));
  await expect(page.getByRole('progressbar')).toContainText('%');
  upload.release();
  expect((await audioOfNewSet(app)).equals(recorded)).toBe(true);
  await openTab(app, 'content');
  await app.tap('study_set.recording_player.play_pause_button');
  await expect.poll(() => playedSeconds(app)).toBeGreaterThan(0);
  await expect(app.control(FINISHED_PILL)).not.toBeInViewport();
});

test('a lecture whose tab is closed comes back in another, which left it alone until then', async ({ app, page }) => {
  const browser = await watchRecorders(page);
  await openEmptyHome(app);
  await startRecording(app);
  await recordFor(app, 3);
  const other = driveApp(await page.context().newPage(), app.origin, { audits: false });
  await other.open();
  await expectRecordEntry(other, 'Record', false);
  const recorded = await browser.bytes();
  await page.close();
  // The browser takes a moment to free the file, and nobody reloads the other tab within it.
  const filesInUse = () => other.page.evaluate(async () => (await navigator.locks.query()).held?.length);
  await expect.poll(filesInUse).toBe(0);

  await other.page.reload();
  await expect(other.control(FINISHED_PILL)).not.toHaveText(/^0:0[0-2]$/);
  await other.tap(FINISHED_PILL);
  await other.tap(recorder('playback_toggle'));
  await expect.poll(() => playedSeconds(other)).toBeGreaterThan(0);
  await other.tap(recorder('confirm_button'));
  const audio = await audioOfNewSet(other);
  expect(audio.subarray(0, recorded.length).equals(recorded)).toBe(true);
});

test('a lecture loses no byte to a lost connection or a refused tail', async ({ app, page, context }) => {
  const browser = await watchRecorders(page);
  await openEmptyHome(app);
  const session = page.waitForResponse('**/recordings/sessions');
  await startRecording(app);
  await session;
  await context.setOffline(true);
  await page.waitForEvent('console', {
    predicate: (message) => message.text().includes('Chunk upload error'),
    timeout: 60_000,
  });
  await context.setOffline(false);
  await page.waitForResponse(COMMIT_CALL, { timeout: 60_000 });

  await refuse(page, CHUNK_PUTS);
  await recordFor(app, 1);
  await app.tap(recorder('stop_button'));
  await app.control(recorder('confirm_button')).waitFor();
  await context.setOffline(true);
  await app.tap(recorder('confirm_button'));
  await expect(app.toast('No Internet Connection')).toBeVisible();
  await context.setOffline(false);
  await app.tap(recorder('confirm_button'));
  expect((await audioOfNewSet(app)).equals(await browser.bytes())).toBe(true);
});

test('a sign-out closes the microphone and keeps the lecture from the next user', async ({ app, page }) => {
  const browser = await watchRecorders(page);
  const [ada, noor] = [await app.signIn({ password: PASSWORD }), await app.createUser({ password: PASSWORD })];
  await app.open();
  await startRecording(app);
  await recordFor(app, 2);
  await minimise(app);
  await signOut(app);
  expect(await browser.openMicrophones()).toBe(0);

  await signInByEmail(app, noor.email);
  await expectRecordEntry(app, 'Record', false);
  for (const pill of [RUNNING_PILL, FINISHED_PILL]) await expect(app.control(pill)).not.toBeInViewport();
  await signOut(app);

  await signInByEmail(app, ada.email);
  await app.tap(FINISHED_PILL);
  await app.tap(recorder('confirm_button'));
  expect((await audioOfNewSet(app)).equals(await browser.bytes())).toBe(true);
});

test('the lecture of an account that is deleted goes with it', async ({ app, page }) => {
  const user = await openEmptyHome(app);
  await startRecording(app);
  await recordFor(app, 1);
  await app.tap(recorder('stop_button'));
  await app.control(recorder('confirm_button')).waitFor();
  expect(await recordingFiles(page)).toHaveLength(1);

  await page.goto(await deletionLink(app, user));
  await app.tap(CONFIRM_DELETION);
  await answerAlert(app, 'Your recorded audio will be lost.', 'Cancel');
  await app.tap(CONFIRM_DELETION);
  await answerAlert(app, 'Your recorded audio will be lost.', 'Delete');
  await answerAlert(app, 'Account deleted');
  await app.expectScreen('SignIn');
  await expect.poll(() => recordingFiles(page)).toEqual([]);
});

test('the card of what plays can be moved, keeps its place, and leads back', async ({ app, page }) => {
  const card = page.getByRole('button', { name: /^Now playing: Rivers\. Audio/ });
  const place = async () => (await card.boundingBox()) ?? { x: NaN, y: NaN };
  await openContent(app, [sound()]);
  await app.tap('study_set.recording_player.play_pause_button');
  await openTab(app, 'add');
  // Over the header's title, so that it covers neither a tab nor an answer.
  await expect.poll(async () => (await place()).x).toBeGreaterThan(40);
  const tabs = await page.getByRole('tablist').boundingBox();
  expect((await place()).y + 60).toBeLessThanOrEqual(tabs!.y);

  const rightDock = page.viewportSize()!.width - 12 - 264;
  for (const [pointer, sideways, down, dock] of [
    [mouseOf(page), -120, 300, 12],
    [await fingerOf(page), 250, -20, rightDock],
  ] as const) {
    await card.hover();
    const { x, y } = await place();
    await pointer.down({ x: x + 100, y: y + 30 });
    await pointer.glideTo({ x: x + 100 + sideways, y: y + 30 + down });
    await pointer.up();
    await expect.poll(async () => ((await place()).y - y) * Math.sign(down)).toBeGreaterThan(5);
    await expect.poll(async () => Math.round((await place()).x)).toBe(dock);
  }
  expect(await page.evaluate(() => localStorage.getItem('floating_playback_indicator_position'))).toContain('right');
  await expect(tab(app, 'add')).toHaveAttribute('aria-selected', 'true');
  await app.audit();

  await card.click();
  await expect(tab(app, 'content')).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByText(/^Audio · /)).not.toBeInViewport();
});
