import { expect } from '@playwright/test';
import type { App } from './app.ts';
import { expectStudySet } from './cards.ts';
import { card } from './home.ts';

export function tab(app: App, id: string, state?: 'ready' | 'generating' | 'failed') {
  return app.control('study_set.tab_bar.method_tab', { tab: id, ...(state && { state }) });
}

export async function openTab(app: App, id: string) {
  await tab(app, id).click();
  await expect(tab(app, id)).toHaveAttribute('aria-selected', 'true');
}

/** Starts the app, and opens a set of its library by its card. */
export async function openStudySet(app: App, studySetId: string, tabId?: string) {
  await app.open();
  await card(app, studySetId).click();
  await expectStudySet(app, studySetId);
  if (tabId) await openTab(app, tabId);
}

export async function pickMethods(app: App, ...methods: string[]) {
  for (const method of methods) await app.tap('study_methods.add_method.method_option', { method });
}

/** Opens the header's menu, whichever tab's it is, and chooses from it. */
export async function chooseAction(app: App, action: string) {
  const label = (control: string) => `[data-ph-label^="study_set."][data-ph-label$="actions_menu.${control}"]`;
  await app.page.locator(label('trigger_button')).filter({ visible: true }).click();
  await app.page.locator(`${label('action_item')}[data-ph-capture-attribute-action="${action}"]`).click();
}
