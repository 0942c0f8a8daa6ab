import { readFileSync } from 'node:fs';
import { APP_LOCALES, type AppLocale } from '../../src/contract/locales.ts';
import { chunk, holdBack } from '../support/network.ts';
import { openSettings } from '../support/settings.ts';
import { expect, test } from '../support/test.ts';

function textIn(locale: AppLocale, key: 'Get started' | 'Preferences') {
  const file = new URL(`../../src/core/localisation/locales/${locale}.json`, import.meta.url);
  return (JSON.parse(readFileSync(file, 'utf8')) as Record<typeof key, string>)[key];
}

test('a catalog is fetched when its language is chosen, and the choice outlives a reload', async ({ app, page }) => {
  const fetched: string[] = [];
  page.on('request', (request) => fetched.push(request.url()));
  const germanCatalog = expect.stringMatching(/\/de-\w+\.js/);

  await app.open('/kit/buttons');
  await expect(page.getByRole('button', { name: 'Back', exact: true }).first()).toBeVisible();
  expect(fetched).not.toContainEqual(germanCatalog);

  await app.tap('kit.frame.german_toggle');
  await expect(page.getByRole('button', { name: 'Zurück' }).first()).toBeVisible();
  expect(fetched).toContainEqual(germanCatalog);

  await page.reload();
  await expect(page.getByRole('button', { name: 'Zurück' }).first()).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('lang', 'de');
});

test('a language stored by an old version is taken over, and the app starts while its catalog hangs', async ({
  app,
  page,
}) => {
  await app.store({ kestova_language: 'pt' });
  const catalog = await holdBack(page, chunk('pt-BR'));

  await page.goto('/', { waitUntil: 'commit' });
  await expect(app.control('onboarding.intro.get_started_button')).toHaveText('Get started');
  await expect(page.locator('#splash')).toHaveCount(0);
  const stored = await page.evaluate(() =>
    ['kestova.locale', 'kestova_language'].map((key) => localStorage.getItem(key)),
  );
  expect(stored).toEqual(['pt-BR', null]);

  catalog.release();
  await expect(app.control('onboarding.intro.get_started_button')).toHaveText(textIn('pt-BR', 'Get started'));
});

test.describe('on a French device', () => {
  test.use({ locale: 'fr-CA' });

  test('the app starts in French', async ({ app }) => {
    await app.open();
    await expect(app.control('onboarding.intro.get_started_button')).toHaveText(textIn('fr', 'Get started'));
  });
});

test('every language can be picked and shows at once', async ({ app, page }) => {
  test.slow();
  await app.signIn();
  await app.open();
  await openSettings(app, 'Preferences');

  for (const locale of APP_LOCALES.toReversed()) {
    await app.control('settings.preferences.language_select.select_button').click();
    await app.control('settings.preferences.language_select.option', { option: locale }).click();
    await expect(page.locator('html')).toHaveAttribute('lang', locale);
    await expect(page.getByRole('searchbox')).toBeHidden();
    await expect(page.getByRole('heading', { name: textIn(locale, 'Preferences'), exact: true })).toBeVisible();
    expect(await page.evaluate(() => localStorage.getItem('kestova.locale'))).toBe(locale);
  }
});
