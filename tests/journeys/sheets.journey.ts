import type { Locator, Page } from '@playwright/test';
import type { App } from '../support/app.ts';
import { answerFolders, openKitSection } from '../support/sheets.ts';
import { expect, test } from '../support/test.ts';

type Point = { x: number; y: number };

const dialog = (page: Page, name: string) => page.getByRole('dialog', { name, exact: true });
const outcome = (page: Page) => page.getByTestId('kit.outcome');
const openSheet = (app: App, name: string) => app.tap(`kit.sheets.${name}_button`);

/** The element's centre, once it has stopped moving. */
async function centreOf(element: Locator): Promise<Point> {
  await element.hover({ trial: true });
  const box = await element.boundingBox();
  if (!box) throw new Error('The element is not on the page');
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
}

/** A real finger, which rests before it lifts: the distance decides, not the machine's speed. */
async function swipe(page: Page, from: Point, by: Partial<Point>) {
  const input = await page.context().newCDPSession(page);
  const at = (share: number) => [{ x: from.x + (by.x ?? 0) * share, y: from.y + (by.y ?? 0) * share }];
  const start = Date.now() / 1000;
  await input.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at(0), timestamp: start });
  for (let step = 1; step <= 10; step++) {
    const timestamp = start + step / 10;
    await input.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: at(step / 10), timestamp });
  }
  await input.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp: start + 1.5 });
  await input.detach();
}

const DISMISSALS: Record<string, (app: App, sheet: Locator) => Promise<unknown>> = {
  escape: ({ page }) => page.keyboard.press('Escape'),
  back: (app) => app.back(),
  backdrop: ({ page }) => page.mouse.click(20, 20),
  finger: async ({ page }, sheet) => swipe(page, await centreOf(sheet.getByRole('heading')), { y: 170 }),
  async grabber({ page }, sheet) {
    const { x, y } = await centreOf(sheet.getByTestId('sheet.grabber'));
    await page.mouse.move(x, y);
    await page.mouse.down();
    await page.mouse.move(x, y + 170, { steps: 4 });
    await page.mouse.up();
  },
};

test.describe('sheets', () => {
  test.beforeEach(({ app }) => openKitSection(app, 'sheets'));

  test('every way of dismissing closes a sheet and returns the focus', async ({ app, page }) => {
    const sheet = dialog(page, 'Delete study set');
    for (const [way, dismiss] of Object.entries(DISMISSALS)) {
      await openSheet(app, 'delete');
      await expect(sheet).toBeVisible();
      await dismiss(app, sheet);
      await expect(sheet, way).toBeHidden();
      await expect(app.control('kit.sheets.delete_button'), way).toBeFocused();
    }
    await expect(outcome(page)).toHaveText('Closed');
  });

  test('a running reset holds its sheet against all of them', async ({ app, page }) => {
    await app.tap('kit.sheets.waits_toggle');
    await openSheet(app, 'reset');
    await app.tap('sheets.reset_sheet.confirm_button');
    const sheet = dialog(page, 'Reset your study set');
    for (const [way, dismiss] of Object.entries(DISMISSALS)) {
      await dismiss(app, sheet);
      await expect(sheet.getByText('Resetting...'), way).toBeInViewport();
    }
    await expect(app.control('sheets.reset_sheet.cancel_button')).toBeDisabled();
  });

  test('renaming by keyboard: the name is selected, Tab stays inside, a failure keeps the text', async ({
    app,
    page,
  }) => {
    await openSheet(app, 'rename');
    const field = page.getByRole('textbox', { name: 'Rename your study set' });
    await expect(field).toBeFocused();
    await expect(field).toHaveJSProperty('selectionStart', 0);
    await expect(field).toHaveJSProperty('selectionEnd', 12);
    await page.keyboard.type(' Genetics ');
    await expect(page.getByText('10/100')).toBeVisible();
    for (let stop = 0; stop < 3; stop++) await page.keyboard.press('Tab');
    await expect(field).toBeFocused();
    await page.keyboard.press('Enter');
    await expect(outcome(page)).toHaveText('Renamed to Genetics');

    await app.tap('kit.sheets.fails_toggle');
    await openSheet(app, 'rename');
    await field.fill('Kept');
    await app.tap('sheets.rename_sheet.save_button');
    await expect(page.getByRole('dialog').getByRole('alert')).toHaveText('Something went wrong. Please try again.');
    await expect(field).toHaveValue('Kept');
    await app.audit();
  });

  test('a choice that opens a prompt leaves the prompt open', async ({ app, page }) => {
    await openSheet(app, 'select_then_prompt');
    await app.tap('sheets.select_sheet.option', { option: 'dark' });
    await page.getByRole('textbox', { name: 'Your name' }).fill('Grace');
    await app.tap('sheets.text_prompt_sheet.confirm_button');
    await expect(outcome(page)).toHaveText('Confirmed Grace');
    await expect(app.control('kit.sheets.select_then_prompt_button')).toBeFocused();
  });

  test('a folder gets a name and a colour, and topics are picked, with the space bar', async ({ app, page }) => {
    await openSheet(app, 'new_folder');
    await page.getByRole('textbox', { name: 'Folder Name' }).fill(' Maths ');
    await page.getByRole('radio', { name: 'Teal' }).press('Space');
    await app.tap('sheets.folder_sheet.save_button');
    await expect(outcome(page)).toHaveText('Saved Maths in #4ECDC4');

    await openSheet(app, 'topics');
    await page.getByRole('checkbox', { name: 'Photosynthesis' }).press('Space');
    await expect(app.control('sheets.topic_filter_sheet.apply_button')).toHaveText('Show 9 flashcards');
    await app.tap('sheets.topic_filter_sheet.apply_button');
    await expect(outcome(page)).toHaveText('Applied Genetics, Photosynthesis');
  });

  test('a searchable list scrolls under a finger and keeps its height while it thins out', async ({ app, page }) => {
    await openSheet(app, 'search');
    const title = dialog(page, 'Language').getByRole('heading');
    const before = await centreOf(title);
    await swipe(page, { x: 200, y: 700 }, { y: -500 });
    await expect(page.getByRole('radio').first()).not.toBeInViewport();
    await swipe(page, { x: 200, y: 300 }, { y: 200 });

    await app.control('sheets.select_sheet.search_input').fill('greek');
    await expect(page.getByRole('radio')).toHaveCount(1);
    expect(await centreOf(title)).toEqual(before);
    await app.tap('sheets.select_sheet.option');
    await expect(outcome(page)).toHaveText('Selected el');
  });

  test('moving: a failed load says so, and the next one lists the folders', async ({ app, page }) => {
    await answerFolders(page, 'failure');
    await openSheet(app, 'move');
    await expect(page.getByRole('dialog').getByRole('alert')).toHaveText('Something went wrong. Please try again.');
    await app.tap('sheets.move_to_folder_sheet.cancel_button');

    await answerFolders(page, 40);
    await openSheet(app, 'move');
    await expect(app.control('sheets.move_to_folder_sheet.folder_item', { current: true })).toContainText('Chemistry');
    await expect(app.control('sheets.move_to_folder_sheet.cancel_button')).toBeInViewport();
    await app.audit();
    await app.tap('sheets.move_to_folder_sheet.folder_item', { folder_id: 'f30' });
    await expect(outcome(page)).toHaveText('Moved to f30');
  });

  test('when the sheets cannot be fetched, another try brings them', async ({ app, page }) => {
    await page.route('**/*.js', (route) => route.abort());
    await openSheet(app, 'remove');
    await app.control('sheets.load_error.try_again_button').waitFor();
    await page.unroute('**/*.js');
    await app.tap('sheets.load_error.try_again_button');
    await app.tap('sheets.remove_from_folder_sheet.confirm_button');
    await expect(outcome(page)).toHaveText('Removed');
  });

  test('an owned sheet follows its owner, keeps the caret, and lies under the next sheet', async ({ app, page }) => {
    await openSheet(app, 'fitted');
    const field = app.control('kit.owned_sheet.search_input');
    await field.fill('ad');
    await field.press('ArrowLeft');
    await page.keyboard.type('bc');
    await expect(field).toHaveValue('abcd');
    await expect(page.getByText('The owner holds 4 characters.')).toBeVisible();

    await app.tap('kit.owned_sheet.stack_button');
    await expect(dialog(page, 'Reset your study set')).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(app.control('kit.owned_sheet.stack_button')).toBeFocused();
    await page.keyboard.press('Escape');
    await expect(outcome(page)).toHaveText('Dismissed');

    await openSheet(app, 'locked');
    await expect(dialog(page, 'Locked')).toBeVisible();
    await page.keyboard.press('Escape');
    await app.tap('kit.owned_sheet.done_button');
    await expect(page.getByRole('dialog')).toBeHidden();
  });
});

test('a menu opens above a low trigger, ignores a disabled item and hands over to a sheet', async ({ app, page }) => {
  await openKitSection(app, 'menus');
  const trigger = app.control('kit.low_menu.trigger_button');
  const { y } = await centreOf(trigger);
  await app.tap('kit.low_menu.trigger_button');
  expect((await centreOf(app.control('kit.low_menu.action_item', { action: 'delete' }))).y).toBeLessThan(y);
  await app.control('kit.low_menu.action_item', { action: 'reset' }).click({ force: true });
  await app.tap('kit.low_menu.action_item', { action: 'rename' });

  await expect(page.getByRole('textbox', { name: 'Rename your folder' })).toBeFocused();
  await expect(app.control('kit.low_menu.panel')).toBeHidden();
  await page.keyboard.press('Escape');
  await expect(trigger).toBeFocused();
  await expect(outcome(page)).toHaveText('Nothing yet');

  // The second click of a double click lands beside the menu that the first has opened.
  await app.control('kit.sort_menu.trigger_button').dblclick();
  await expect(page.getByRole('radio', { name: 'Last viewed' })).toBeChecked();
  await app.control('kit.sort_menu.backdrop_button').click({ position: { x: 20, y: 20 } });
  await expect(app.control('kit.sort_menu.panel')).toBeHidden();
});

test.describe('side panel', () => {
  test.beforeEach(({ app }) => openKitSection(app, 'side-panel'));

  test('it follows a finger out from the edge and back in', async ({ app, page }) => {
    await swipe(page, { x: 100, y: 500 }, { x: 250 });
    await expect(outcome(page)).toHaveText('Closed. Nothing yet');
    await swipe(page, { x: 8, y: 500 }, { x: 250 });
    await expect(outcome(page)).toHaveText('Open. Opening');
    await app.audit();

    await swipe(page, { x: 150, y: 700 }, { y: -300 });
    await expect(page.getByText('Folder 1', { exact: true })).not.toBeInViewport();
    await swipe(page, { x: 220, y: 500 }, { x: -210 });
    await expect(outcome(page)).toHaveText('Closed. Opening');
  });

  test('a mouse that drags it by a row does not press that row', async ({ app, page }) => {
    await app.tap('kit.side_panel.open_button');
    const { x, y } = await centreOf(app.control('kit.side_panel.folder_item').first());
    await page.mouse.move(x, y);
    await page.mouse.down();
    await page.mouse.move(x - 40, y, { steps: 4 });
    await page.mouse.move(x + 40, y, { steps: 4 });
    await page.mouse.up();
    await app.control('kit.folder_menu.trigger_button').first().click();
    await expect(app.control('kit.folder_menu.panel')).toBeVisible();
    await expect(outcome(page)).toHaveText('Open. Opening');
  });

  test('the backdrop, Escape, back and a choice close it, and closed it is out of reach', async ({ app, page }) => {
    const closings = [
      () => page.touchscreen.tap(370, 400),
      () => page.keyboard.press('Escape'),
      () => app.back(),
      () => app.control('kit.side_panel.folder_item').first().click(),
    ];
    for (const close of closings) {
      await app.tap('kit.side_panel.open_button');
      await expect(outcome(page)).toContainText('Open.');
      await close();
      await expect(outcome(page)).toContainText('Closed.');
    }
    await expect(outcome(page)).toHaveText('Closed. Chose Folder 1');
    await app.control('kit.side_panel.search_input').focus();
    await expect(app.control('kit.side_panel.search_input')).not.toBeFocused();
  });

  test('a sheet from one of its menus lies above it and closes first', async ({ app, page }) => {
    await page.getByText('Opens at a touch').tap();
    await expect(outcome(page)).toContainText('Open.');
    await app.control('kit.folder_menu.trigger_button').first().click();
    await app.tap('kit.folder_menu.action_item', { action: 'rename' });
    await page.getByRole('textbox', { name: 'Rename your folder' }).fill('Botany');
    await app.tap('sheets.rename_sheet.save_button');
    await expect(outcome(page)).toHaveText('Open. Renamed to Botany');
    await page.keyboard.press('Escape');
    await expect(outcome(page)).toContainText('Closed.');
  });
});
