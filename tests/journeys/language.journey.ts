import portuguese from '../../src/core/localisation/locales/pt-BR.json' with { type: 'json' };
import { chunk, holdBack } from '../support/network.ts';
import { expect, test } from '../support/test.ts';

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
  await expect(app.control('onboarding.intro.get_started_button')).toHaveText(portuguese['Get started']);
});
