import { PROGRESS_METHODS } from '../../src/contract/constants.ts';
import { edit, field, itemCard } from '../support/editors.ts';
import { screen } from '../support/screen.ts';
import { EVERYDAY, OVERSIZED } from '../support/studyItems.ts';

for (const method of PROGRESS_METHODS) {
  screen(`editor-${method}`, async (app) => {
    await edit(app, method, EVERYDAY);
    await app.control('study_set.edit_item_card.edit_button').first().click();
  });

  screen(`editor-${method}-add`, async (app) => {
    await edit(app, method, EVERYDAY);
    await app.tap('study_set.edit.add_item_button');
    if (method === 'quiz') await app.page.getByRole('radio', { name: 'Option 2' }).click();
  });
}

screen('editor-long', async (app) => {
  await edit(app, 'quiz', OVERSIZED);
  await app.tap('study_set.edit_item_card.edit_button');
});

screen('editor-too-long', async (app) => {
  await edit(app, 'flashcards', EVERYDAY);
  await app.tap('study_set.edit.add_item_button');
  for (const name of ['Question', 'Answer']) await field(app, name).fill('Water crosses a membrane. '.repeat(40));
  await field(app, 'Question').fill('What happens in osmosis?');
  await app.tap('study_set.edit.add_item_sheet.add_button');
});

screen('editor-selection', async (app) => {
  await edit(app, 'flashcards', EVERYDAY);
  await itemCard(app, 'Osmosis').click({ delay: 600 });
});

screen('editor-filter', async (app) => {
  await edit(app, 'writtenTests', EVERYDAY);
  await app.tap('study_set.edit.filter_button');
  await app.page.getByRole('checkbox', { name: 'Unfamiliar' }).click();
});

screen('editor-empty', (app) => edit(app, 'quiz', { quiz: [] }));

screen('editor-loading', async (app) => {
  await edit(app, 'flashcards', EVERYDAY);
  await app.control('study_set.edit_item_card.edit_button').first().click();
  await app.page.route(/\/flashcards\?/, () => {});
  await app.tap('study_set.edit_item_card.save_edit_button');
  await app.page.getByTestId('editor-skeletons').waitFor();
});
