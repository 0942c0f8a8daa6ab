import { expect } from '@playwright/test';
import type { LabAppId } from '../../src/contract/messages/lab.ts';
import type { App } from './app.ts';

export const labCard = (app: App, id: LabAppId) => app.control('lab.hub.app_card', { app: id });
export const labPage = (app: App) => app.page.getByTestId('screen.LabApp').frameLocator('iframe');
export const pageButton = (app: App, name: string) => labPage(app).getByRole('button', { name, exact: true });

export async function openLabTab(app: App) {
  await app.open();
  await app.tap('navigation.tab_bar.destination_tab', { tab: 'Lab' });
  await labCard(app, 'solar-system').waitFor();
}

export const tapLabCard = (app: App, id: LabAppId) => app.tap('lab.app_card.open_button', { app: id });

export async function expectPageReady(app: App) {
  await labPage(app).locator('body').waitFor();
  await expect(app.control('lab.app_screen.close_button')).toHaveCount(0);
}

export async function openLabApp(app: App, id: LabAppId) {
  await tapLabCard(app, id);
  await expectPageReady(app);
}
