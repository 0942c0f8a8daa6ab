import type { Locator, Page } from '@playwright/test';
import { expect, test } from '../support/test.ts';

const banner = (page: Page) => page.getByTestId('notification-banner');
const outcome = (page: Page) => page.getByTestId('kit.outcome');
const holdsFocus = (layer: Locator) => layer.evaluate((element) => element.contains(document.activeElement));

async function expectBannerAtRest(page: Page) {
  await expect.poll(async () => Math.round((await banner(page).boundingBox())?.y ?? 0)).toBe(6);
}

/** Puts the pointer down on the target and moves it, without letting go. */
async function drag(target: Locator, dx: number, dy: number) {
  await target.hover();
  const { x, y, width, height } = (await target.boundingBox())!;
  await target.page().mouse.down();
  await target.page().mouse.move(x + width / 2 + dx, y + height / 2 + dy, { steps: 8 });
}

for (const reducedMotion of ['no-preference', 'reduce'] as const) {
  test(`the focus moves into a dialog, stays, and returns after Escape (motion: ${reducedMotion})`, async ({
    app,
    page,
  }) => {
    await page.emulateMedia({ reducedMotion });
    await app.open('/kit/dialogs');
    await app.control('kit.dialogs.standard_button').press('Enter');
    const dialog = page.getByRole('dialog', { name: 'Standard' });
    await expect.poll(() => holdsFocus(dialog)).toBe(true);
    await app.audit();

    for (const key of ['Tab', 'Shift+Tab']) {
      for (let step = 0; step < 7; step++) {
        await page.keyboard.press(key);
        expect(await holdsFocus(dialog)).toBe(true);
      }
    }
    await expect(page.locator(':focus')).toHaveCSS('outline-style', 'solid');

    await page.keyboard.press('Escape');
    await expect(dialog).toBeHidden();
    await expect(app.control('kit.dialogs.standard_button')).toBeFocused();
  });

  test(`a toast hides by itself (motion: ${reducedMotion})`, async ({ app, page }) => {
    await page.emulateMedia({ reducedMotion });
    await app.open('/kit/toasts');
    await app.tap('kit.toasts.error_button');

    await expect(page.locator('[aria-live="polite"]')).toContainText('Error. Something went wrong. Please try again.');
    await expectBannerAtRest(page);
    await expect(banner(page)).toHaveCount(0);
  });
}

test("a dialog's field takes the focus; a tap outside and the browser's back close the dialog", async ({
  app,
  page,
}) => {
  await app.open('/kit/dialogs');
  const opener = app.control('kit.dialogs.keyboard_button');
  await opener.press('Enter');
  await expect(page.getByRole('textbox')).toBeFocused();
  await page.touchscreen.tap(10, 400);
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(opener).toBeFocused();

  await opener.press('Enter');
  await expect(page.getByRole('dialog')).toBeVisible();
  await app.back();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(opener).toBeVisible();
});

test('a locked dialog stays usable under its own toast, and closes only by its corner button', async ({
  app,
  page,
}) => {
  await app.open('/kit/dialogs');
  await app.tap('kit.dialogs.locked_button');
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.keyboard.press('Escape');
  await page.touchscreen.tap(10, 400);

  await app.tap('kit.dialog.next_button');
  await page.getByRole('dialog').getByRole('alert').click();
  await expect(banner(page)).toHaveCount(0);
  await expect(outcome(page)).toHaveText('Not opened yet');

  await app.tap('kit.dialog.next_button');
  await app.control('kit.dialog.close_button').tap();
  await expect(outcome(page)).toHaveText('Closed');
});

test('a dialog stands in the middle of what the keyboard leaves free', async ({ app, page }) => {
  await app.open('/kit/dialogs');
  await app.tap('kit.dialogs.keyboard_button');
  const field = page.getByRole('textbox');
  await expect(field).toBeFocused();
  await app.audit();
  const fieldTop = async () => (await field.boundingBox())!.y;
  const before = await fieldTop();

  await page.evaluate(() => {
    Object.defineProperty(visualViewport, 'height', { value: innerHeight - 300 });
    visualViewport?.dispatchEvent(new Event('resize'));
  });
  await expect.poll(async () => before - (await fieldTop())).toBeCloseTo(150, -1);
});

test('a banner resists a pull, ignores a sideways swipe and leaves when pushed up', async ({ app, page }) => {
  await app.open('/kit/toasts');
  await app.tap('kit.toasts.action_button');
  await expectBannerAtRest(page);

  await drag(banner(page).getByRole('button'), 0, 300);
  await expect.poll(async () => (await banner(page).boundingBox())?.y).toBeGreaterThan(30);
  expect((await banner(page).boundingBox())?.y).toBeLessThan(48);
  await page.mouse.up();
  await expectBannerAtRest(page);

  await drag(banner(page), -90, 0);
  await page.mouse.up();
  await app.audit();
  await expectBannerAtRest(page);

  await drag(banner(page), 0, -48);
  await page.mouse.up();
  await expect(banner(page)).toHaveCount(0);
  await expect(outcome(page)).toHaveText('Actions: 0');
});

test("a banner's action runs once by touch, mouse or keyboard; a tap beside it only dismisses", async ({
  app,
  page,
}) => {
  await app.open('/kit/toasts');
  const action = banner(page).getByRole('button');
  const presses: [() => Promise<void>, number][] = [
    [() => banner(page).tap(), 0],
    [() => action.tap(), 1],
    [() => action.click(), 2],
    [() => action.press('Enter'), 3],
  ];

  for (const [press, actions] of presses) {
    await app.tap('kit.toasts.action_button');
    await expectBannerAtRest(page);
    await press();
    await expect(banner(page)).toHaveCount(0);
    await expect(outcome(page)).toHaveText(`Actions: ${actions}`);
  }
});

test('the back button acts as the finger goes down, and once for every kind of press', async ({ app, page }) => {
  await app.open('/kit/header');
  const back = app.control('navigation.header.back_button').nth(1);

  await back.hover();
  await page.mouse.down();
  await expect(outcome(page)).toHaveText('Presses: 1');
  await page.mouse.up();
  await back.press('Enter');
  await back.press('Space');
  await back.dispatchEvent('click');
  await back.tap();
  await expect(outcome(page)).toHaveText('Presses: 5');

  // The profile button then lies under the finger, and must not get the end of the press.
  await app.control('navigation.header.back_button').first().tap();
  await app.tap('kit.index.section_item', { section: 'buttons' });
  await expect(page.getByRole('heading', { name: 'Bevel button' })).toBeVisible();
});

test('a long title shrinks to fit, but not below 60 %', async ({ app, page }) => {
  await app.open('/kit/header');
  await expect(page.getByRole('heading', { name: 'Settings' })).toHaveCSS('font-size', '26px');
  await expect(page.getByRole('heading', { name: /Stichproben/ })).toHaveCSS('font-size', '15.6px');
  const fitted = page.getByRole('heading', { name: 'Datenschutzeinstellungen' });
  expect(await fitted.evaluate((line) => line.scrollWidth - line.clientWidth)).toBe(0);
});

test('the mascot changes pose, and stands still under reduced motion', async ({ app, page }) => {
  await app.open('/kit/mascot');
  await expect(page.locator('img[src*="zub-read-loop"]')).toHaveCount(2);
  await app.tap('kit.mascot.pose_toggle');
  await expect(page.locator('img[src*="zub-cheer"]')).toHaveCount(2);
  await expect(page.locator('img[src*="zub-read-loop"]')).toHaveCount(1);

  await page.emulateMedia({ reducedMotion: 'reduce' });
  await page.reload();
  await expect(page.locator('img[src*="zub-wave"]')).toBeVisible();
  await expect(page.locator('img[src*="-loop"]')).toHaveCount(0);
});

for (const colorScheme of ['light', 'dark'] as const) {
  test(`text colours, buttons and the error fallback have enough contrast (${colorScheme})`, async ({ app, page }) => {
    await page.emulateMedia({ colorScheme });
    await app.open('/kit/index');
    for (const section of ['palette', 'buttons']) {
      await app.tap('kit.index.section_item', { section });
      await app.audit();
      await app.tap('navigation.header.back_button');
    }
    await app.tap('kit.index.section_item', { section: 'errors' });
    await app.tap('kit.errors.break_button');
    await app.audit();
    await app.tap('app.error_fallback.try_again_button');
    await expect(app.control('kit.errors.break_button')).toBeVisible();
  });
}

test('a picture shows whole, until a tap beside it or the close button', async ({ app, page }) => {
  const picture = page.getByRole('img', { name: 'Image' });
  await app.open('/kit/dialogs');
  await app.tap('kit.dialogs.image_button');
  await expect.poll(() => picture.boundingBox()).toMatchObject({ width: 390, height: 260 });
  await page.mouse.click(195, 200);
  await expect(picture).toBeHidden();

  await app.tap('kit.dialogs.image_button');
  await app.tap('app.full_screen_image.close_button');
  await expect(picture).toBeHidden();
});
