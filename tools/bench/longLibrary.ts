import type { Browser, Page } from '@playwright/test';
import type { RunningServer } from '../../localservice/server.ts';
import { PAGE_SIZE } from '../../localservice/student/library/lists.ts';
import { addManySets } from '../../localservice/student/samples/manySets.ts';
import { signInTestUser } from '../../localservice/testing/testClient.ts';
import { STUDY_SET_SORT_BY_VALUES, type StudySetSortBy } from '../../src/contract/constants.ts';
import { alternate, printRatio } from './compare.ts';
import { CARD, visit, type SlowDown } from './slowPhone.ts';

const ROUNDS = 5;
/** A brisk swipe, far enough to need a further page where there is one. */
const SCROLL = { frames: 120, pointsPerFrame: 60 };

/** Runs in the page. Scrolls the list that holds the card. */
async function scrollAndTimeFrames(card: Element, { frames, pointsPerFrame }: typeof SCROLL) {
  let list = card;
  while (list.parentElement && !/auto|scroll/.test(getComputedStyle(list).overflowY)) list = list.parentElement;

  const nextFrame = () => new Promise<number>((resolve) => requestAnimationFrame(() => resolve(performance.now())));
  let longestFrame = 0;
  let last = await nextFrame();
  for (let frame = 0; frame < frames; frame++) {
    list.scrollTop += pointsPerFrame;
    const now = await nextFrame();
    longestFrame = Math.max(longestFrame, now - last);
    last = now;
  }
  if (list.scrollTop === 0) throw new Error('The library did not scroll.');
  return { longestFrame };
}

async function scroll(page: Page) {
  await page.waitForLoadState('networkidle');
  return page.locator(CARD).first().evaluate(scrollAndTimeFrames, SCROLL);
}

/** Pages through the list at full speed, and leaves it where a swipe will fetch and show the last page. */
async function scrollLastPages(page: Page, slowDown: SlowDown, count: number) {
  const grid = page.getByTestId('study-set-grid');
  const lastButOnePage = page.locator(`${CARD}[data-ph-capture-attribute-list_position="${count - 2 * PAGE_SIZE}"]`);
  if (count > 2 * PAGE_SIZE) {
    await slowDown(1);
    // Each jump to the end fetches a page, whose first cards then lie just below the screen.
    for (let position = PAGE_SIZE; (await lastButOnePage.count()) === 0; position += PAGE_SIZE) {
      await grid.evaluate((list) => void (list.scrollTop = list.scrollHeight));
      await page
        .locator(`${CARD}[data-ph-capture-attribute-list_position="${position}"]`)
        .waitFor({ state: 'attached' });
    }
    await slowDown();
  }
  return scroll(page);
}

async function libraryOf(browser: Browser, server: RunningServer, count: number) {
  const user = await signInTestUser(server);
  addManySets(server.service.db, user.id, count);

  return (sortBy: StudySetSortBy) => async () => {
    await user.api.users.update({ studySetSort: { sortBy, sortDirection: 'desc' } });
    return visit(browser, { origin: server.origin, user, awaited: CARD }, (page, slowDown) =>
      sortBy === 'custom' ? scrollLastPages(page, slowDown, count) : scroll(page),
    );
  };
}

export async function benchLongLibrary(browser: Browser, server: RunningServer) {
  console.log('\nThe library, on a slowed phone: 1,000 sets : 20');
  const long = await libraryOf(browser, server, 1000);
  const short = await libraryOf(browser, server, 20);

  for (const sortBy of STUDY_SET_SORT_BY_VALUES) {
    const medians = await alternate(ROUNDS, long(sortBy), short(sortBy));
    printRatio(`${sortBy}, first page`, medians('time'), 'ms', 1.2);
    printRatio(`${sortBy}, longest frame`, medians('longestFrame'), 'ms', sortBy === 'custom' ? 2 : 1.5);
  }
}
