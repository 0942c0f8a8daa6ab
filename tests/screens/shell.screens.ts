import type { App } from '../support/app.ts';
import { screen } from '../support/screen.ts';

async function openTab(app: App, tab: string) {
  await app.signIn();
  await app.open();
  await app.tap('navigation.tab_bar.destination_tab', { tab });
}

screen('onboarding', (app) => app.open());
screen('tab-solve', (app) => openTab(app, 'SubjectSolver'));
screen('tab-lab', (app) => openTab(app, 'Lab'));
