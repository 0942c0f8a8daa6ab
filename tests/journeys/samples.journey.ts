import { expect, test } from '../support/test.ts';

test("the start page fills a library with samples and opens a classmate's link", async ({ app, page }) => {
  await app.signIn();
  await app.open('/local');
  await page.getByRole('button', { name: 'Fill my library with samples' }).click();
  await expect(page.getByTestId('study-set-card').first()).toContainText('Cell Biology: Structure and Division');

  await app.open('/local');
  await page.getByRole('button', { name: 'Open a shared folder' }).click();
  await expect(page.getByText('First-Year Finals')).toBeVisible();
});
