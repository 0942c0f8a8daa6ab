import { screen } from '../support/screen.ts';

screen('local-start-page', (app) => app.open('/local'));

screen('local-start-page-signed-in', async (app) => {
  await app.signIn();
  await app.open('/local');
});
