import { uploadTestFile } from '../../localservice/testing/testClient.ts';
import { bookFile } from '../../localservice/testing/testFiles.ts';
import { elsewhere } from '../support/library.ts';
import { expect, test } from '../support/test.ts';

test('the document viewer draws the pages of a PDF as they come near, without a session', async ({ app, page }) => {
  const url = await uploadTestFile(
    elsewhere(app, await app.createUser()),
    bookFile(30),
    'rocks.pdf',
    'application/pdf',
  );
  await page.goto(`/viewerng/viewer?embedded=true&url=${encodeURIComponent(url)}`);
  const drawing = (number: number) => page.getByRole('region', { name: `Page ${number} of 30` }).locator('canvas');

  await expect(drawing(1)).toContainText('The valley of bo');
  const hasInk = (canvas: HTMLCanvasElement) =>
    canvas
      .getContext('2d')
      ?.getImageData(0, 0, canvas.width, canvas.height)
      .data.some((value) => value < 100);
  expect(await drawing(1).evaluate(hasInk)).toBe(true);
  await expect(drawing(30)).toHaveCount(0);

  await page.keyboard.press('End');
  await expect(drawing(30)).toBeVisible();
  await expect(drawing(1)).toHaveCount(0);
});
