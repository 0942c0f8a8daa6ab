import { expect, test } from '../support/test.ts';

test('an answer shows typeset math, defines its keywords and streams in', async ({ app, page }) => {
  await app.open('/kit/rich-text');
  const formula = (tex: string) => page.getByRole('img', { name: tex }).locator('svg').first();

  await expect(formula(String.raw`\ce{CH4 + 2O2`)).toBeVisible();
  await expect(page.getByText(String.raw`\frac{1}{\oops`)).toBeVisible();
  await expect(page.getByRole('link', { name: 'unsafe link' })).toHaveCount(0);

  const address = page.url();
  await page.getByRole('link', { name: 'chloroplast' }).click();
  await expect(page.getByText('turns light into sugar')).toBeVisible();
  await page.getByRole('link', { name: 'chlorophyll' }).press('Enter');
  await expect(page.getByText('The green pigment')).toBeVisible();
  expect(page.url()).toBe(address);

  await app.tap('app.kit.stream_button');
  await expect(page.getByText('44 metres')).toBeVisible();
  await expect(formula(String.raw`s = \tfrac{1}{2} g t^2`)).toBeVisible();
  await app.audit();
});
