import type { App } from '../support/app.ts';
import { openDrawer } from '../support/home.ts';
import { chunk, lose } from '../support/network.ts';
import { screen } from '../support/screen.ts';

async function openTab(app: App, tab: string) {
  await app.signIn();
  await app.open();
  await app.tap('navigation.tab_bar.destination_tab', { tab });
}

screen('onboarding', (app) => app.open());
screen('tab-lab', (app) => openTab(app, 'Lab'));

screen('sign-in-code-lost', async (app) => {
  await app.store({ has_completed_onboarding: 'true' });
  await lose(app.page, chunk('SignInRoute'));
  await app.open();
  await app.control('app.screen_load_failure.retry_button').waitFor();
});

screen('drawer-code-lost', async (app) => {
  await app.signIn();
  await lose(app.page, chunk('FolderSidebarContent'));
  await app.open();
  await openDrawer(app);
});
