import type { Locator } from '@playwright/test';
import type { App } from '../support/app.ts';
import { refuse } from '../support/cards.ts';
import { chooseInCreateMenu } from '../support/creation.ts';
import { DEVICES } from '../support/devices.ts';
import {
  card,
  cardNames,
  chooseInCardMenu,
  drawerRow,
  liftCard,
  openDrawer,
  pickInDrawer,
  showFolder,
  sortBy,
  STUDY_SET_LIST,
} from '../support/home.ts';
import { addManySets, addNewSet, addSamples, elsewhere } from '../support/library.ts';
import { fingerOf, mouseOf, type Pointer } from '../support/pointers.ts';
import { expect, test } from '../support/test.ts';

type Named = { id: string; name: string };

const ORDER_SAVES = '**/studysets/*/order';

async function expectFirstCards(app: App, sets: (Named | undefined)[]) {
  await expect.poll(async () => (await cardNames(app)).slice(0, sets.length)).toEqual(sets.map((set) => set?.name));
}

const scrollTopOf = (scroller: Locator) => scroller.evaluate((element) => element.scrollTop);

/** The first card has made way for a lifted one. */
async function expectGapAtTop(app: App, grid: Locator, first: Named) {
  const placeOfFirst = async () => (await card(app, first.id).boundingBox())!.y + (await scrollTopOf(grid));
  await expect.poll(placeOfFirst).toBeGreaterThan(450);
}

/** Scrolls on until the card at that position is mounted. Gives the id that each position had, and the most cards. */
function scrollToPosition(scroller: Locator, lastPosition: number) {
  return scroller.evaluate(async (element, last) => {
    const ids: string[] = [];
    let mostMounted = 0;
    while (!ids[last]) {
      const cards = element.querySelectorAll('[data-testid="study-set-card"]');
      for (const each of cards) {
        const attribute = (name: string) => each.getAttribute(`data-ph-capture-attribute-${name}`) ?? '';
        ids[Number(attribute('list_position'))] = attribute('study_set_id');
      }
      mostMounted = Math.max(mostMounted, cards.length);
      // The drag grid keeps a card out of sight until it has measured it.
      [...cards].findLast((each) => each.getBoundingClientRect().left < innerWidth)?.scrollIntoView({ block: 'end' });
      await new Promise(requestAnimationFrame);
    }
    return { ids, mostMounted };
  }, lastPosition);
}

test('a thousand sets scroll by once each, with few cards mounted, and a return reads those in view', async ({
  app,
  page,
}) => {
  test.slow();
  const user = await app.signIn();
  const sets = await addManySets(app, user, 1000);
  await app.open();
  const { ids, mostMounted } = await scrollToPosition(page.getByTestId('study-set-list'), 999);
  expect(ids).toEqual(sets.map(({ id }) => id));
  expect(mostMounted).toBeLessThan(40);

  let reads = 0;
  page.on('request', (request) => void (reads += Number(STUDY_SET_LIST.test(request.url()))));
  const placeOfNext = async () => (await card(app, sets[997]!.id).boundingBox())!.y;
  await card(app, sets[996]!.id).scrollIntoViewIfNeeded();
  const place = await placeOfNext();
  await card(app, sets[996]!.id).click();
  await app.expectScreen('StudySet');
  await elsewhere(app, user).studySets.rename({ id: sets[997]!.id, name: 'Renamed elsewhere' });
  await app.tap('navigation.header.back_button');
  await expect(page.getByText('Renamed elsewhere')).toBeVisible();
  expect(reads).toBeLessThan(5);
  expect(await placeOfNext()).toBeCloseTo(place, -1);
});

test('the list starts over when its anchor is gone, and keeps its place behind a set', async ({ app, page }) => {
  const user = await app.signIn();
  const sets = await addManySets(app, user, 45);
  const list = page.getByTestId('study-set-list');
  await app.open();
  await expectFirstCards(app, [sets[0]]);

  const [anchor] = sets.splice(19, 1);
  await elsewhere(app, user).studySets.remove({ id: anchor!.id });
  const { ids } = await scrollToPosition(list, 43);
  expect(ids).toEqual(sets.map(({ id }) => id));
  await expect(page.getByRole('alert')).toHaveCount(0);

  await card(app, sets[40]!.id).click();
  await app.expectScreen('StudySet');
  await app.tap('navigation.header.back_button');
  // The opened set has gone to the top, as the last one viewed.
  await expect(card(app, sets[39]!.id)).toBeInViewport();
});

test('a folder keeps its own sort over a reload', async ({ app, page }) => {
  const { sets } = await addSamples(app, await app.signIn());
  const oldestFirst = [sets.quizFailed, sets.failedWithMethods, sets.noMethods];
  await app.open();
  await showFolder(app, 'Économie');
  await expectFirstCards(app, [sets.quizFailed, sets.noMethods, sets.failedWithMethods]);

  await sortBy(app, 'createdAt');
  await expectFirstCards(app, oldestFirst.toReversed());
  const saved = page.waitForResponse((response) => !!response.request().postData()?.includes('"asc"'));
  await sortBy(app, 'asc');
  await expectFirstCards(app, oldestFirst);
  await saved;

  await page.reload();
  await expectFirstCards(app, [sets.allMethods, sets.mastered]);
  await showFolder(app, 'Économie');
  await expectFirstCards(app, oldestFirst);
  await app.tap('library.sort_menu.trigger_button');
  await expect(page.getByRole('dialog', { name: 'Sort' }).locator('[aria-checked="true"]')).toHaveText([
    'Created at',
    'Oldest first',
  ]);
});

test('cards are dragged by mouse and by finger; the order stays, and a refused one is undone', async ({
  app,
  page,
}) => {
  const user = await app.signIn();
  const [a, b, c, d] = await addManySets(app, user, 4);
  const grid = page.getByTestId('study-set-grid');
  const mouse = mouseOf(page);
  const finger = await fingerOf(page);

  async function dragPastNext(pointer: Pointer, set: Named, next: Named) {
    const { x, y } = await liftCard(app, pointer, set.id);
    const placeOfNext = async () => (await card(app, next.id).boundingBox())!.y;
    await pointer.glideTo({ x, y: y + 300 });
    await expect.poll(placeOfNext).toBeLessThan(y);
    expect(await scrollTopOf(grid)).toBe(0);
    const answered = page.waitForResponse(ORDER_SAVES);
    await pointer.up();
    await answered;
  }

  await app.open();
  await sortBy(app, 'custom');
  await dragPastNext(mouse, a!, b!);
  await expectFirstCards(app, [b, a, c, d]);
  await expect(page.getByTestId('screen.StudySet')).toHaveCount(0);

  const allow = await refuse(page, ORDER_SAVES);
  await dragPastNext(finger, b!, a!);
  await expect(app.toast('Could not save study set order. Please try again.')).toHaveCount(1);
  await expectFirstCards(app, [b, a, c, d]);
  await allow();

  await page.reload();
  await expectFirstCards(app, [b, a, c, d]);

  // Held at the lower edge, the card takes the list along to its end.
  const { x } = await liftCard(app, finger, b!.id);
  await finger.glideTo({ x, y: 835 });
  await expect.poll(async () => (await card(app, d!.id).boundingBox())!.y).toBeLessThan(500);
  await finger.up();
  await expectFirstCards(app, [a, c, d, b]);

  // A finger that moves at once scrolls.
  const scrolledTo = await scrollTopOf(grid);
  await Promise.all([finger.down({ x, y: 300 }), finger.glideTo({ x, y: 500 })]);
  await finger.up();
  await expect.poll(() => scrollTopOf(grid)).toBeLessThan(scrolledTo);
  await expect
    .poll(async () => (await elsewhere(app, user).studySets.list({ sortBy: 'custom' })).studySets.map((set) => set._id))
    .toEqual([a, c, d, b].map((set) => set?.id));
});

test('the drag grid holds only the cards near the screen, and a card is dragged far beyond them', async ({
  app,
  page,
}) => {
  const user = await app.signIn();
  const sets = await addManySets(app, user, 43);
  const grid = page.getByTestId('study-set-grid');
  const storedOrder = async () =>
    (await elsewhere(app, user).studySets.list({ sortBy: 'custom' })).studySets.map((set) => set._id);
  await elsewhere(app, user).users.update({ studySetSort: { sortBy: 'custom', sortDirection: 'desc' } });
  await app.open();
  const { ids, mostMounted } = await scrollToPosition(grid, 42);
  expect(ids).toEqual(sets.map(({ id }) => id));
  expect(mostMounted).toBeLessThan(20);

  const mouse = mouseOf(page);
  const { x } = await liftCard(app, mouse, sets[41]!.id);
  await mouse.glideTo({ x, y: 70 });
  // The scroll stops above the first row, whose place depends on the length of the greeting.
  await expect.poll(() => scrollTopOf(grid), { timeout: 60_000 }).toBeLessThan(300);
  await expectGapAtTop(app, grid, sets[0]!);
  await mouse.up();
  await expectFirstCards(app, [sets[41], sets[0], sets[1]]);
  await expect.poll(storedOrder).toEqual([sets[41], ...sets.slice(0, 19)].map((set) => set?.id));
});

test('back from a set the drag grid has its place, and a resting card follows a leap of the list', async ({
  app,
  page,
}) => {
  const user = await app.signIn();
  const sets = await addManySets(app, user, 43);
  const grid = page.getByTestId('study-set-grid');
  await elsewhere(app, user).users.update({ studySetSort: { sortBy: 'custom', sortDirection: 'desc' } });
  await app.open();
  await scrollToPosition(grid, 42);

  await card(app, sets[41]!.id).click();
  await app.expectScreen('StudySet');
  // As when the list was still gliding at the tap.
  await grid.dispatchEvent('scroll');
  await app.tap('navigation.header.back_button');
  await expect(card(app, sets[41]!.id)).toBeInViewport();

  const mouse = mouseOf(page);
  const before = await scrollTopOf(grid);
  const { x } = await liftCard(app, mouse, sets[41]!.id);
  await mouse.glideTo({ x, y: 70 });
  await expect.poll(() => scrollTopOf(grid)).toBeLessThan(before);
  await mouse.glideTo({ x, y: 250 });
  expect(await scrollTopOf(grid)).toBeGreaterThan(1000);

  await grid.evaluate((element) => element.scrollTo({ top: 0 }));
  await expectGapAtTop(app, grid, sets[0]!);
  await mouse.up();
  await expectFirstCards(app, [sets[41], sets[0], sets[1]]);
});

test('a next page that fails is asked for again after a new scroll or on request', async ({ app, page }) => {
  const sets = await addManySets(app, await app.signIn(), 23);
  const list = page.getByTestId('study-set-list');
  const nextPage = /[?&]after=/;
  let requests = 0;
  page.on('request', (request) => void (requests += Number(nextPage.test(request.url()))));
  const allow = await refuse(page, nextPage);
  await app.open();
  await scrollToPosition(list, 19);
  await card(app, sets[19]!.id).scrollIntoViewIfNeeded();
  await expect.poll(() => requests).toBeGreaterThanOrEqual(2);
  await expect(list.getByTestId('spinner')).toHaveCount(0);

  // A menu's opening and closing takes long enough for a list that asks by itself to give itself away.
  const settled = requests;
  await chooseInCardMenu(app, sets[19]!.id, 'delete');
  await expect(app.control('library.study_set_card_menu.backdrop_button')).toBeHidden();
  expect(requests).toBe(settled);

  // At the very end nothing is left to scroll, which would ask once more.
  await expect(async () => {
    await page.mouse.wheel(0, -100);
    await page.mouse.wheel(0, 2000);
    await expect.poll(() => requests, { timeout: 1000 }).toBeGreaterThan(settled);
  }).toPass();
  await expect(page.getByText('Network error. Check your connection and try again.')).toBeInViewport();
  await app.audit();
  await allow();
  await app.tap('library.next_page.retry_button');
  await expect(card(app, sets[20]!.id)).toBeAttached();
});

test('the keyboard keeps its place through a sort, and back or Escape ends selection mode', async ({ app, page }) => {
  const [set] = await addManySets(app, await app.signIn(), 3);
  const sortButton = app.control('library.sort_menu.trigger_button');
  await app.open();
  await expectFirstCards(app, [set]);
  for (const [action, list] of [
    ['custom', 'study-set-grid'],
    ['createdAt', 'study-set-list'],
  ] as const) {
    await sortButton.press('Enter');
    await app.control('library.sort_menu.action_item', { action }).press('Enter');
    await expect(page.getByTestId(list)).toBeVisible();
    await expect(sortButton).toBeFocused();
  }

  for (const goBack of [() => app.back(), () => page.keyboard.press('Escape')]) {
    await chooseInCardMenu(app, set!.id, 'delete');
    await app.tap('library.selection_bar.delete_button');
    await app.control('sheets.delete_sheet.confirm_button').waitFor();
    await goBack();
    await expect(page.getByTestId('screen.ActionSheet')).toHaveCount(0);
    await expect(page.getByText('1 Selected')).toBeVisible();
    await goBack();
    await expect(app.control('library.home.search_button')).toBeVisible();
  }
});

test('arrow keys lead through menu and tabs and move a card; back from a set the focus is on its card', async ({
  app,
  page,
}) => {
  const user = await app.signIn();
  const [a, b, c] = await addManySets(app, user, 3);
  const press = (key: string) => page.keyboard.press(key);
  const item = (action: string) => app.control('library.sort_menu.action_item', { action });
  await app.open();
  await app.control('library.sort_menu.trigger_button').press('Enter');
  await item('lastViewed').waitFor();
  await press('ArrowDown');
  await expect(item('lastViewed')).toBeFocused();
  await press('ArrowDown');
  await expect(item('custom')).toBeFocused();
  await press('Enter');

  await expect(page.getByTestId('study-set-grid')).toBeVisible();
  await card(app, c!.id).focus();
  await press('Shift+ArrowUp');
  await expectFirstCards(app, [a, c, b]);
  await press('Shift+ArrowUp');
  await expectFirstCards(app, [c, a, b]);
  await press('Shift+ArrowDown');
  await expectFirstCards(app, [a, c, b]);
  await expect(card(app, c!.id)).toBeFocused();
  await expect(card(app, c!.id)).toBeInViewport();

  await press('Enter');
  await app.expectScreen('StudySet');
  await app.control('navigation.header.back_button').press('Enter');
  await expect(card(app, c!.id)).toBeFocused();
  await card(app, a!.id).click();
  await app.tap('navigation.header.back_button');
  await expect(card(app, a!.id)).toBeFocused();

  await page.getByRole('tab').first().focus();
  await press('ArrowRight');
  await press('Space');
  await app.expectScreen('SubjectSolver');
  await expect
    .poll(async () => (await elsewhere(app, user).studySets.list({ sortBy: 'custom' })).studySets.map((set) => set._id))
    .toEqual([a, c, b].map((set) => set?.id));
});

test.describe('on a tablet', () => {
  test.use(DEVICES.tablet);

  test('the focus comes back to a card that has moved, and to what takes the place of one that is gone', async ({
    app,
    page,
  }) => {
    const [first, second, third] = await addManySets(app, await app.signIn(), 9);
    const more = (set?: Named) => app.control('library.study_set_card.more_button', { study_set_id: set!.id });
    await app.open();
    await card(app, second!.id).press('Enter');
    await app.expectScreen('StudySet');
    await app.control('navigation.header.back_button').press('Enter');
    await expect(card(app, second!.id)).toBeFocused();
    await expectFirstCards(app, [second, first]);

    await more(first).press('Enter');
    await app.control('library.study_set_card_menu.delete_item').press('Enter');
    await expect(card(app, first!.id)).toBeFocused();
    await app.control('library.selection_bar.cancel_button').press('Enter');
    await expect(more(first)).toBeFocused();

    await more(first).press('Enter');
    await app.control('library.study_set_card_menu.delete_item').press('Enter');
    await expect(card(app, first!.id)).toBeFocused();
    await app.control('library.selection_bar.delete_button').press('Enter');
    await app.control('sheets.delete_sheet.confirm_button').press('Enter');
    await expect(page.getByTestId('screen.ActionSheet')).toHaveCount(0);
    await expect(more(third)).toBeFocused();
  });

  test('a card that is moved by keyboard stays in sight', async ({ app, page }) => {
    const [set] = await addManySets(app, await app.signIn(), 18);
    await app.open();
    await sortBy(app, 'custom');
    await expect(page.getByTestId('study-set-grid')).toBeVisible();
    await card(app, set!.id).focus();
    for (const key of ['Shift+ArrowDown', 'Shift+ArrowUp']) {
      for (let step = 0; step < 8; step++) await page.keyboard.press(key);
      await expect(card(app, set!.id)).toBeFocused();
      await expect(card(app, set!.id)).toBeInViewport({ ratio: 1 });
    }
    await expectFirstCards(app, [set]);
  });
});

test('a folder that was deleted elsewhere gives way to the whole library, and a pull reads the folders', async ({
  app,
  page,
}) => {
  const user = await app.signIn();
  const [set] = await addManySets(app, user, 1);
  const { folders } = elsewhere(app, user);
  const { _id: id } = await folders.create({ name: 'Exams' });
  await app.open();
  await openDrawer(app);
  await drawerRow(app, 'Exams').waitFor();
  await folders.remove({ id });
  await pickInDrawer(app, 'Exams');
  await expect(page.getByRole('heading', { name: 'All Study Sets' })).toBeVisible();
  await expectFirstCards(app, [set]);

  await folders.create({ name: 'Law' });
  const mouse = mouseOf(page);
  await mouse.down({ x: 250, y: 340 });
  await mouse.glideTo({ x: 250, y: 480 });
  await mouse.up();
  await openDrawer(app);
  await expect(drawerRow(app, 'Law')).toBeVisible();
  await expect(drawerRow(app, 'Exams')).toHaveCount(0);
});

test('a folder that was deleted elsewhere ends its edit, and refuses only the first try at a new set', async ({
  app,
  page,
}) => {
  const { folders } = elsewhere(app, await app.signIn());
  const { _id: id } = await folders.create({ name: 'Exams' });
  await app.open();
  await openDrawer(app);
  await app.tap('folders.folder_actions_menu.trigger_button');
  await app.tap('folders.folder_actions_menu.action_item', { action: 'edit' });
  await page.getByLabel('Folder Name').fill('Finals');
  await folders.remove({ id });
  await app.tap('sheets.folder_sheet.save_button');
  await expect(app.toast("This shared folder couldn't be found.")).toBeVisible();
  await expect(page.getByTestId('screen.ActionSheet')).toHaveCount(0);
  await expect(drawerRow(app, 'Exams')).toHaveCount(0);

  const { _id: shownId } = await folders.create({ name: 'Law' });
  await page.reload();
  await showFolder(app, 'Law');
  await folders.remove({ id: shownId });
  await chooseInCreateMenu(app, 'pasteText');
  await page.getByRole('textbox').fill('A tort is a civil wrong.');
  await app.tap('upload.study_set_dialog.generate_button');
  await expect(app.toast('Creation Failed')).toBeVisible();
  await app.tap('upload.study_set_dialog.generate_button');
  await app.expectScreen('StudySet');
});

test('sets are moved into a folder and removed from it; lists and counts agree', async ({ app, page }) => {
  const user = await app.signIn();
  const [a, b] = await addManySets(app, user, 3);
  await elsewhere(app, user).folders.create({ name: 'Exams' });
  await app.open();

  await chooseInCardMenu(app, a!.id, 'folder_submenu');
  await card(app, b!.id).click();
  await expect(page.getByText('2 Selected')).toBeVisible();
  await expect(app.control('folders.folder_sidebar.open_button')).toBeHidden();
  await expect(app.control('library.home.search_button')).toBeHidden();
  await app.audit();
  await app.tap('library.selection_bar.move_button');
  await app.tap('sheets.move_to_folder_sheet.folder_item');
  await expect(app.toast('2 study sets moved to folder')).toBeVisible();

  await openDrawer(app);
  await expect(drawerRow(app, 'Exams')).toHaveText('Exams2');
  await pickInDrawer(app, 'Exams');
  await expect.poll(() => cardNames(app)).toEqual([a?.name, b?.name]);

  await chooseInCardMenu(app, a!.id, 'remove_from_folder');
  await app.tap('library.selection_bar.remove_from_folder_button');
  await app.tap('sheets.remove_from_folder_sheet.confirm_button');
  await expect(app.toast('Study set removed from folder')).toBeVisible();
  await expect.poll(() => cardNames(app)).toEqual([b?.name]);
  await openDrawer(app);
  await expect(drawerRow(app, 'Exams')).toHaveText('Exams1');
  await expect(drawerRow(app, 'All Study Sets')).toHaveText('All Study Sets3');
});

test('a refused bulk delete keeps its sheet and its sets; the next try deletes them', async ({ app, page }) => {
  const [a, b, c] = await addManySets(app, await app.signIn(), 3);
  const allow = await refuse(page, '**/studysets/bulk-delete');
  await app.open();
  await chooseInCardMenu(app, a!.id, 'delete');
  await card(app, b!.id).click();
  await app.tap('library.selection_bar.delete_button');
  await app.tap('sheets.delete_sheet.confirm_button');
  await expect(page.getByText('Something went wrong. Please try again.')).toBeVisible();
  await expectFirstCards(app, [a, b, c]);

  await allow();
  await app.tap('sheets.delete_sheet.confirm_button');
  await expect(page.getByTestId('screen.ActionSheet')).toHaveCount(0);
  await expect.poll(() => cardNames(app)).toEqual([c?.name]);
  await openDrawer(app);
  await expect(drawerRow(app, 'All Study Sets')).toHaveText('All Study Sets1');
});

test('a finger swipes the drawer open and shut; a switch of folder ends selection mode', async ({ app, page }) => {
  const user = await app.signIn();
  const [set] = await addManySets(app, user, 3);
  await elsewhere(app, user).folders.create({ name: 'Exams' });
  const drawer = page.getByRole('dialog', { name: 'Folders' });
  const finger = await fingerOf(page);

  async function swipe(from: number, to: number) {
    await finger.down({ x: from, y: 400 });
    await finger.glideTo({ x: to, y: 400 });
    await finger.up();
  }

  await app.open();
  await chooseInCardMenu(app, set!.id, 'delete');
  await expect(app.control('library.study_set_card_menu.backdrop_button')).toBeHidden();
  await swipe(8, 330);
  await expect(drawer).toBeVisible();
  await swipe(290, 10);
  await expect(drawer).toBeHidden();
  await expect(page.getByText('1 Selected')).toBeVisible();

  await swipe(8, 330);
  await pickInDrawer(app, 'Exams');
  await expect(app.control('folders.folder_sidebar.open_button')).toBeVisible();
  await expect(app.control('library.home.search_button')).toBeVisible();
});

test('the drawer opens or shuts by where it is held still and let go', async ({ app, page }) => {
  await app.signIn();
  const drawer = page.getByRole('dialog', { name: 'Folders' });
  await app.open();
  await expect(page.getByText('Create Your First Study Set')).toBeVisible();

  for (const pointer of [await fingerOf(page), mouseOf(page)]) {
    for (const [from, to, isOpen] of [
      [8, 260, true],
      [330, 140, false],
    ] as const) {
      await pointer.down({ x: from, y: 500 });
      await pointer.glideTo({ x: to, y: 500 });
      await pointer.glideTo({ x: to, y: 500 });
      await pointer.up();
      await expect(drawer).toBeVisible({ visible: isOpen });
    }
  }
});

test('a failed first load is tried again, and a pull shows sets added elsewhere', async ({ app, page }) => {
  const user = await app.signIn();
  const [first] = await addManySets(app, user, 1);
  const allow = await refuse(page, STUDY_SET_LIST);
  await app.open();
  await expect(page.getByText('Network error. Check your connection and try again.')).toBeVisible();
  await allow();
  await app.tap('study_set.network_error.retry_button');
  await expectFirstCards(app, [first]);

  for (const [name, pointer] of Object.entries({ Finger: await fingerOf(page), Mouse: mouseOf(page) })) {
    const added = await addNewSet(app, user, name);
    await expect(page.getByTestId('refresh-indicator')).toHaveCount(0);
    await pointer.down({ x: 250, y: 340 });
    await pointer.glideTo({ x: 250, y: 480 });
    await pointer.up();
    await expectFirstCards(app, [added]);
  }
  await expect(page.getByTestId('screen.StudySet')).toHaveCount(0);
});

test('a folder is created, found, edited and deleted in the drawer', async ({ app, page }) => {
  // Without motion the drawer is shut before the list can be covered, which must not leave the cover behind.
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await app.signIn();
  const search = app.control('folders.folder_sidebar.search_input');
  await app.open();
  await expect(page.getByText('Create Your First Study Set')).toBeVisible();

  await app.control('folders.folder_sidebar.open_button').press('Enter');
  await expect(page.getByRole('dialog', { name: 'Folders' })).toContainText('No folders yet');
  await app.tap('folders.folder_sidebar.new_folder_button');
  await page.getByLabel('Folder Name').fill('Économie');
  await app.tap('sheets.folder_sheet.save_button');
  await expect(page.getByTestId('screen.ActionSheet')).toHaveCount(0);

  await search.fill(' Law ');
  await expect(page.getByText('No results found for "Law"')).toBeVisible();
  await search.fill(' ECONO ');
  await pickInDrawer(app, 'Économie');
  await expect(page.getByText('No study sets in this folder yet')).toBeVisible();

  await openDrawer(app);
  await expect(search).toHaveValue('');
  await app.tap('folders.folder_actions_menu.trigger_button');
  await expect(app.control('folders.folder_actions_menu.action_item', { action: 'share' })).toBeDisabled();
  await app.tap('folders.folder_actions_menu.action_item', { action: 'edit' });
  await page.getByLabel('Folder Name').fill('Finance');
  await app.tap('sheets.folder_sheet.save_button');
  await expect(drawerRow(app, 'Finance')).toHaveAttribute('aria-current', 'true');

  await app.tap('folders.folder_actions_menu.trigger_button');
  await app.tap('folders.folder_actions_menu.action_item', { action: 'delete' });
  await app.tap('sheets.delete_sheet.confirm_button');
  await expect(drawerRow(app, 'All Study Sets')).toHaveAttribute('aria-current', 'true');
  await app.tap('folders.folder_sidebar.close_button');
  await expect(page.getByText('Create Your First Study Set')).toBeVisible();
});
