import { mkdir, truncate, writeFile } from 'node:fs/promises';
import { MIB } from '../../src/contract/rules/uploadLimits.ts';
import type { App } from '../support/app.ts';
import { expectStudySet, openSamples, refuse } from '../support/cards.ts';
import {
  addFrom,
  chooseFiles,
  chooseInCreateMenu,
  CREATE_CALL,
  drivePopUp,
  FILE_PUTS,
  NOTES,
  openEmptyHome,
  pagePhoto,
  pdfFile,
  pickInCreateMenu,
  pickInDrive,
  textFile,
  uploadDialog,
  uploadRows,
} from '../support/creation.ts';
import { card, showFolder } from '../support/home.ts';
import { openTab, pickMethods, tab } from '../support/hub.ts';
import { failJobs, holdJobs, releaseJobs } from '../support/jobs.ts';
import { holdBack, lose } from '../support/network.ts';
import { minimise, recorder, recordFor, RUNNING_PILL, startRecording } from '../support/recording.ts';
import { answerAlert } from '../support/settings.ts';
import { phonePhoto } from '../support/sourceFiles.ts';
import { signInWithSet } from '../support/study.ts';
import { expect, test } from '../support/test.ts';

const GENERATE = 'upload.study_set_dialog.generate_button';
const NEXT = 'library.upload_dialog.confirm_button';

const TERMS = /photosynthesis|chlorophyll|stoma|stroma|thylakoid|transpiration/i;

const banner = (app: App) => app.page.getByTestId('notification-banner');

/** Presses the button that makes the set, and waits until that has opened. */
async function createWith(app: App, button: string) {
  const [answer] = await Promise.all([app.page.waitForResponse(CREATE_CALL), app.tap(button)]);
  const { data } = (await answer.json()) as { data: { _id: string } };
  await expectStudySet(app, data._id, 'add');
  return data._id;
}

async function generate(app: App, ...methods: string[]) {
  await pickMethods(app, ...methods);
  await app.tap('study_methods.add_method.generate_button');
}

/** Waits until the set's screen shows something of its material, for which that has to be read. */
function expectOnHub(app: App, words: string | RegExp) {
  const found = app.page.getByTestId('screen.StudySet').getByText(words).filter({ visible: true });
  return expect(found.first()).toBeVisible({ timeout: 60_000 });
}

for (const [locale, topic, title, sentence] of [
  ['en-US', 'photosynthesis', 'Photosynthesis', 'The Calvin cycle is'],
  ['de-DE', 'fotosynthese', 'Photosynthese', 'Der Calvin-Zyklus ist'],
] as const) {
  test.describe(`in ${locale}`, () => {
    test.use({ locale });

    test('a topic that was only named becomes flashcards, and tells where it was looked up', async ({ app, page }) => {
      await openEmptyHome(app);
      await app.tap('library.recents.empty_state_button');
      await page.getByRole('dialog').getByRole('textbox').fill(topic);
      await createWith(app, GENERATE);
      await generate(app, 'flashcards');
      await expect(page.getByRole('button', { name: title })).toBeVisible({ timeout: 60_000 });
      await openTab(app, 'content');
      await expect(app.control('study_set.source_card.action_button', { action: 'open_site' })).toBeVisible();
      await expectOnHub(app, sentence);
    });
  });
}

test('pasted text outlasts a failed try, and becomes notes and a quiz', async ({ app, page }) => {
  const user = await openEmptyHome(app);
  await app.tap('library.recents.empty_state_button');
  const field = page.getByRole('textbox', { name: 'Please enter the content' });
  await expect(field).toBeFocused();
  await field.fill(' \n ');
  await expect(app.control(GENERATE)).toBeDisabled();

  await field.fill(NOTES.join('\n'));
  const allow = await refuse(page, CREATE_CALL);
  await app.tap(GENERATE);
  await expect(page.getByRole('dialog').getByText('Creation Failed')).toBeVisible();
  await expect(field).toHaveValue(NOTES.join('\n'));

  await allow();
  await holdJobs(app, user);
  await createWith(app, GENERATE);
  await generate(app, 'notes', 'quiz');
  await expect(tab(app, 'notes', 'generating')).toBeVisible();
  await expect(tab(app, 'quiz', 'generating')).toBeVisible();

  await releaseJobs(app, user);
  await expectOnHub(app, 'green pigment');
  await openTab(app, 'quiz');
  await expectOnHub(app, TERMS);
});

test('a set made behind a closed dialog leaves a student in a test, and a recorded one leads back there', async ({
  app,
  page,
}) => {
  const { id } = await signInWithSet(app, {
    writtenTests: [{ question: 'What is mitosis?', modelAnswer: 'A division' }],
  });
  await app.open();
  await startRecording(app);
  await recordFor(app, 1);
  await minimise(app);
  await chooseInCreateMenu(app, 'pasteText');
  const text = page.getByRole('textbox', { name: 'Please enter the content' });
  const close = page.getByRole('dialog').getByRole('button', { name: 'Close' }).first();
  await text.fill(NOTES.join('\n'));
  // Beside a recording, the corner button only minimises.
  await close.click();
  await chooseInCreateMenu(app, 'pasteText');
  await expect(text).toHaveValue(NOTES.join('\n'));
  const creation = await holdBack(page, CREATE_CALL);
  await app.tap(GENERATE);
  await creation.asked;
  await close.click();

  await card(app, id).click();
  await openTab(app, 'writtenTests');
  const essay = app.control('written_test.question.answer_input');
  await essay.fill('Half an essay');
  creation.release();
  await expect(banner(app)).toContainText('Added to your library');
  await expect(essay).toHaveValue('Half an essay');

  await app.tap(RUNNING_PILL);
  await app.tap(recorder('stop_button'));
  await createWith(app, recorder('confirm_button'));
  await app.tap('navigation.header.back_button');
  await expectStudySet(app, id);
  await expect(essay).toHaveValue('Half an essay');
});

test('the menu works by keyboard and by touch, and a link that was not read can be retried and deleted', async ({
  app,
  page,
}) => {
  const user = await openEmptyHome(app);
  const createButton = app.control('library.create_menu.open_button');
  await createButton.press('Enter');
  await expect(page.getByRole('menuitem')).toHaveText([
    'Record',
    'Camera',
    'Photos',
    'File upload',
    'Google Drive',
    'Text',
    'Link',
  ]);
  await expect(page.getByRole('tablist')).toBeHidden();
  await app.audit();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('menuitem', { name: 'Record' })).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('tablist')).toBeVisible();
  await expect(createButton).toBeFocused();

  await createButton.tap();
  await app.control('library.create_menu.backdrop_button').tap({ position: { x: 60, y: 330 } });
  await expect(page.getByRole('menu')).toBeHidden();
  await createButton.tap();
  await page.getByRole('menuitem', { name: 'Link' }).tap();
  const field = page.getByRole('textbox', { name: 'Please enter the link' });
  await expect(field).toBeFocused();
  await field.fill('nowhere.invalid');
  await expect(page.getByText('URL must start with http:// or https://')).toBeVisible();
  await expect(app.control(GENERATE)).toBeDisabled();
  await failJobs(app, user, 'reading');
  await field.fill('https://nowhere.invalid');
  await createWith(app, GENERATE);
  await expectOnHub(app, 'Unable to extract content. Please try again.');

  const retry = 'study_methods.add_method.retry_extraction_button';
  await Promise.all([page.waitForResponse(/retry-extraction$/), app.tap(retry)]);
  await expect(app.control(retry)).toBeEnabled({ timeout: 60_000 });
  await app.tap('study_methods.add_method.delete_study_set_button');
  await answerAlert(app, 'Are you sure you want to delete this study set?', 'Delete');
  await expect(app.control('library.recents.empty_state_button')).toBeVisible();
});

test('files upload with progress, and make a set in the folder that is shown', async ({ app, page }) => {
  await openSamples(app);
  await showFolder(app, 'Next Semester');
  const handout = await pdfFile(app, 'Handout.pdf', NOTES.slice(3));
  const network = await page.context().newCDPSession(page);
  const limitUploads = (uploadThroughput: number) =>
    network.send('Network.emulateNetworkConditions', {
      offline: false,
      latency: 0,
      downloadThroughput: -1,
      uploadThroughput,
    });

  await limitUploads(20_000);
  await pickInCreateMenu(app, 'file', textFile('Notes.txt', NOTES.slice(0, 3).join('\n').padEnd(MIB)));
  await expect(uploadRows(app)).toContainText(/Uploading\.\.\. [1-9]\d?%/);
  await expect(app.control(NEXT)).toBeDisabled();
  await expect(app.control('library.upload_dialog.close_button')).toBeDisabled();
  await page.keyboard.press('Escape');
  await limitUploads(-1);
  await expect(uploadRows(app)).toContainText('Text · 1.00 MB');

  await chooseFiles(app, () => addFrom(app, 'files'), handout);
  await expect(uploadRows(app)).toContainText(['Notes.txt', 'PDF · ']);
  await createWith(app, NEXT);
  await app.tap('study_set.actions_menu.trigger_button');
  await expect(app.control('study_set.actions_menu.action_item', { action: 'removeFromFolder' })).toBeEnabled();
  await page.keyboard.press('Escape');

  await openTab(app, 'content');
  for (const [position, word] of ['Chlorophyll', 'thylakoid'].entries()) {
    await app.tap('study_set.source_files.file_item', { list_position: position });
    await expect(page.frameLocator('iframe').locator('body')).toContainText(word, { timeout: 60_000 });
    await app.tap('navigation.header.back_button');
  }
});

test('each file that cannot be used gets its message, and the rest go on', async ({ app }, testInfo) => {
  await openEmptyHome(app);
  const eleven = Array.from({ length: 11 }, (_, number) => textFile(`Week ${number}.txt`));
  await pickInCreateMenu(app, 'file', eleven);
  await expect(banner(app)).toContainText('You can only upload up to 10 files at a time.');
  await expect(uploadDialog(app)).toBeHidden();

  await mkdir(testInfo.outputDir, { recursive: true });
  const sizes = { 'Huge.pdf': 100 * MIB + 1, 'Empty.txt': 0, 'Backup.zip': 20, 'Notes.md': 20 };
  for (const [name, size] of Object.entries(sizes)) {
    await writeFile(testInfo.outputPath(name), NOTES.join('\n'));
    await truncate(testInfo.outputPath(name), size);
  }
  const paths = Object.keys(sizes).map((name) => testInfo.outputPath(name));
  await pickInCreateMenu(app, 'file', paths);
  const problems = uploadDialog(app).getByRole('alert');
  await expect(problems).toContainText(/Huge\.pdf failed to upload\s*File size exceeds the maximum allowed limit/);
  await expect(problems).toContainText(/Backup\.zip failed to upload\s*Invalid file type/);
  await expect(problems).toContainText('Empty.txt failed to upload');
  await expect(uploadRows(app)).toHaveText([/Notes\.md\s*Text · 20 B/]);

  await chooseFiles(app, () => addFrom(app, 'files'), eleven);
  await expect(uploadDialog(app)).toContainText('10 of 10 added');
  await expect(uploadRows(app).last()).toBeInViewport();
  await expect(problems).toBeHidden();
  await expect(app.control('library.upload_dialog.add_more_button')).toBeHidden();
  await app.tap('library.upload_dialog.close_button');
  await expect(uploadDialog(app)).toBeHidden();
});

test('Drive is left quietly, and then brings one file and refuses another', async ({ app }) => {
  await openEmptyHome(app);
  const openDrive = () => chooseInCreateMenu(app, 'googleDrive');
  const popUp = await drivePopUp(app, openDrive);
  await Promise.all([
    popUp.waitForEvent('close'),
    popUp.getByRole('button', { name: 'Cancel' }).click({ noWaitAfter: true }),
  ]);
  await expect(uploadDialog(app)).toBeHidden();

  await pickInDrive(app, openDrive, ['Plate tectonics.txt', 'Old notes.zip']);
  await expect(uploadDialog(app).getByRole('alert')).toContainText('Invalid file type.');
  await expect(uploadRows(app)).toHaveText([/Plate tectonics\.txt\s*Text · /]);
  await createWith(app, NEXT);
  await generate(app, 'notes');
  await expectOnHub(app, 'rigid outer shell');
});

test('a photo of a printed page becomes cards from its text', async ({ app }) => {
  await openEmptyHome(app);
  await pickInCreateMenu(app, 'photos', { ...textFile('IMG_1.HEIC'), mimeType: 'image/heic' });
  await expect(banner(app)).toContainText("Couldn't process the photo. Please try again.");
  const { name, contentType: mimeType, bytes: buffer } = phonePhoto();
  await pickInCreateMenu(app, 'photos', { name, mimeType, buffer });
  await expect(uploadRows(app)).toHaveText(/Blackboard\.jpg\s*Image$/);
  await app.tap('library.upload_dialog.close_button');

  await pickInCreateMenu(app, 'camera', await pagePhoto(app, 'Blurred.jpg', []));
  await expect(uploadDialog(app).getByRole('heading')).toHaveText('Your photos');
  await app.tap('library.upload_dialog.remove_item_button');
  await expect(app.control(NEXT)).toBeHidden();
  const takePhoto = () => uploadDialog(app).getByRole('button', { name: 'Tap to take a photo' }).click();
  await chooseFiles(app, takePhoto, await pagePhoto(app, 'Page.jpg'));
  await expect(uploadRows(app)).toContainText('JPEG · ');
  await createWith(app, NEXT);
  await generate(app, 'flashcards');
  await expect(app.control('flashcards.card.flip_button')).toBeVisible({ timeout: 60_000 });
  await expect(app.page.getByText(/^1 \/ [4-9]$/)).toBeVisible();
  await expectOnHub(app, TERMS);
});

test('photos outlast a lost connection and a stray tap', async ({ app, page }) => {
  await openEmptyHome(app);
  const findAgain = await lose(page, FILE_PUTS);
  await pickInCreateMenu(app, 'camera', await pagePhoto(app, 'Page.jpg'));
  await expect(uploadRows(app)).toContainText('Image failed to upload');
  await expect(app.control(NEXT)).toBeDisabled();
  await app.audit();

  await findAgain();
  await app.tap('library.upload_dialog.try_again_button');
  await expect(uploadRows(app)).toContainText('JPEG · ');
  await page.mouse.click(195, 20);
  await page.keyboard.press('Escape');
  await createWith(app, NEXT);
});

test('when the code of the menu or the dialogs does not arrive, the next tap tries again', async ({ app, page }) => {
  await openEmptyHome(app);
  const code = /\/(CreateMenu|CreationFlows)-[^/]+\.js$/;
  await page.route(code, (route) => route.abort());
  await app.tap('library.create_menu.open_button');
  await expect(banner(app)).toContainText('Something went wrong. Please try again.');
  await expect(page.getByRole('tablist')).toBeVisible();

  await page.unroute(code);
  await chooseInCreateMenu(app, 'pasteText');
  await expect(page.getByRole('dialog', { name: 'Please enter the content' })).toBeVisible();
});
