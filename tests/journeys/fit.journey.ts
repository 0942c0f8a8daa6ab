import { MAX_CONTENT_WIDTH } from '../../src/ui/theme/tokens.ts';
import { refuse } from '../support/cards.ts';
import { chooseInCreateMenu, CREATE_CALL, NOTES, openEmptyHome } from '../support/creation.ts';
import { chunk, holdBack } from '../support/network.ts';
import { expect, test } from '../support/test.ts';

test('a long word is set smaller until it fits on its tab', async ({ app, page }) => {
  await app.store({ onboarding_language: 'hu', 'kestova.locale': 'hu' });
  await openEmptyHome(app);

  const label = page.getByRole('tab').getByText('Feladatmegoldás');
  await expect.poll(() => label.evaluate((line) => line.scrollWidth - line.clientWidth)).toBe(0);
});

test('in a wide window a toast keeps to the middle', async ({ app, page }) => {
  await page.setViewportSize({ width: 1440, height: 900 });
  await refuse(page, CREATE_CALL);
  await openEmptyHome(app);
  await chooseInCreateMenu(app, 'pasteText');
  await page.getByRole('textbox').fill(NOTES.join('\n'));
  await app.tap('upload.study_set_dialog.generate_button');

  await expect
    .poll(() => app.toast('Creation Failed').evaluate((toast: HTMLElement) => [toast.offsetLeft, toast.offsetWidth]))
    .toEqual([(1440 - MAX_CONTENT_WIDTH) / 2, MAX_CONTENT_WIDTH]);
});

test('the settings are fetched before they are opened, and show a spinner while they are late', async ({
  app,
  page,
}) => {
  const code = await holdBack(page, chunk('SettingsScreen'));
  await openEmptyHome(app);
  await code.asked;
  await app.tap('library.home.settings_button');
  await expect(page.getByTestId('screen.Settings').getByTestId('spinner')).toBeVisible();

  code.release();
  await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible();
});
