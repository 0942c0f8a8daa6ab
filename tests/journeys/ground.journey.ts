import { expect, test } from '../support/test.ts';

test('the start page shows who is signed in and where the data lies', async ({ app, page }) => {
  const user = await app.signIn();
  await app.open('/local');

  await expect(page.getByText(`Signed in as ${user.email}.`)).toBeVisible();
  await expect(page.locator('code')).toContainText('kestova-');
  await app.audit();
});
