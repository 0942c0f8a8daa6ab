import { openNotesRoute, printedDocument } from '../support/reading.ts';
import { MECHANICS } from '../support/readingSamples.ts';
import { expect, test } from '../support/test.ts';

test('notes are enlarged, scrolled, copied and printed with their formulas and key points', async ({ app, page }) => {
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await openNotesRoute(app);
  await app.expectScreen('Notes');

  const prices = page.getByText('costs $20, a light barrier $35.');
  await page.getByRole('button', { name: 'Increase text size' }).click();
  await expect(prices).toHaveCSS('font-size', '17px');

  await expect(page.getByTestId('scroll-bar')).toHaveCSS('opacity', '0');
  await app.tap('notes.content.copy_button');
  await expect(page.getByTestId('scroll-bar')).toHaveCSS('opacity', '1');
  await expect(page.getByText('Message copied to clipboard.').first()).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(MECHANICS.notes.content);

  await app.control('notes.header.download_pdf_button').press('Enter');
  const paper = printedDocument(app);
  await expect.poll(() => paper.locator('title').textContent()).toBe('Kestova AI - Mechanics.pdf');
  await expect(paper.locator('.doc-title')).toHaveText('Mechanics - Notes');
  await expect(paper.locator('.math-display > svg')).toHaveCount(2);
  await expect(paper.locator('code')).toHaveCount(0);
  await expect(paper.getByText('Velocity', { exact: true })).toHaveCSS('color', 'rgb(89, 168, 251)');
  await expect(paper.getByText('both', { exact: true })).toHaveCSS('color', 'rgb(26, 26, 26)');
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});
