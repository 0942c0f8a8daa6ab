// Networks that swallow requests, lose answers, or look dead to the system.
import type { Page } from '@playwright/test';
import { driveApp } from '../support/app.ts';
import { openSamples } from '../support/cards.ts';
import { CREATE_CALL, openEmptyHome, pickInCreateMenu, textFile, uploadRows } from '../support/creation.ts';
import { field } from '../support/editors.ts';
import { cardNames, chooseInCardMenu, openDrawer } from '../support/home.ts';
import { openStudySet, openTab } from '../support/hub.ts';
import { addSetFromText } from '../support/jobs.ts';
import { elsewhere, shareSamples } from '../support/library.ts';
import { lose, loseAnswers } from '../support/network.ts';
import { FINISHED_PILL, recorder, recordFor, startRecording } from '../support/recording.ts';
import { expect, test } from '../support/test.ts';

test('where nobody answers, a sheet lets go and the library offers a retry', async ({ app, page, context }) => {
  const { sets } = await openSamples(app);
  const { name } = sets.allMethods;
  const other = driveApp(await context.newPage(), app.origin, { audits: false });
  await context.route('**/api/**', () => {});

  // Both wait at once, and neither for longer than one request.
  await other.open();
  await chooseInCardMenu(app, sets.allMethods.id, 'reset');
  await app.tap('sheets.reset_sheet.confirm_button');
  await page.keyboard.press('Escape');
  await expect(page.getByText('Resetting...')).toBeVisible();
  await expect(app.toast('Failed to reset study set')).toBeVisible({ timeout: 30_000 });
  await expect(page.getByRole('dialog')).toHaveCount(0);

  const retry = other.control('study_set.network_error.retry_button');
  await expect(retry).toBeVisible({ timeout: 5000 });
  await context.unroute('**/api/**');
  await retry.click();
  await expect.poll(() => cardNames(other)).toContain(name);
});

const SAVED_ONCE = {
  set: { button: 'sharing.shared_study_set_dialog.add_to_library_button', folders: 0 },
  folder: { button: 'folders.shared_folder_dialog.add_button', folders: 1 },
} as const;

for (const [kind, { button, folders }] of Object.entries(SAVED_ONCE)) {
  test(`a shared ${kind} whose saving nobody confirmed is saved once, also after a reload`, async ({ app, page }) => {
    const shared = (await shareSamples(app))[kind as keyof typeof SAVED_ONCE];
    const user = await app.signIn();
    await app.open(shared.path);
    const findAnswers = await loseAnswers(page, '**/add-to-library');
    await app.tap(button);
    await expect(app.toast("Couldn't add")).toBeVisible();
    await findAnswers();

    await page.reload();
    await app.tap(button);
    await expect(page.getByRole('dialog')).toHaveCount(0);
    const library = await elsewhere(app, user).folders.list({});
    expect([library.folders.length, library.totalStudySetCount]).toEqual([folders, kind === 'set' ? 1 : 3]);
  });
}

test('a folder whose making nobody confirmed is made once', async ({ app, page }) => {
  const user = await openEmptyHome(app);
  await openDrawer(app);
  await app.tap('folders.folder_sidebar.new_folder_button');
  await field(app, 'Folder Name').fill('Biology');
  const findAnswers = await loseAnswers(page, '**/studysets/folder');
  await app.tap('sheets.folder_sheet.save_button');
  await expect(page.getByRole('alert')).toBeVisible();
  await findAnswers();

  await app.tap('sheets.folder_sheet.save_button');
  await expect(field(app, 'Folder Name')).toHaveCount(0);
  expect((await elsewhere(app, user).folders.list({})).folders).toHaveLength(1);
});

test('a lecture whose set nobody confirmed makes one set, also after a reload', async ({ app, page }) => {
  const user = await openEmptyHome(app);
  await startRecording(app);
  await recordFor(app, 1);
  await app.tap(recorder('stop_button'));
  const findAnswers = await loseAnswers(page, CREATE_CALL);
  await app.tap(recorder('confirm_button'));
  await expect(app.toast('Creation Failed')).toBeVisible();
  await findAnswers();

  await page.reload();
  await app.tap(FINISHED_PILL);
  await app.tap(recorder('confirm_button'));
  await app.expectScreen('StudySet');
  expect((await elsewhere(app, user).studySets.list({})).studySets).toHaveLength(1);
});

test('what could not be loaded in a tunnel loads by itself behind it', async ({ app, page, context }) => {
  const user = await app.signIn();
  const { id } = await addSetFromText(app, user, { name: 'Statistics', methods: ['notes', 'quiz', 'fillInTheBlank'] });
  const leaveTunnel = await lose(page, `**/studysets/${id}/**`);
  await openStudySet(app, id, 'notes');
  await expect(page.getByText('Failed to load notes')).toBeVisible();
  await openTab(app, 'quiz');
  await expect(page.getByText('Error loading questions')).toBeVisible();
  await openTab(app, 'fillInTheBlank');
  await expect(app.control('study_set.network_error.retry_button')).toBeVisible();

  await context.setOffline(true);
  await leaveTunnel();
  await context.setOffline(false);
  await expect(app.control('fill_in_the_blank.question.answer_input')).toBeVisible();
  await openTab(app, 'quiz');
  await expect(app.control('quiz.question.answer_option').first()).toBeVisible();
  await openTab(app, 'notes');
  await expect(app.control('notes.content.copy_button')).toBeVisible();
});

/** As at schools that block the address which the system asks whether there is an internet. */
const seemOffline = (page: Page) =>
  page.addInitScript(() => Object.defineProperty(navigator, 'onLine', { get: () => false }));

test('files go up although the system takes the device for offline', async ({ app, page }) => {
  await seemOffline(page);
  await openEmptyHome(app);
  await pickInCreateMenu(app, 'file', textFile('Notes.txt'));
  await expect(uploadRows(app)).toContainText('Text · ');
});
