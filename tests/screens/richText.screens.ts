import { screen } from '../support/screen.ts';

for (const part of ['math', 'awkward', 'text', 'annotations']) {
  screen(`kit-rich-text-${part}`, async ({ page, ...app }) => {
    await app.open('/kit/rich-text');
    await page.getByTestId('rich-text.math').locator('svg').first().waitFor();
    if (part === 'annotations') {
      await app.tap('app.kit.stream_button');
      await page.getByText('44 metres').waitFor();
    }
    await page.getByTestId(`rich-text.${part}`).evaluate((card) => card.scrollIntoView());
  });
}
