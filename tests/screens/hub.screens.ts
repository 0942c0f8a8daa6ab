import type { App } from '../support/app.ts';
import { chooseAction, openStudySet, pickMethods, tab } from '../support/hub.ts';
import { addSetFromText, failJobs, holdJobs } from '../support/jobs.ts';
import { screen } from '../support/screen.ts';

async function openSet(app: App, methods: Parameters<typeof addSetFromText>[2]['methods'], tabId: string) {
  const user = await app.signIn();
  const { id } = await addSetFromText(app, user, { name: 'Statistics: The Basics', methods });
  await openStudySet(app, id, tabId);
  return user;
}

screen('hub-add', async (app) => {
  await openSet(app, [], 'add');
  await pickMethods(app, 'flashcards', 'notes');
});

for (const method of ['quiz', 'podcast']) {
  screen(`hub-add-options-${method}`, async (app) => {
    await openSet(app, ['flashcards', 'notes'], 'add');
    await pickMethods(app, method);
    await app.tap('study_methods.add_method.options_button');
  });
}

screen('hub-generating', async (app) => {
  await holdJobs(app, await openSet(app, ['notes'], 'add'));
  await pickMethods(app, 'quiz', 'flashcards');
  await app.tap('study_methods.add_method.generate_button');
  await tab(app, 'quiz', 'generating').waitFor();
});

screen('hub-failed', async (app) => {
  await failJobs(app, await openSet(app, ['notes'], 'add'));
  await pickMethods(app, 'quiz');
  await app.tap('study_methods.add_method.generate_button');
  await app.control('study_set.method_failed.retry_button').waitFor();
});

screen('hub-method-menu', async (app) => {
  await openSet(app, ['flashcards', 'quiz', 'notes', 'personalTutor', 'writtenTests'], 'flashcards');
  await app.tap('study_set.method_actions_menu.trigger_button');
});

screen('hub-set-menu', async (app) => {
  await openSet(app, ['flashcards'], 'content');
  await app.tap('study_set.actions_menu.trigger_button');
});

screen('hub-regenerate', async (app) => {
  await openSet(app, ['flashcards'], 'flashcards');
  await chooseAction(app, 'regenerate');
  await app.tap('study_methods.customization_sheet.difficulty_tiles.option', { option: 'medium' });
});
