import type { Frame } from '@playwright/test';
import { cell } from '../../localservice/front/lab/worlds/cell.ts';
import { LAB_APP_IDS, LAB_APP_PATHS } from '../../src/contract/messages/lab.ts';
import type { App } from '../support/app.ts';
import { pickMethods } from '../support/hub.ts';
import { expectPageReady, labCard, labPage, openLabApp, openLabTab, pageButton, tapLabCard } from '../support/lab.ts';
import { lose } from '../support/network.ts';
import { expect, test } from '../support/test.ts';

const TRY_AGAIN = 'lab.app_screen.try_again_button';
const CLOSE = 'lab.app_screen.close_button';

const frameOf = (app: App): Frame => app.page.mainFrame().childFrames().at(-1)!;

test('a student explores the cell and takes its quiz by keyboard; the card shows it, also after a restart', async ({
  app,
  page,
}) => {
  await app.signIn({ name: 'Ada Lovelace' });
  await page.emulateMedia({ colorScheme: 'dark' });
  await openLabTab(app);
  await expect(page.getByText('Hey Ada', { exact: true })).toBeVisible();
  await openLabApp(app, 'cell-explorer');
  await page.emulateMedia({ colorScheme: 'light' });
  expect(await frameOf(app).evaluate('kestovaLabHost')).toMatchObject({ theme: 'dark', locale: 'en' });
  await expect(labPage(app).locator('html')).toHaveCSS('color-scheme', 'dark');

  await labPage(app).locator('.pin').nth(3).click();
  await expect(labPage(app).getByRole('heading', { name: 'Nucleus' })).toBeVisible();
  await pageButton(app, 'Next').press('Enter');
  await expect(labPage(app).getByRole('heading', { name: 'Nucleolus' })).toBeVisible();

  await pageButton(app, 'Quiz').press('Enter');
  for (let round = 1; round <= 5; round++) {
    await expect(labPage(app).getByText(`Question ${round} of 5`)).toBeVisible();
    const clue = await labPage(app).locator(':focus').textContent();
    const { name } = cell.parts.find(({ meaning }) => meaning === clue)!;
    const options = await labPage(app).locator('#options button').allTextContents();
    const choice = options.findIndex((option) => (round === 2 ? option !== name : option === name));
    for (let step = 0; step <= choice; step++) await page.keyboard.press('Tab');
    await page.keyboard.press('Enter');
    await expect(labPage(app).getByRole('status')).toHaveText(round === 2 ? `The answer: ${name}` : 'Correct!');
    await page.keyboard.press('Enter');
  }
  await expect(labPage(app).getByText('4 of 5 right.')).toBeVisible();

  await pageButton(app, 'Close').click();
  const label = 'Last visit: 2 of 12 explored, quiz 4/5';
  await expect(labCard(app, 'cell-explorer')).toContainText(label);
  await openLabTab(app);
  await expect(labCard(app, 'cell-explorer')).toContainText(label);

  await openLabApp(app, 'cell-explorer');
  await pageButton(app, 'Start over').click();
  await app.back();
  await expect(labCard(app, 'cell-explorer')).not.toContainText('Last visit');
});

test('a page shares its link, and becomes a study set with flashcards', async ({ app, page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await app.signIn();
  await openLabTab(app);
  await openLabApp(app, 'solar-system');
  await pageButton(app, 'Share').click();
  await expect(app.toast('Copied')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(`${app.origin}/apps/solar-system`);

  await pageButton(app, 'Make a study set').click();
  await expect(page.getByRole('textbox', { name: 'Please enter the content' })).toHaveValue(
    /^The solar system\n\nSun: /,
  );
  await app.tap('upload.study_set_dialog.generate_button');
  await app.expectScreen('StudySet');
  await pickMethods(app, 'flashcards');
  await app.tap('study_methods.add_method.generate_button');
  await expect(page.getByText('Sun', { exact: true }).filter({ visible: true })).toBeVisible({ timeout: 60_000 });

  await app.back();
  await expect(pageButton(app, 'Make a study set')).toBeVisible();
});

test('a page that fails can be tried again, is alone in being heard, and stays within the Lab', async ({
  app,
  page,
  context,
}) => {
  await app.signIn();
  await openLabTab(app);
  const restore = await lose(page, '**/apps/human-body');
  await tapLabCard(app, 'human-body-atlas');
  await expect(page.getByText("Couldn't load this lab")).toBeVisible();
  await restore();
  await app.tap(TRY_AGAIN);
  await expectPageReady(app);

  // A stranger in a sandbox has the same origin as the page: "null".
  await page.evaluate(async () => {
    const forged = JSON.stringify({ type: 'make_study_set', text: 'Forged' });
    const stranger = Object.assign(document.createElement('iframe'), { sandbox: 'allow-scripts' });
    stranger.srcdoc = `<script>parent.postMessage('${forged}', '*'); parent.postMessage('{"type":"close"}', '*')</script>`;
    const heard = new Promise((resolve) =>
      addEventListener('message', ({ data }) => data === '{"type":"close"}' && resolve(0)),
    );
    document.body.append(stranger);
    await heard;
    stranger.remove();
  });
  await pageButton(app, 'Heart').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(await frameOf(app).evaluate('try { parent.localStorage.length } catch ({ name }) { name }')).toBe(
    'SecurityError',
  );

  async function follow(href: string) {
    await labPage(app)
      .locator('h1')
      .evaluate((title, link) => (title.innerHTML = `<a href="${link}">Link</a>`), href);
    await labPage(app).getByRole('link').click();
  }
  const [tab] = await Promise.all([context.waitForEvent('page'), follow('/local')]);
  await expect(tab).toHaveURL(`${app.origin}/local`);
  await tab.close();

  await follow('/apps/solar-system');
  await expect(pageButton(app, 'Neptune')).toBeVisible();
  const foreign = `<script>parent.postMessage('{"type":"close"}', '*')</script>`;
  await frameOf(app).evaluate((page) => setTimeout(() => location.assign(`data:text/html,${page}`)), foreign);
  await app.tap(TRY_AGAIN);
  await expectPageReady(app);
  await expect(pageButton(app, 'Neptune')).toBeVisible();

  await follow('/apps/solar-system/missing');
  await app.control(TRY_AGAIN).waitFor();
  await app.tap(CLOSE);
  await expect(labCard(app, 'human-body-atlas')).toContainText('1 of 12 explored');
});

test('a page left while its cover still fades takes the cover along', async ({ app, page }) => {
  await app.signIn();
  await openLabTab(app);
  for (const intoFadeMs of [0, 40, 80]) {
    await tapLabCard(app, 'solar-system');
    await page.evaluate(async (wait) => {
      const closeButton = () => document.querySelector('[data-ph-label="lab.app_screen.close_button"]');
      // It can be pressed until the fade begins.
      while (closeButton()?.closest('[inert]') === null) await new Promise(requestAnimationFrame);
      await new Promise((resolve) => setTimeout(resolve, wait));
      history.back();
    }, intoFadeMs);
    // Also for what would follow the fade.
    await page.waitForTimeout(400);
    await expect(page.getByTestId('screen.LabApp')).toHaveCount(0);
    await expect(page.getByText('Solar System Explorer')).toHaveCount(1);
  }
});

test('in a web view, a page is ready only once it knows the theme, however late that comes', async ({ app, page }) => {
  await page.addInitScript(() => {
    const hear = () => Object.assign(window, { themeWhenReady: document.documentElement.style.colorScheme });
    Object.assign(window, { ReactNativeWebView: { postMessage: hear } });
    const host = { kestovaLabHost: { theme: 'dark', locale: 'de' } };
    addEventListener('load', () => setTimeout(() => Object.assign(window, host), 300));
  });
  await app.open(LAB_APP_PATHS['cell-explorer']);
  await page.waitForFunction('window.themeWhenReady === "dark"');
});

test('a shared link opens each page on its own, where it is accessible and offers nothing that needs the app', async ({
  app,
  page,
}) => {
  for (const [index, id] of LAB_APP_IDS.entries()) {
    await page.emulateMedia({ colorScheme: index % 2 ? 'dark' : 'light' });
    await app.open(LAB_APP_PATHS[id]);
    await page.getByRole('button', { name: index < 2 ? 'Start the tour' : 'Quiz' }).click();
    await expect(page.getByRole('button', { name: /Close|Share|study set/ })).toHaveCount(0);
    await app.audit();
  }
});
