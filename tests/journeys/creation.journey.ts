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
import { showFolder } from '../support/home.ts';
import { expect, test } from '../support/test.ts';

const GENERATE = 'upload.study_set_dialog.generate_button';
const NEXT = 'library.upload_dialog.confirm_button';

const banner = (app: App) => app.page.getByTestId('notification-banner');

/** Presses the button that makes the set, and waits until that has opened. */
async function createWith(app: App, button: string) {
  const [answer] = await Promise.all([app.page.waitForResponse(CREATE_CALL), app.tap(button)]);
  const { data } = (await answer.json()) as { data: { _id: string } };
  await expectStudySet(app, data._id, 'add');
  return data._id;
}

const ask = async (app: App, path: string) =>
  (await app.page.request.get(`/api/v2/studysets/${path}`)).json() as unknown;

/** Waits until the service has read the set's material, and found that text in it. */
async function expectMaterial(app: App, studySetId: string, text: string) {
  const material = { content: expect.stringContaining(text) };
  await expect.poll(() => ask(app, `${studySetId}/content`), { timeout: 60_000 }).toMatchObject(material);
}

test('pasted text outlasts a failed try, and becomes a study set', async ({ app, page }) => {
  await openEmptyHome(app);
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
  await expectMaterial(app, await createWith(app, GENERATE), 'Chlorophyll');
});

test('the menu works by keyboard and by touch, and a link is checked as it is typed', async ({ app, page }) => {
  await openEmptyHome(app);
  const createButton = app.control('library.create_menu.open_button');
  await createButton.press('Enter');
  await expect(page.getByRole('menuitem')).toHaveText([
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
  await expect(page.getByRole('menuitem', { name: 'Camera' })).toBeFocused();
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
  await field.fill('https://nowhere.invalid');
  const id = await createWith(app, GENERATE);
  await expect.poll(() => ask(app, id)).toMatchObject({ fileType: 'website', generationStatus: 'failed' });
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
  const id = await createWith(app, NEXT);
  for (const word of ['Chlorophyll', 'thylakoid']) await expectMaterial(app, id, word);
  expect(await ask(app, id)).toMatchObject({ folderId: expect.any(String) });
});

test('each file that cannot be used gets its message, and the rest go on', async ({ app }, testInfo) => {
  await openEmptyHome(app);
  const eleven = Array.from({ length: 11 }, (_, number) => textFile(`Week ${number}.txt`));
  await pickInCreateMenu(app, 'file', eleven);
  await expect(banner(app)).toContainText('You can only upload up to 10 files at a time.');
  await expect(uploadDialog(app)).toBeHidden();

  await mkdir(testInfo.outputDir, { recursive: true });
  const sizes = { 'Huge.pdf': 100 * MIB + 1, 'Empty.txt': 0, 'Backup.zip': 20, 'Notes.txt': 20 };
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
  await expect(uploadRows(app)).toHaveText([/Notes\.txt\s*Text · 20 B/]);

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
  await expectMaterial(app, await createWith(app, NEXT), 'lithosphere');
});

test('a photo of a printed page becomes a study set', async ({ app }) => {
  await openEmptyHome(app);
  await pickInCreateMenu(app, 'photos', { ...textFile('IMG_1.HEIC'), mimeType: 'image/heic' });
  await expect(banner(app)).toContainText("Couldn't process the photo. Please try again.");

  await pickInCreateMenu(app, 'camera', await pagePhoto(app, 'Blurred.jpg', []));
  await expect(uploadDialog(app).getByRole('heading')).toHaveText('Your photos');
  await app.tap('library.upload_dialog.remove_item_button');
  await expect(app.control(NEXT)).toBeHidden();
  const takePhoto = () => uploadDialog(app).getByRole('button', { name: 'Tap to take a photo' }).click();
  await chooseFiles(app, takePhoto, await pagePhoto(app, 'Page.jpg'));
  await expect(uploadRows(app)).toContainText('JPEG · ');
  await expectMaterial(app, await createWith(app, NEXT), 'green pigment');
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
