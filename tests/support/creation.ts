import { expect, type FileChooser } from '@playwright/test';
import sharp from 'sharp';
import type { App } from './app.ts';

export const CREATE_CALL = '**/api/v2/content/studyset';
export const FILE_PUTS = '**/storage/uploads/**';

type Files = Parameters<FileChooser['setFiles']>[0];

export const NOTES = [
  'Photosynthesis is the process by which plants turn light into chemical energy.',
  'Chlorophyll is the green pigment that absorbs red and blue light.',
  'A stoma is a pore in the leaf through which carbon dioxide enters.',
  'The stroma is the fluid of the chloroplast in which sugar is built.',
  'A thylakoid is a flattened sac in which the light reactions take place.',
  'Transpiration is the loss of water vapour from the leaves of a plant.',
];

export const textFile = (name: string, text = NOTES.join('\n')) => ({
  name,
  mimeType: 'text/plain',
  buffer: Buffer.from(text),
});

/** The lines on a printed page, as a camera would see it. */
export async function pagePhoto(name: string, lines = NOTES) {
  const texts = lines.map((line, row) => `<text x="80" y="${140 + row * 70}">${line}</text>`).join('');
  const page = `<svg xmlns="http://www.w3.org/2000/svg" width="1600" height="700" font-size="34" font-family="serif">
    <rect width="100%" height="100%" fill="#f1ede4"/>${texts}</svg>`;
  const buffer = await sharp(Buffer.from(page)).rotate(1, { background: '#f1ede4' }).jpeg().toBuffer();
  return { name, mimeType: 'image/jpeg', buffer };
}

/** The lines as a PDF that the browser prints. */
export async function pdfFile(app: App, name: string, lines: string[]) {
  const printer = await app.page.context().newPage();
  await printer.setContent(lines.map((line) => `<p>${line}</p>`).join(''));
  const buffer = await printer.pdf();
  await printer.close();
  return { name, mimeType: 'application/pdf', buffer };
}

export async function openEmptyHome(app: App) {
  const user = await app.signIn();
  await app.open();
  await app.control('library.recents.empty_state_button').waitFor();
  return user;
}

export async function chooseInCreateMenu(app: App, option: string) {
  await app.tap('library.create_menu.open_button');
  await app.tap('library.create_menu.option_item', { option });
}

export async function addFrom(app: App, source: string) {
  await app.tap('library.upload_dialog.add_more_button');
  await app.tap('library.upload_dialog.source_item', { source });
}

/** Answers the file chooser that `open` leads to. For half a second after the last one, the app opens none. */
export async function chooseFiles(app: App, open: () => Promise<unknown>, files: Files) {
  let chooser: FileChooser | undefined;
  const remember = (opened: FileChooser) => (chooser = opened);
  app.page.once('filechooser', remember);
  await expect(async () => {
    if (!chooser) await open();
    await expect.poll(() => chooser, { timeout: 5000 }).toBeDefined();
  }).toPass();
  await chooser!.setFiles(files);
}

export const pickInCreateMenu = (app: App, option: string, files: Files) =>
  chooseFiles(app, () => chooseInCreateMenu(app, option), files);

export const uploadDialog = (app: App) => app.page.getByTestId('library.upload_dialog');
export const uploadRows = (app: App) => uploadDialog(app).getByRole('listitem');

/** The pop-up with Drive's consent page, which `open` leads to. */
export async function drivePopUp(app: App, open: () => Promise<unknown>) {
  const [popUp] = await Promise.all([app.page.waitForEvent('popup'), open()]);
  return popUp;
}

export async function pickInDrive(app: App, open: () => Promise<unknown>, names: string[]) {
  const popUp = await drivePopUp(app, open);
  for (const name of names) await popUp.getByLabel(name).check();
  await popUp.getByRole('button', { name: 'Allow' }).click({ noWaitAfter: true });
}
