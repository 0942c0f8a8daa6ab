import { edit, field, itemCard, startEdit } from '../support/editors.ts';
import { answerAlert } from '../support/settings.ts';
import { cardAtRest, mode, option, study, submitAnswer } from '../support/study.ts';
import { EVERYDAY } from '../support/studyItems.ts';
import { expect, test } from '../support/test.ts';

const ADD = 'study_set.edit.add_item_sheet.add_button';
const SAVE = 'study_set.edit_item_card.save_edit_button';
const BACK = 'navigation.header.back_button';

test('adds the first card of an empty set from the study mode, and studies it', async ({ app }) => {
  await study(app, 'flashcards', { flashcards: [] });
  await app.tap('flashcards.empty_state.add_button');
  await expect(field(app, 'Question')).toBeFocused();
  await field(app, 'Question').fill('What does the book cost?');
  await field(app, 'Answer').fill('$20, or $15 used');
  await app.audit();
  await app.tap(ADD);
  await expect(itemCard(app, 'What does the book cost?')).toContainText('Unfamiliar');

  await app.tap(BACK);
  await (await cardAtRest(app, 0)).click();
  await expect(mode(app, 'flashcards')).toContainText('$20, or $15 used');
});

test('mends a card far down and stays there, then deletes two that the filter shows', async ({ app, page }) => {
  const statuses = { 3: 'learning', 5: 'learning', 7: 'learning', 8: 'familiar', 9: 'mastered' } as const;
  const flashcards = Array.from({ length: 30 }, (_, index) => ({
    front: `Term ${index}.`,
    back: 'Its meaning',
    status: statuses[index as keyof typeof statuses] ?? ('unfamiliar' as const),
  }));
  await edit(app, 'flashcards', { flashcards });

  await startEdit(app, 'Term 14.');
  await field(app, 'Question').fill('Mended');
  await app.audit();
  await app.tap(SAVE);
  await expect(app.control('study_set.edit.filter_button')).toBeEnabled();
  await expect(itemCard(app, 'Mended')).toBeInViewport();

  await app.tap('study_set.edit.filter_button');
  for (const name of ['Unfamiliar', 'Familiar', 'Mastered']) {
    await page.getByRole('checkbox', { name, exact: true }).click();
  }
  await app.tap('study_set.status_filter.done_button');
  await expect(page.getByTestId('item-card')).toHaveCount(3);

  await itemCard(app, 'Term 3.').click({ delay: 600 });
  await page.getByRole('checkbox', { name: 'Term 7.' }).click();
  await expect(page.getByRole('heading', { name: '2 Selected' })).toBeVisible();
  await app.audit();
  await app.tap('study_set.edit.bulk_delete_button');
  await expect(page.getByRole('heading', { name: 'Delete 2 flashcards' })).toBeVisible();
  await app.tap('sheets.delete_sheet.confirm_button');
  await expect(page.getByTestId('item-card')).toHaveText([/Term 5/]);

  // The filter would hide the new card, which lies at the far end.
  await app.tap('study_set.edit.add_item_button');
  await field(app, 'Question').fill('Added');
  await field(app, 'Answer').fill('Its meaning');
  await app.tap(ADD);
  await expect(itemCard(app, 'Added')).toBeInViewport({ ratio: 1 });
  await expect(itemCard(app, 'Added').getByRole('button', { name: 'Edit' })).toBeFocused();

  await app.tap(BACK);
  await expect(mode(app, 'flashcards')).toContainText('/ 29');
  await app.tap(BACK);
  await expect(page.getByTestId('study-set-card')).toContainText('26Unfamiliar1Learning1Familiar1Mastered');
});

test('a sentence without a blank is refused, and one with a blank can be played', async ({ app }) => {
  await edit(app, 'fillInTheBlank', { fillInTheBlank: [] });
  await app.tap('study_set.edit.empty_state_add_button');
  await field(app, 'Question').fill('Water boils at degrees.');
  await field(app, 'Answer').fill('100');
  await app.tap(ADD);
  await answerAlert(app, 'must include an underscore');

  await field(app, 'Question').fill('Water boils at _ degrees.');
  await app.tap(ADD);
  await expect(itemCard(app, 'Water boils at _ degrees.')).toBeVisible();
  await app.tap(BACK);
  await submitAnswer(app, 'fill_in_the_blank', '100');
  await expect(mode(app, 'fillInTheBlank')).toContainText('Correct!');
});

test('shows all four options of a question, two lines each, and leads back to one that is too long', async ({
  app,
}) => {
  const options = ['build proteins', 'store sugar', 'break down fats', 'copy the DNA'].map((task, index) => ({
    text: `They ${task}, and do so in every cell of the body`,
    isCorrect: index === 0,
  }));
  await edit(app, 'quiz', { quiz: [{ question: 'What do ribosomes do?', options }] });
  await startEdit(app, 'What do ribosomes do?');
  await expect(field(app, 'Option 4')).toBeInViewport({ ratio: 1 });

  await field(app, 'Option 4').fill('They copy the DNA. '.repeat(30));
  await field(app, 'Question').focus();
  await app.tap(SAVE);
  await expect(field(app, 'Option 4')).toBeFocused();
  await expect(app.page.getByRole('alert')).toHaveText('Length: 569 / 500');
  await app.audit();
  await field(app, 'Option 4').fill('They copy the DNA.');
  await app.tap(SAVE);
  await expect(app.control(SAVE)).toBeHidden();
});

test('a question mended without a connection is kept, and saved once it is back', async ({ app, page }) => {
  await edit(app, 'quiz', EVERYDAY);
  await startEdit(app, 'Which organelle');
  await field(app, 'Option 2').fill('The free ribosome');
  await page.getByRole('radio', { name: 'Option 2' }).click();
  await app.audit();
  await page.context().setOffline(true);
  await app.tap(SAVE);
  await answerAlert(app, 'Failed to update question');

  await page.context().setOffline(false);
  await expect(page.getByRole('radio', { name: 'Option 2' })).toBeChecked();
  await app.tap(SAVE);
  await expect(app.control('study_set.edit.filter_button')).toBeEnabled();
  await app.tap(BACK);
  await option(app, 'The free ribosome').click();
  await expect(mode(app, 'quiz').getByTestId('status-tracker')).toContainText('1Familiar');
});
