import type { Page } from '@playwright/test';
import sharp from 'sharp';
import { expect, test } from '../support/test.ts';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const layer = (page: Page, depth: number) => page.getByRole('dialog', { name: `Layer ${depth}` });
const expectOutcome = (page: Page, outcome: string) => expect(page.getByText(`Outcome: ${outcome}`)).toBeVisible();

test('an alert asks, keeps the keyboard and answers Escape and a tap outside', async ({ app, page }) => {
  await app.open('/kit/platform');
  await button(page, 'Confirmation').click();
  await expect(page.getByRole('alertdialog', { name: 'Delete Upload' })).toHaveAccessibleDescription(/Are you sure/);
  await expect(button(page, 'Cancel')).toBeFocused();
  await app.audit();

  await page.mouse.click(5, 5);
  await button(page, 'Cancel').focus();
  for (const next of ['Delete', 'Cancel', 'Delete']) {
    await page.keyboard.press('Tab');
    await expect(button(page, next)).toBeFocused();
  }
  await page.keyboard.press('Enter');
  await expectOutcome(page, 'deleted');
  await expect(button(page, 'Confirmation')).toBeFocused();

  await page.keyboard.press('Enter');
  await page.keyboard.press('Escape');
  await expectOutcome(page, 'kept');

  await button(page, 'Choice').click();
  await page.mouse.click(5, 5);
  await expectOutcome(page, 'dismissed');
});

test('back closes one layer at a time, the focus follows, and the last press leaves', async ({ app, page }) => {
  await app.open('/local');
  await app.open('/kit/platform');
  await button(page, 'Open layer 1').click();
  await button(page, 'Open layer 2').click();
  await expect(layer(page, 2)).toBeFocused();
  for (const next of ['Open layer 3', 'Alert above layer 2', 'Open layer 3']) {
    await page.keyboard.press('Tab');
    await expect(button(page, next)).toBeFocused();
  }
  await button(page, 'Alert above layer 2').click();

  await app.back();
  await expect(page.getByRole('alertdialog')).toBeHidden();
  await expect(button(page, 'Alert above layer 2')).toBeFocused();
  await app.back();
  await expect(layer(page, 2)).toBeHidden();
  await expect(button(page, 'Open layer 2')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(layer(page, 1)).toBeHidden();
  await expect(button(page, 'Open layer 1')).toBeFocused();

  await app.back();
  await expect(page).toHaveURL('/local');
});

test('an alert works above a modal, and one Escape closes only the alert', async ({ app, page }) => {
  await app.open('/kit/platform');
  await button(page, 'Open a modal').click();
  await button(page, 'Alert above the modal').click();
  await expect(button(page, 'Cancel')).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(button(page, 'Delete')).toBeFocused();

  await page.keyboard.press('Escape');
  await expectOutcome(page, 'kept');
  await expect(button(page, 'Alert above the modal')).toBeFocused();

  await app.back();
  await expect(button(page, 'Open a modal')).toBeFocused();
});

test('a picked photo is cropped to its centre and resized', async ({ app, page }) => {
  const sides = { left: 400, right: 400, background: 'red' };
  const buffer = await sharp({ create: { width: 400, height: 400, channels: 3, background: 'blue' } })
    .extend(sides)
    .png()
    .toBuffer();
  const pick = async (file: { name: string; mimeType: string; buffer: Buffer }) => {
    const [chooser] = await Promise.all([page.waitForEvent('filechooser'), button(page, 'Pick a photo').click()]);
    await chooser.setFiles(file);
  };
  await app.open('/kit/platform');

  await pick({ name: 'broken.png', mimeType: 'image/png', buffer: Buffer.from('not a picture') });
  await expectOutcome(page, 'failed');

  await pick({ name: 'wide.png', mimeType: 'image/png', buffer });
  const bytes = await page
    .getByAltText('Picked photo')
    .evaluate(async ({ src }: HTMLImageElement) => [...new Uint8Array(await (await fetch(src)).arrayBuffer())]);
  const photo = sharp(Buffer.from(bytes));
  expect(await photo.metadata()).toMatchObject({ format: 'jpeg', width: 300, height: 300 });
  expect((await photo.stats()).channels.map(({ mean }) => Math.round(mean / 32))).toEqual([0, 0, 8]);
});

test('a frame passes on its own page’s messages and reports failures', async ({ app, page }) => {
  const post = (text: string) => `<script>parent.postMessage('${text}', '*')</script>`;
  await app.open('/kit/platform');

  await page.route('/local', (route) => route.fulfill({ status: 500, contentType: 'text/html', body: 'Down' }));
  await button(page, 'Frame a page').click();
  await expectOutcome(page, 'failed');
  await button(page, 'Frame a page').click();

  await page.route('/local', (route) => route.fulfill({ contentType: 'text/html', body: post('hello') }));
  await button(page, 'Frame a page').click();
  await expectOutcome(page, 'hello');
  await button(page, 'Frame a page').click();

  await page.route('/local', (route) => route.abort());
  await button(page, 'Frame a page').click();
  await expectOutcome(page, 'failed');
  await button(page, 'Frame a page').click();
});

test('the sign-in window answers with its return address, or as closed', async ({ app, page, baseURL }) => {
  const openWindow = async () => {
    const [popUp] = await Promise.all([page.waitForEvent('popup'), button(page, 'Sign-in window').click()]);
    await popUp.waitForURL('/local');
    return popUp;
  };
  await app.open('/kit/platform');

  await (await openWindow()).close();
  await expectOutcome(page, 'closed');

  const popUp = await openWindow();
  await popUp.evaluate(() => void setTimeout(() => location.assign('/?error=access_denied')));
  await expectOutcome(page, `${baseURL}/?error=access_denied`);
  await expect.poll(() => popUp.isClosed()).toBe(true);
});

test('without a share sheet a file is downloaded under its name', async ({ app, page }) => {
  await page.addInitScript(() => Object.defineProperty(navigator, 'share', { value: undefined }));
  await app.open('/kit/platform');
  const [download] = await Promise.all([page.waitForEvent('download'), button(page, 'Share a file').click()]);
  expect(download.suggestedFilename()).toBe('Start page.html');
});
