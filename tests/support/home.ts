import { expect } from '@playwright/test';
import type { App } from './app.ts';
import { worded } from './forms.ts';
import type { Pointer } from './pointers.ts';

export const STUDY_SET_LIST = /\/api\/v2\/studysets\/?\?/;

const OPEN_CARD = 'library.study_set_card.open_card';

export function card(app: App, studySetId: string) {
  return app.control(OPEN_CARD, { study_set_id: studySetId });
}

/** The names on the cards that are mounted, in the list's order. */
export function cardNames(app: App) {
  return app.control(OPEN_CARD).evaluateAll((cards) => cards.map((each) => each.ariaLabel));
}

export async function chooseInCardMenu(app: App, studySetId: string, item: string) {
  await app.tap('library.study_set_card.more_button', { study_set_id: studySetId });
  await app.tap(`library.study_set_card_menu.${item}_item`);
}

export async function openDrawer(app: App) {
  await app.tap('folders.folder_sidebar.open_button');
  await expect(app.page.getByRole('dialog', { name: worded('Folders') })).toBeVisible();
}

export function drawerRow(app: App, name: string) {
  return app.page.getByRole('dialog', { name: worded('Folders') }).getByRole('button', { name });
}

/** Picks a row of the open drawer, and waits until its list has taken the placeholders' place. */
export async function pickInDrawer(app: App, name: string) {
  await drawerRow(app, name).click();
  await expect(app.page.getByRole('dialog', { name: worded('Folders') })).toBeHidden();
  await expect(app.page.getByTestId('skeleton-study-sets')).toHaveCount(0);
}

export async function showFolder(app: App, name: string) {
  await openDrawer(app);
  await pickInDrawer(app, name);
}

export async function sortBy(app: App, action: string) {
  await app.tap('library.sort_menu.trigger_button');
  await app.tap('library.sort_menu.action_item', { action });
}

/** Holds a card of the drag grid until it lifts, and gives the place where it is held. */
export async function liftCard(app: App, pointer: Pointer, studySetId: string) {
  const grid = app.page.getByTestId('study-set-grid');
  // The grid ignores presses until it has measured its cards and placed them itself.
  const cell = grid.locator('[style*="position: absolute"]', { has: card(app, studySetId) });
  await expect(cell.first()).toBeVisible();
  // A card that was just dropped has a twin until it has landed.
  await expect(app.page.getByTestId('study-set-card')).toHaveCount(await grid.getByTestId('study-set-card').count());
  await card(app, studySetId).hover({ trial: true });
  const { x, y, width } = (await card(app, studySetId).boundingBox())!;
  const grip = { x: x + width / 2, y: y + 60 };
  await pointer.down(grip);
  await expect(grid).toHaveCSS('overflow-y', 'hidden');
  return grip;
}
