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
