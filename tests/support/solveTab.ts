import { expect } from '@playwright/test';
import sharp from 'sharp';
import { photoFile } from '../../localservice/testing/testFiles.ts';
import type { App } from './app.ts';
import { chooseFiles } from './creation.ts';
import { worded } from './forms.ts';

export const pressSolveTab = (app: App) => app.tap('navigation.tab_bar.destination_tab', { tab: 'SubjectSolver' });

export const solveMessages = (app: App) => app.page.getByTestId('solve-message');
export const solveInput = (app: App) => app.page.getByRole('textbox', { name: worded('Type a message...') });
export const nextButton = (app: App) => app.control('solve.step_nav.next_button');

/** Opens the Solve tab for a new user. It shows the camera. */
export async function openSolve(app: App) {
  const user = await app.signIn();
  await app.open();
  await pressSolveTab(app);
  return user;
}

export async function openTyping(app: App) {
  const user = await openSolve(app);
  await app.tap('solve.header.chat_tab');
  await expect(solveInput(app)).toBeInViewport({ ratio: 1 });
  return user;
}

export async function typeQuestion(app: App, text: string) {
  await solveInput(app).fill(text);
  await app.tap('solve.chat.send_button');
}

export async function solveAndWait(app: App, text: string) {
  await typeQuestion(app, text);
  await expect(solveMessages(app)).toHaveCount(2, { timeout: 60_000 });
  await expect(nextButton(app)).toBeEnabled();
}

export async function askBack(app: App, text: string) {
  await app.tap('solve.chat.open_chat_button');
  await typeQuestion(app, text);
}

/** Takes a photo of the printed text from the gallery into the crop editor. */
export async function importPhoto(app: App, text: string, { turn = 0 } = {}) {
  const { jpeg } = await photoFile(text, { turn: 0 });
  const margin = { top: 200, bottom: 200, left: 200, right: 200, extendWith: 'copy' } as const;
  const buffer = await sharp(await sharp(jpeg).extend(margin).toBuffer())
    .rotate(turn)
    .toBuffer();
  await chooseFiles(app, () => app.tap('solve.camera.gallery_button'), [
    { name: 'Homework.jpg', mimeType: 'image/jpeg', buffer },
  ]);
  await app.control('solve.camera.confirm_crop_button').waitFor();
}

/** Gives the browser a camera, which the user refuses to the page. Call it before the app opens. */
export function refuseCamera({ page }: App) {
  return page.addInitScript(() => {
    Object.assign(navigator.mediaDevices, {
      enumerateDevices: () => Promise.resolve([{ kind: 'videoinput' }]),
      getUserMedia: () => Promise.reject(new DOMException('Permission denied', 'NotAllowedError')),
    });
  });
}

/** Loads the page anew, and opens the newest solve from the history. */
export async function reloadIntoSolve(app: App) {
  await app.page.reload();
  await pressSolveTab(app);
  await app.tap('solve.header.history_button');
  await app.control('solve.history_sidebar.solve_item').first().click();
}
