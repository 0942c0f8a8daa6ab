import type { App } from '../support/app.ts';
import { openSamples, refuse } from '../support/cards.ts';
import {
  addFrom,
  chooseFiles,
  chooseInCreateMenu,
  CREATE_CALL,
  FILE_PUTS,
  NOTES,
  openEmptyHome,
  pagePhoto,
  pickInCreateMenu,
  textFile,
  uploadRows,
} from '../support/creation.ts';
import { worded } from '../support/forms.ts';
import { lose } from '../support/network.ts';
import { screen } from '../support/screen.ts';

async function openTextDialog(app: App, option: string, text = '') {
  await openEmptyHome(app);
  await chooseInCreateMenu(app, option);
  await app.page.getByRole('textbox').fill(text);
}

async function openUploads(app: App, others: ReturnType<typeof textFile>[] = []) {
  await openSamples(app);
  const slides = { ...textFile('Vorlesung 7: Photosynthese und Zellatmung im Vergleich.pptx'), mimeType: '' };
  await pickInCreateMenu(app, 'file', [
    textFile('Reading notes.txt'),
    slides,
    await pagePhoto(app, 'Page 12.jpg'),
    ...others,
  ]);
  await uploadRows(app)
    .getByText(`${worded('Image')} · `)
    .waitFor();
}

screen('create-menu', async (app) => {
  await openSamples(app);
  await app.tap('library.create_menu.open_button');
  await app.page.getByRole('menu').waitFor();
});

screen('create-text', (app) => openTextDialog(app, 'pasteText'));
screen('create-link', (app) => openTextDialog(app, 'pasteLink', 'example.org/photosynthesis'));

screen('create-text-generating', async (app) => {
  await app.page.route(CREATE_CALL, () => {});
  await openTextDialog(app, 'pasteText', NOTES.join('\n'));
  await app.tap('upload.study_set_dialog.generate_button');
});

screen('create-text-failed', async (app) => {
  await refuse(app.page, CREATE_CALL);
  await openTextDialog(app, 'pasteText', NOTES.join('\n'));
  await app.tap('upload.study_set_dialog.generate_button');
  await app.page.getByTestId('notification-banner').waitFor();
});

screen('create-files', openUploads);

screen('create-files-failed', async (app) => {
  await openEmptyHome(app);
  await lose(app.page, FILE_PUTS);
  await pickInCreateMenu(app, 'file', [textFile('Photosynthesis.txt'), textFile('Cell division.txt')]);
  await app.control('library.upload_dialog.try_again_button').waitFor();
});

screen('create-files-uploading', async (app) => {
  await openUploads(app);
  await app.page.route(FILE_PUTS, () => {});
  await chooseFiles(app, () => addFrom(app, 'files'), { ...textFile('Chapter 4.pdf'), mimeType: 'application/pdf' });
  await uploadRows(app).getByText(worded('Uploading')).waitFor();
});

screen('create-files-refused', (app) =>
  openUploads(app, [textFile('Empty.txt', ''), { ...textFile('Backup.zip'), mimeType: 'application/zip' }]),
);

screen('create-sources', async (app) => {
  await openUploads(app);
  await app.tap('library.upload_dialog.add_more_button');
});

screen('create-camera', async (app) => {
  await openSamples(app);
  await pickInCreateMenu(app, 'camera', await pagePhoto(app, 'IMG_0412.jpg'));
  await uploadRows(app).getByText('JPEG').waitFor();
});

screen('local-drive', (app) => app.open('/local/consent/google-drive'));
