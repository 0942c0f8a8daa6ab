import { screen } from '../support/screen.ts';

for (const name of ['Confirmation', 'Choice']) {
  screen(`alert-${name.toLowerCase()}`, async (app) => {
    await app.open('/kit/platform');
    await app.page.getByRole('button', { name }).tap();
  });
}
