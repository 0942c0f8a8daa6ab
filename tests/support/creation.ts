import { expect, type FileChooser, type Page } from '@playwright/test';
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

async function capturePage(app: App, lines: string[], capture: (page: Page) => Promise<Buffer>) {
  const page = await app.page.context().newPage();
  await page.setViewportSize({ width: 1400, height: 600 });
  await page.setContent(
    `<body style="margin: 60px; font: 30px serif">${lines.map((line) => `<p>${line}</p>`).join('')}`,
  );
  return capture(page).finally(() => page.close());
}

/** The lines on a printed page, as a camera would see it. */
export async function pagePhoto(app: App, name: string, lines = NOTES) {
  const buffer = await capturePage(app, lines, async (page) => {
    await page.addStyleTag({ content: 'body { rotate: 1deg; background: #f1ede4 }' });
    return page.screenshot({ type: 'jpeg' });
  });
  return { name, mimeType: 'image/jpeg', buffer };
}

export async function pdfFile(app: App, name: string, lines: string[]) {
  return { name, mimeType: 'application/pdf', buffer: await capturePage(app, lines, (page) => page.pdf()) };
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
