import type { Browser, Page } from '@playwright/test';
import type { TestUser } from '../../localservice/testing/testUsers.ts';
import { driveApp } from '../../tests/support/app.ts';
import { DEVICES } from '../../tests/support/devices.ts';

const SLOWDOWN = 4;

export const CARD = '[data-testid="study-set-card"]';

/** `awaited` selects what must show for the screen to be of use. */
type Visit = { origin: string; user?: TestUser; awaited: string };
/** With 1 the page runs at full speed, and without a rate as on the slowed phone. */
export type SlowDown = (rate?: number) => Promise<unknown>;
type Start = { time: number; kilobytes: number };

/**
 * Runs in the page. Notes when `awaited` is first painted without the splash, and the script received until then.
 * Looking once a frame would make the browser draw frames that nobody needs, between the slices of the app's work.
 */
function watchStart(awaited: string) {
  new MutationObserver((_, observer) => {
    if (!document.querySelector(awaited) || document.getElementById('splash')) return;
    observer.disconnect();
    requestAnimationFrame(() => {
      const scripts = performance.getEntriesByType('resource').filter(({ name }) => name.endsWith('.js'));
      const bytes = (scripts as PerformanceResourceTiming[]).reduce((sum, script) => sum + script.encodedBodySize, 0);
      setTimeout(() => Object.assign(window, { start: { time: performance.now(), kilobytes: bytes / 1000 } }));
    });
  }).observe(document, { childList: true, subtree: true, attributes: true });
}

/** Starts an app with an empty cache on a slowed phone. `then` may measure more before the page closes. */
export async function visit<More extends object = object>(
  browser: Browser,
  { origin, user, awaited }: Visit,
  then?: (page: Page, slowDown: SlowDown) => Promise<More>,
) {
  await using context = await browser.newContext({ ...DEVICES.phone, locale: 'en-US' });
  const page = await context.newPage();
  if (user) await driveApp(page, origin, { audits: false }).resumeVisit(user);
  const devTools = await context.newCDPSession(page);
  const slowDown = (rate = SLOWDOWN) => devTools.send('Emulation.setCPUThrottlingRate', { rate });
  await slowDown();
  await page.addInitScript(watchStart, awaited);

  await page.goto(origin, { waitUntil: 'commit' });
  await page.waitForFunction(() => 'start' in window, undefined, { polling: 250 });
  const start = await page.evaluate<Start>('window.start');
  return { ...start, ...((await then?.(page, slowDown)) as More) };
}
