import type { ReadySet } from '../../localservice/testing/readySet.ts';
import type { ProgressMethod } from '../../src/contract/constants.ts';
import type { App } from './app.ts';
import { worded } from './forms.ts';
import { study } from './study.ts';

const EDIT_ITEM = new RegExp(`^(${['Edit flashcards', 'Edit questions', 'Edit tests'].map(worded).join('|')})$`);

/** Signs a new user in with that set, and opens a method's editor from the set's menu. */
export async function edit(app: App, method: ProgressMethod, set: ReadySet) {
  await study(app, method, set);
  await app.tap('study_set.method_actions_menu.trigger_button');
  await app.page.getByText(EDIT_ITEM).click();
  await app.control('study_set.edit.add_item_button').waitFor();
}

export const itemCard = (app: App, hasText: string) => app.page.getByTestId('item-card').filter({ hasText });

export const startEdit = (app: App, text: string) => itemCard(app, text).getByRole('button', { name: 'Edit' }).click();

export const field = (app: App, name: string) => app.page.getByRole('textbox', { name, exact: true });
