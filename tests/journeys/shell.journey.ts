import type { Page } from '@playwright/test';
import type { App } from '../support/app.ts';
import { holdBack } from '../support/network.ts';
import { walkQuestionnaire } from '../support/onboarding.ts';
import { expect, test } from '../support/test.ts';

const TAB = 'navigation.tab_bar.destination_tab';

type Watched = { frames: string[] };

/** Notes what each drawn frame shows, from the first on: "splash", or the screens there and the ground they stand on. */
async function watchFrames(page: Page) {
  await page.addInitScript(() => {
    const frames: string[] = [];
    Object.assign(window, { frames_seen: { frames } });
    requestAnimationFrame(function look() {
      const screen = document.querySelector('[data-testid^="screen."]');
      let ground = screen;
      while (ground && getComputedStyle(ground).backgroundColor === 'rgba(0, 0, 0, 0)') ground = ground.parentElement;
      const shown = `${screen?.getAttribute('data-testid')} on ${ground && getComputedStyle(ground).backgroundColor}`;
      const frame = !document.getElementById('root') || document.getElementById('splash') ? 'splash' : shown;
      if (frames.at(-1) !== frame) frames.push(frame);
      requestAnimationFrame(look);
    });
  });
  return () => page.evaluate(() => (window as unknown as { frames_seen: Watched }).frames_seen.frames);
}

async function centreOf(app: App, tab: string) {
  const box = await app.control(TAB, { tab }).boundingBox();
  if (!box) throw new Error(`The tab ${tab} is not shown.`);
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
}

async function dragPill(app: App, from: string, distance: number) {
  const { x, y } = await centreOf(app, from);
  await app.page.mouse.move(x, y);
  await app.page.mouse.down();
  await app.page.mouse.move(x + distance, y, { steps: 12 });
  await app.page.mouse.up();
}

async function expectTab(app: App, tab: string) {
  await expect(app.control(TAB, { tab })).toHaveAttribute('aria-selected', 'true');
  const { x } = await centreOf(app, tab);
  const indicatorOffCentre = async () => {
    const box = await app.page.getByTestId('tab-indicator').boundingBox();
    return Math.abs((box ? box.x + box.width / 2 : Infinity) - x);
  };
  await expect.poll(indicatorOffCentre).toBeLessThan(5);
  await app.expectScreen(tab);
}

test.describe('on a German device', () => {
  test.use({ locale: 'de-DE' });

  test('the first start stays black until the catalog is there, then greets; the next one asks to sign in', async ({
    app,
    page,
  }) => {
    const framesSeen = await watchFrames(page);
    const catalog = await holdBack(page, /\/de-\w+\.js$/);
    await holdBack(page, '**/api/auth/get-session*');

    await page.goto('/', { waitUntil: 'commit' });
    await catalog.asked;
    expect(await framesSeen()).toEqual(['splash']);

    catalog.release();
    await app.expectScreen('Onboarding');
    expect(await framesSeen()).toEqual(['splash', expect.stringContaining('screen.Onboarding')]);
    await expect(page.locator('html')).toHaveAttribute('lang', 'de');

    await walkQuestionnaire(app);
    await page.reload();
    await app.expectScreen('SignIn');
    expect(await framesSeen()).toEqual(['splash', expect.stringContaining('screen.SignIn')]);
  });
});

test('with a stored dark theme on a light device, the first frame after the splash is dark', async ({ app, page }) => {
  await app.signIn();
  await app.store({ theme: JSON.stringify({ id: 'dark' }) });
  await page.request.put('/api/v2/users', { data: { theme: 'dark' } });
  const framesSeen = await watchFrames(page);

  await app.open();
  await app.expectScreen('StudySets');

  expect(await framesSeen()).toEqual(['splash', 'screen.MainApp on rgb(17, 17, 17)']);
});

test('tabs are chosen by a tap or by dragging the pill; a short drag springs back', async ({ app }) => {
  await app.signIn();
  await app.open();
  await expectTab(app, 'StudySets');

  await app.tap(TAB, { tab: 'SubjectSolver' });
  await expectTab(app, 'SubjectSolver');

  await dragPill(app, 'SubjectSolver', 90);
  await expectTab(app, 'Lab');

  await dragPill(app, 'Lab', -30);
  await expectTab(app, 'Lab');
});

test('the pill hides while a text field has the keyboard', async ({ app, page }) => {
  await app.signIn();
  await app.open();
  await app.expectScreen('StudySets');
  const bar = page.getByTestId('tab-bar');

  const field = await page.getByTestId('screen.StudySets').evaluateHandle((screen) => {
    return screen.appendChild(Object.assign(document.createElement('input'), { ariaLabel: 'A field' }));
  });
  await field.focus();
  await expect(bar).toHaveCSS('opacity', '0');
  await expect(page.getByRole('tab')).toHaveCount(0);

  await field.evaluate((input) => input.blur());
  await expect(bar).toHaveCSS('opacity', '1');
});

test('a screen whose code fails to load says so, and loads on the next try', async ({ app, page }) => {
  await page.route(/\/KitScreen-\w+\.js$/, (route) => route.abort(), { times: 1 });
  await app.open('/kit');

  await expect(page.getByText('Check your connection and try again.')).toBeVisible();
  await app.tap('study_set.network_error.retry_button');

  await expect(page.getByText('Check your connection and try again.')).toBeHidden();
  await expect(page.getByTestId('screen.Kit').getByRole('button').nth(3)).toBeVisible();
});
