import type { Browser, Page } from '@playwright/test';
import { addManySets } from '../../localservice/library/samples/manySets.ts';
import type { RunningServer } from '../../localservice/server.ts';
import { signInTestUser } from '../../localservice/testing/testClient.ts';
import { STUDY_SET_SORT_BY_VALUES, type StudySetSortBy } from '../../src/contract/constants.ts';
import { alternate, printRatio } from './compare.ts';
import { CARD, visit } from './slowPhone.ts';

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

async function libraryOf(browser: Browser, server: RunningServer, count: number) {
  const user = await signInTestUser(server);
  addManySets(server.service.db, user.id, count);

  return (sortBy: StudySetSortBy) => async () => {
    await user.api.users.update({ studySetSort: { sortBy, sortDirection: 'desc' } });
    return visit(browser, { origin: server.origin, user, awaited: CARD }, scroll);
  };
}

export async function benchLongLibrary(browser: Browser, server: RunningServer) {
  console.log('\nThe library, on a slowed phone: 1,000 sets : 20');
  const long = await libraryOf(browser, server, 1000);
  const short = await libraryOf(browser, server, 20);

  for (const sortBy of STUDY_SET_SORT_BY_VALUES.filter((sortBy) => sortBy !== 'custom')) {
    const medians = await alternate(ROUNDS, long(sortBy), short(sortBy));
    printRatio(`${sortBy}, first page`, medians('time'), 'ms', 1.2);
    printRatio(`${sortBy}, longest frame`, medians('longestFrame'), 'ms', 1.5);
  }
}
