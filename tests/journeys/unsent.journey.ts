// What was typed, but not sent when the login expired or its sheet was dismissed.
import type { TestUser } from '../../localservice/testing/testUsers.ts';
import type { App } from '../support/app.ts';
import { chatPart, openChat } from '../support/chat.ts';
import { chooseInCreateMenu } from '../support/creation.ts';
import { field, startEdit } from '../support/editors.ts';
import { card, chooseInCardMenu, openDrawer } from '../support/home.ts';
import { chooseAction, openTab, pickMethods } from '../support/hub.ts';
import { signOut } from '../support/settings.ts';
import { PASSWORD, signInByEmail } from '../support/signIn.ts';
import { pressSolveTab, solveInput } from '../support/solveTab.ts';
import { addReadySet } from '../support/studyData.ts';
import { expect, test } from '../support/test.ts';

async function openEditor(app: App, setId: string) {
  await card(app, setId).click();
  await openTab(app, 'flashcards');
  await app.tap('study_set.method_actions_menu.trigger_button');
  await app.page.getByText('Edit flashcards').click();
  await app.control('study_set.edit.add_item_button').waitFor();
}

/** `start` is for the first visit only: what was left unsent opens by itself. */
const PLACES = {
  'a question to the chat': {
    open: async (app: App, setId: string) => {
      await card(app, setId).click();
      await openChat(app);
    },
    input: (app: App) => chatPart(app, 'message_input'),
    send: 'tutor.chat_sheet.send_button',
  },
  'a new card': {
    open: async (app: App, setId: string) => {
      await openEditor(app, setId);
      await app.tap('study_set.edit.add_item_button');
    },
    input: (app: App) => field(app, 'Question'),
    send: 'study_set.edit.add_item_sheet.add_button',
  },
  'a mended card': {
    open: openEditor,
    start: (app: App) => startEdit(app, 'Mitosis'),
    input: (app: App) => field(app, 'Question'),
    send: 'study_set.edit_item_card.save_edit_button',
  },
  'a written answer': {
    open: async (app: App, setId: string) => {
      await card(app, setId).click();
      await openTab(app, 'writtenTests');
    },
    input: (app: App) => app.control('written_test.question.answer_input'),
    send: 'written_test.question.submit_button',
  },
  'a text for a new set': {
    open: (app: App) => chooseInCreateMenu(app, 'pasteText'),
    input: (app: App) => app.page.getByRole('textbox', { name: 'Please enter the content' }),
    send: 'upload.study_set_dialog.generate_button',
  },
  'a new name': {
    open: (app: App, setId: string) => chooseInCardMenu(app, setId, 'rename'),
    input: (app: App) => app.page.getByRole('textbox', { name: 'Rename your study set' }),
    send: 'sheets.rename_sheet.save_button',
  },
  'a new folder': {
    open: async (app: App) => {
      await openDrawer(app);
      await app.tap('folders.folder_sidebar.new_folder_button');
    },
    input: (app: App) => field(app, 'Folder Name'),
    send: 'sheets.folder_sheet.save_button',
  },
  'a wish for a new lesson': {
    open: async (app: App, setId: string) => {
      await card(app, setId).click();
      await openTab(app, 'add');
    },
    start: async (app: App) => {
      await pickMethods(app, 'personalTutor');
      await app.tap('study_methods.add_method.options_button');
    },
    input: (app: App) => app.control('study_methods.add_method.instructions_input'),
    send: 'study_methods.add_method.generate_button',
  },
  'a wish for other cards': {
    open: async (app: App, setId: string) => {
      await card(app, setId).click();
      await openTab(app, 'flashcards');
      await chooseAction(app, 'regenerate');
    },
    input: (app: App) => app.control('study_methods.customization_sheet.instructions_input'),
    send: 'study_methods.customization_sheet.regenerate_button',
  },
  homework: {
    open: async (app: App) => {
      await pressSolveTab(app);
      await app.tap('solve.header.chat_tab');
    },
    input: solveInput,
    send: 'solve.chat.send_button',
  },
};

/**
 * Ends the user's session, and presses what the service then refuses. The failure may be told first. If another of the
 * app's requests is refused before that, the button is gone, and the press does nothing.
 */
async function expire(app: App, user: TestUser, refused: string) {
  await app.control(refused).waitFor();
  await app.auditIfNew();
  const button = await app.control(refused).elementHandle();
  await app.testSwitch('sessions/end', { userId: user.id });
  await button?.dispatchEvent('click');
  await app.expectScreen('SignIn');
}

test.beforeEach(({ page }) =>
  page.addLocatorHandler(page.getByRole('alertdialog', { name: 'Error' }), (alert) =>
    alert.getByRole('button').click(),
  ),
);

for (const [text, { open, input, send, ...place }] of Object.entries(PLACES)) {
  test(`${text} that an expired login refuses is there again after the next sign-in`, async ({ app }) => {
    const user = await app.signIn({ password: PASSWORD });
    const { id } = await addReadySet(app, user, {
      flashcards: [{ front: 'Mitosis', back: 'A cell divides' }],
      writtenTests: [{ question: 'What is mitosis?', modelAnswer: 'A cell divides' }],
    });
    await app.open();
    await open(app, id);
    if ('start' in place) await place.start(app);
    await input(app).fill(text);
    if (text === 'a new card') await field(app, 'Answer').fill('Its answer');
    await expire(app, user, send);

    await signInByEmail(app, user.email);
    await open(app, id);
    await expect(input(app)).toHaveValue(text);
  });
}

const REOPEN = {
  'a question to the chat': async (app: App, setId: string) => {
    await app.tap('navigation.header.back_button');
    await PLACES['a question to the chat'].open(app, setId);
  },
  'a new card': (app: App) => app.tap('study_set.edit.add_item_button'),
  'a wish for other cards': (app: App) => chooseAction(app, 'regenerate'),
  'a text for a new set': (app: App) => chooseInCreateMenu(app, 'pasteText'),
};

for (const [text, reopen] of Object.entries(REOPEN)) {
  test(`${text} outlasts an accidental dismissal`, async ({ app, page }) => {
    const { open, input } = PLACES[text as keyof typeof REOPEN];
    const user = await app.signIn();
    const { id } = await addReadySet(app, user, { flashcards: [{ front: 'Mitosis', back: 'A cell divides' }] });
    await app.open();
    await open(app, id);
    await input(app).fill(text);
    await page.keyboard.press('Escape');
    await expect(input(app)).toHaveCount(0);

    await reopen(app, id);
    await expect(input(app)).toHaveValue(text);
  });
}

test('half an essay waits until its set is opened again, also after a reload', async ({ app, page }) => {
  const { open, input } = PLACES['a written answer'];
  const { id } = await addReadySet(app, await app.signIn(), {
    writtenTests: [{ question: 'What is mitosis?', modelAnswer: 'A cell divides' }],
  });
  await app.open();
  await open(app, id);
  await input(app).fill('Half an essay');
  await app.tap('navigation.header.back_button');
  await open(app, id);
  await expect(input(app)).toHaveValue('Half an essay');

  await page.reload();
  await open(app, id);
  await expect(input(app)).toHaveValue('Half an essay');
});

test('what one student left unsent is gone once another has signed in', async ({ app }) => {
  const { open, input, send } = PLACES.homework;
  const ada = await app.signIn({ password: PASSWORD });
  const ben = await app.createUser({ password: PASSWORD });
  await app.open();
  await open(app);
  await input(app).fill('Dear diary');
  await expire(app, ada, send);

  for (const next of [ben, ada]) {
    await signInByEmail(app, next.email);
    await open(app);
    await expect(input(app)).toHaveValue('');
    await app.tap('navigation.tab_bar.destination_tab', { tab: 'StudySets' });
    await signOut(app);
  }
});
