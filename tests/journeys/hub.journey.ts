import type { App } from '../support/app.ts';
import { expectStudySet, refuse } from '../support/cards.ts';
import { card } from '../support/home.ts';
import { chooseAction, openStudySet, openTab, pickMethods, tab } from '../support/hub.ts';
import { addSetFromText, failJobs, holdJobs, releaseJobs } from '../support/jobs.ts';
import { elsewhere } from '../support/library.ts';
import { answerAlert } from '../support/settings.ts';
import { expect, test } from '../support/test.ts';

const GENERATE = 'study_methods.add_method.generate_button';
const text = (app: App, words: string | RegExp) => app.page.getByText(words).filter({ visible: true });

async function knowFirstCard(app: App) {
  await app.tap('flashcards.card.flip_button');
  await app.tap('flashcards.card.knew_it_button');
  await expect(text(app, '2 / 4')).toBeVisible();
}

test('each of the seven methods goes from generating to ready, and a failed one is mended by "Try again"', async ({
  app,
  page,
}) => {
  const user = await app.signIn();
  const { id } = await addSetFromText(app, user, { name: 'Statistics' });
  await holdJobs(app, user);
  await openStudySet(app, id);
  await expect(app.control(GENERATE)).toBeDisabled();

  await pickMethods(app, 'quiz');
  await app.tap('study_methods.add_method.options_button');
  await app.tap('study_methods.add_method.question_count_option', { option: 'few' });
  await pickMethods(app, 'personalTutor', 'flashcards', 'notes', 'writtenTests', 'fillInTheBlank', 'podcast');
  await page.getByRole('button', { name: 'Podcast Options' }).click();
  for (const option of ['pelska', 'jubo']) await app.tap('study_methods.add_method.speaker_option', { option });
  await app.tap('study_methods.add_method.language_button');
  await page.getByRole('searchbox').fill('German');
  await page.getByRole('radio', { name: 'Deutsch' }).click();

  const allow = await refuse(page, /\/generate$/);
  await app.tap(GENERATE);
  await expect(app.toast('Regeneration failed')).toBeVisible();
  await expect(app.control('study_methods.add_method.speaker_option', { option: 'jubo' })).toBeInViewport();
  await allow();
  const request = page.waitForRequest(/\/generate$/);
  await app.tap(GENERATE);
  expect((await request).postDataJSON()).toEqual({
    language: 'de',
    methods: ['notes', 'quiz', 'flashcards', 'podcast', 'personalTutor', 'writtenTests', 'fillInTheBlank'],
    options: { quiz: { questionCount: 'few' }, podcast: { speaker1: 'pelska', speaker2: 'jubo' } },
  });

  const tabs = ['tutorLesson', 'flashcards', 'podcast', 'fillInTheBlank', 'writtenTests', 'notes'];
  await expect(text(app, "We're writing your notes")).toBeVisible();
  await expect(tab(app, 'notes')).toBeInViewport({ ratio: 1 });
  for (const each of [...tabs, 'quiz']) await expect(tab(app, each, 'generating')).toBeVisible();

  await failJobs(app, user, 'quiz');
  await releaseJobs(app, user);
  for (const each of tabs) await expect(tab(app, each, 'ready')).toBeVisible({ timeout: 60_000 });
  await expect(text(app, 'Null hypothesis').first()).toBeVisible();

  await expect(tab(app, 'add')).toHaveCount(0);
  await openTab(app, 'podcast');
  await expect(text(app, /I'm Pelska, and I've got Jubo here/)).toBeVisible();

  await openTab(app, 'quiz');
  await expect(text(app, 'Your other study methods are fine. This one just needs another go.')).toBeVisible();
  await app.audit();
  await releaseJobs(app, user);
  await app.tap('study_set.method_failed.retry_button');
  await expect(text(app, '1 / 4')).toBeVisible({ timeout: 60_000 });
});

test('tabs keep their place; a method is made anew, and deleted', async ({ app, page }) => {
  const user = await app.signIn();
  const { id } = await addSetFromText(app, user, { name: 'Statistics', methods: ['flashcards', 'notes'] });
  await app.open();
  await card(app, id).waitFor();

  // The screen shows from what the card knew.
  const answers = Promise.withResolvers<void>();
  await page.route('**/api/v2/**', (route) => answers.promise.then(() => route.continue()));
  await card(app, id).click();
  await expect(tab(app, 'flashcards')).toHaveAttribute('aria-selected', 'true');
  answers.resolve();

  await knowFirstCard(app);
  await openTab(app, 'notes');
  await expect(app.control('flashcards.card.flip_button')).toHaveCount(0);
  await openTab(app, 'flashcards');
  await expect(text(app, '2 / 4')).toBeVisible();

  await chooseAction(app, 'regenerate');
  await app.tap('study_methods.customization_sheet.difficulty_tiles.option', { option: 'hard' });
  const allow = await refuse(page, /\/generate$/);
  await app.tap('study_methods.customization_sheet.regenerate_button');
  await expect(app.toast('Regeneration failed')).toBeVisible();
  await expect(page.getByRole('radio', { name: 'Hard' })).toBeChecked();
  await allow();
  await app.tap('study_methods.customization_sheet.regenerate_button');
  await expect(text(app, '1 / 4')).toBeVisible({ timeout: 60_000 });

  await chooseAction(app, 'deleteMethod');
  await answerAlert(app, 'permanently delete Flashcards?', 'Delete');
  await expectStudySet(app, id, 'add');
  await expect(tab(app, 'flashcards')).toHaveCount(0);
});

test('the set is reset, renamed and deleted from its own screen', async ({ app, page }) => {
  const user = await app.signIn();
  const { id } = await addSetFromText(app, user, { name: 'Statistics', methods: ['flashcards'] });
  await openStudySet(app, id);
  await knowFirstCard(app);

  await openTab(app, 'content');
  await chooseAction(app, 'reset');
  await app.tap('sheets.reset_sheet.confirm_button');
  await expect(app.toast('Study set progress has been reset')).toBeVisible();
  await openTab(app, 'flashcards');
  await expect(text(app, '1 / 4')).toBeVisible();

  await openTab(app, 'content');
  await chooseAction(app, 'rename');
  await page.getByRole('textbox').fill('Stats & $5 bets');
  await app.tap('sheets.rename_sheet.save_button');
  await expect(page.getByRole('heading', { name: 'Stats & $5 bets' })).toBeVisible();

  await chooseAction(app, 'delete');
  await app.tap('sheets.delete_sheet.confirm_button');
  await expect(page.getByTestId('screen.StudySet')).toHaveCount(0);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(card(app, id)).toHaveCount(0);
});

test('a set that was deleted on another device says so, and leads back to the library', async ({ app, page }) => {
  const user = await app.signIn();
  const { id } = await addSetFromText(app, user, { name: 'Statistics', methods: ['flashcards'] });
  await app.open();
  await card(app, id).waitFor();
  await elsewhere(app, user).studySets.remove({ id });

  await card(app, id).click();
  await expect(app.toast('Study set unavailable')).toBeVisible();
  await expect(page.getByTestId('screen.StudySet')).toHaveCount(0);
  await expect(card(app, id)).toHaveCount(0);
});
