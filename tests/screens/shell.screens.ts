import { openDrawer } from '../support/home.ts';
import { chunk, lose } from '../support/network.ts';
import { screen } from '../support/screen.ts';

screen('onboarding', (app) => app.open());

screen('sign-in-code-lost', async (app) => {
  await app.store({ has_completed_onboarding: 'true' });
  await lose(app.page, chunk('SignInRoute'));
  await app.open();
  await app.control('study_set.network_error.retry_button').waitFor();
});

screen('drawer-code-lost', async (app) => {
  await app.signIn();
  await lose(app.page, chunk('FolderSidebarContent'));
  await app.open();
  await openDrawer(app);
});
