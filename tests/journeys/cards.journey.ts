import type { Locator } from '@playwright/test';
import { expectStudySet, openSamples, refuse, wholeCard } from '../support/cards.ts';
import { card, chooseInCardMenu, drawerRow, openDrawer } from '../support/home.ts';
import { elsewhere } from '../support/library.ts';
import { expect, test } from '../support/test.ts';

const MORE = 'library.study_set_card.more_button';
const TILES = '[data-ph-capture-attribute-method]';
const tileNames = (on: Locator) => on.locator(TILES).evaluateAll((tiles) => tiles.map((tile) => tile.ariaLabel));

test('every sample card shows its tag, scene or footer, and leads to its set', async ({ app, page }) => {
  // Tall enough for the list to mount all ten cards.
  await page.setViewportSize({ width: 390, height: 3400 });
  const { sets } = await openSamples(app);
  const seven = ['Flashcards', 'Quiz', 'Fill in the Blank', 'Written Test', 'Personal Tutor', 'Notes', 'Podcast'];

  for (const [set, tiles, note] of [
    [sets.allMethods, seven],
    [sets.mastered, seven.slice(0, 3)],
    [sets.noMethods, [], 'Add study methods'],
    [sets.extracting, [], 'Add study methods'],
    [sets.creating, [], 'making'],
    [sets.oneGenerating, ['Flashcards', 'Quiz · Generating...']],
    [sets.failed, [], 'Needs attention'],
    [sets.failedWithMethods, ['Flashcards', 'Notes'], 'Needs attention'],
    [sets.quizFailed, ['Quiz', 'Notes']],
    [sets.notesOnly, ['Notes']],
  ] as const) {
    const shown = wholeCard(app, set.id);
    await expect(shown).toContainText(set.name);
    expect(await tileNames(shown), set.name).toEqual(tiles);
    await expect(shown.getByText(/Needs attention|Add study methods|making/i)).toHaveText(
      note ? [new RegExp(note, 'i')] : [],
    );
  }
  await expect(wholeCard(app, sets.mastered.id)).toContainText(/0Unfamiliar0Learning0Familiar[1-9]\d*Mastered/);
  await expect(wholeCard(app, sets.oneGenerating.id).getByRole('button', { name: 'Generating...' })).toBeDisabled();

  for (const [set, button, tab] of [
    [sets.allMethods, 'Personal Tutor', 'tutorLesson'],
    [sets.noMethods, 'Add study methods', 'add'],
    [sets.creating, sets.creating.name, undefined],
  ] as const) {
    await wholeCard(app, set.id).getByRole('button', { name: button }).tap();
    await expectStudySet(app, set.id, tab);
    await app.tap('navigation.header.back_button');
  }

  await app.tap(MORE, { study_set_id: sets.notesOnly.id });
  await expect(app.control('library.study_set_card_menu.reset_item')).toBeDisabled();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(app.control(MORE, { study_set_id: sets.notesOnly.id })).toBeFocused();
});

test("a rename that fails at first, and a reset, from a card's menu outlast a reload", async ({ app, page }) => {
  const { sets } = await openSamples(app);
  const { id } = sets.allMethods;
  const allUnfamiliar = /[1-9]\d*Unfamiliar0Learning0Familiar0Mastered/;
  const nameField = page.getByRole('textbox');

  const accept = await refuse(page, '**/rename');
  await chooseInCardMenu(app, id, 'rename');
  await nameField.fill('Cells, revised');
  await app.tap('sheets.rename_sheet.save_button');
  await expect(page.getByText('Something went wrong. Please try again.')).toBeVisible();
  await expect(nameField).toHaveValue('Cells, revised');

  await accept();
  await app.tap('sheets.rename_sheet.save_button');
  await expect(nameField).toHaveCount(0);
  await expect(card(app, id)).toHaveAccessibleName('Cells, revised');

  await expect(wholeCard(app, id)).not.toContainText(allUnfamiliar);
  await chooseInCardMenu(app, id, 'reset');
  await app.tap('sheets.reset_sheet.confirm_button');
  await expect(page.getByText('Study set progress has been reset').first()).toBeVisible();
  await expect(wholeCard(app, id)).toContainText(allUnfamiliar);

  await page.reload();
  await expect(card(app, id)).toHaveAccessibleName('Cells, revised');
  await expect(wholeCard(app, id)).toContainText(allUnfamiliar);
});

test("a set moves into a new folder from its card's menu", async ({ app, page }) => {
  const { sets, user } = await openSamples(app);
  await openDrawer(app);
  await app.tap('folders.folder_sidebar.new_folder_button');
  await page.getByRole('textbox').fill('Science');
  await app.tap('sheets.folder_sheet.color_option', { option: '#45B7D1' });
  await app.tap('sheets.folder_sheet.save_button');
  await expect(page.getByRole('textbox')).toHaveCount(0);
  await app.tap('folders.folder_sidebar.close_button');

  await chooseInCardMenu(app, sets.allMethods.id, 'folder_submenu');
  await expect(card(app, sets.allMethods.id)).toBeChecked();
  await app.tap('library.selection_bar.move_button');
  await expect(page.getByRole('radio', { name: 'Science' })).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(1);
  await expect(app.control('library.study_set_card_menu.rename_item')).toHaveCount(0);

  await page.getByRole('radio', { name: 'Science' }).tap();
  await expect(page.getByText('Study set moved to folder').first()).toBeVisible();
  await openDrawer(app);
  await expect(drawerRow(app, 'Science').first()).toHaveText('Science1');
  const { folders } = await elsewhere(app, user).folders.list({});
  expect(folders).toContainEqual(expect.objectContaining({ name: 'Science', color: '#45B7D1', studySetCount: 1 }));
});

test('a menu without room below stands on its own button, and closes when the window changes', async ({
  app,
  page,
}) => {
  const { sets } = await openSamples(app);
  const button = app.control('library.study_set_card.more_button', { study_set_id: sets.mastered.id });
  const lastItem = app.control('library.study_set_card_menu.delete_item');
  const { y } = (await button.boundingBox())!;
  await page.setViewportSize({ width: 390, height: Math.round(y) + 280 });
  await button.click();
  await expect
    .poll(async () => {
      const item = (await lastItem.boundingBox())!;
      return Math.round(y - item.y - item.height);
    })
    .toBeCloseTo(5, -0.5);

  await page.setViewportSize({ width: 420, height: 900 });
  await expect(lastItem).toHaveCount(0);
});

test('a set that was deleted elsewhere leaves when it is renamed; without a connection the new name is kept', async ({
  app,
  page,
}) => {
  const { user, sets } = await openSamples(app);
  const sheet = page.getByRole('dialog', { name: 'Rename your study set' });

  await chooseInCardMenu(app, sets.mastered.id, 'rename');
  await sheet.getByRole('textbox').fill('Kept');
  await page.context().setOffline(true);
  await page.keyboard.press('Enter');
  await expect(sheet.getByRole('alert')).toBeVisible();
  await page.context().setOffline(false);
  await page.keyboard.press('Enter');
  await expect(card(app, sets.mastered.id)).toHaveAccessibleName('Kept');

  await elsewhere(app, user).studySets.remove({ id: sets.allMethods.id });
  await chooseInCardMenu(app, sets.allMethods.id, 'rename');
  await sheet.getByRole('textbox').fill('Lost');
  await page.keyboard.press('Enter');
  await expect(app.toast('Study set unavailable')).toBeVisible();
  await expect(card(app, sets.allMethods.id)).toHaveCount(0);
});
