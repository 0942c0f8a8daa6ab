import { refuse } from '../support/cards.ts';
import {
  ask,
  askAndWait,
  CHAT_CALL,
  chatMessages,
  chatPart,
  holdMessage,
  openCellsChat,
  openChat,
} from '../support/chat.ts';
import { chooseFiles, pagePhoto } from '../support/creation.ts';
import { openStudySet, openTab } from '../support/hub.ts';
import { elsewhere } from '../support/library.ts';
import { holdReplies, releaseReplies } from '../support/studyData.ts';
import { expect, test } from '../support/test.ts';

test.use({ permissions: ['clipboard-read', 'clipboard-write'] });

test('a student asks, stops a reply, edits an earlier question, and finds the reply going on after a reload', async ({
  app,
  page,
}) => {
  const { user, id } = await openCellsChat(app, { chatSuggestions: ['What is osmosis?'] });
  const messages = chatMessages(app);
  await expect(page.getByTestId(`study-set.${id}.notes`)).toHaveAttribute('aria-hidden', 'true');

  await holdReplies(app, user, 0);
  await app.tap('tutor.chat_empty_state.suggestion_button', { list_position: 0, suggested: true });
  await expect(messages).toHaveText(['What is osmosis?', 'Thinking…']);
  await releaseReplies(app, user);
  await expect(messages.last()).toContainText('movement of water');

  await holdReplies(app, user, 2);
  await ask(app, 'What is a ribosome?');
  await expect(messages.nth(3)).toHaveText(/^\S+ \S+\s*$/);
  await expect(chatPart(app, 'reset_button')).toBeDisabled();
  await app.tap('tutor.chat_sheet.stop_button');
  await expect(chatPart(app, 'copy_message_button')).toHaveCount(2);
  await expect(messages.nth(3)).toHaveText(/^\S+ \S+$/);
  await app.audit();

  await holdMessage(app, 'What is osmosis?');
  await app.tap('tutor.chat_sheet.context_menu.edit_item');
  await expect(chatPart(app, 'message_input')).toBeFocused();
  await expect(chatPart(app, 'message_input')).toHaveValue('What is osmosis?');
  await expect(page.getByText('Replies after this will be deleted')).toBeVisible();
  await ask(app, 'What builds proteins?');
  await expect(messages).toHaveText(['What builds proteins?', /^\S+ \S+\s*$/]);

  await openStudySet(app, id);
  await openChat(app);
  await expect(messages).toHaveText(['What builds proteins?', /^\S+ \S+\s*$/]);
  await expect(chatPart(app, 'stop_button')).toBeEnabled();
  await releaseReplies(app, user);
  await expect(messages.last()).toContainText('from amino acids');

  await app.tap('tutor.chat_sheet.reset_button');
  await page.getByRole('alertdialog', { name: 'Reset chat?' }).getByRole('button', { name: 'Reset' }).click();
  await expect(page.getByRole('heading', { name: 'Ask anything' })).toBeVisible();
  await expect(chatPart(app, 'reset_button')).toBeHidden();
  await page.keyboard.press('Escape');
  await expect(app.control('study_set.header.chat_button')).toBeFocused();
});

test('a reply goes into the notes and onto the clipboard, and a question knows the card on screen', async ({
  app,
  page,
}) => {
  const flashcards = [{ front: 'Osmosis', back: 'Water crosses a membrane' }];
  await openCellsChat(app, { flashcards });
  const [request] = await Promise.all([page.waitForRequest(CHAT_CALL), askAndWait(app, 'What is a ribosome?')]);
  expect(request.postDataJSON()).toMatchObject({
    contextSources: [{ type: 'studySetContent' }, { type: 'flashcard' }],
  });
  await expect(chatPart(app, 'add_to_notes_button')).toBeHidden();
  await app.tap('tutor.chat_sheet.copy_message_button');
  await expect.poll(() => page.evaluate(() => navigator.clipboard.readText())).toContain('builds proteins');
  await app.tap('tutor.chat_sheet.close_button');

  await openTab(app, 'notes');
  await expect(page.getByRole('tabpanel')).toContainText('Every living thing');
  await openChat(app);
  await chatPart(app, 'add_to_notes_button').dblclick();
  await expect(page.getByTestId('notification-banner')).toContainText('Added to notes');
  await app.back();
  await expect(page.getByRole('button', { name: 'Chat', exact: true })).toHaveCount(1);
  await expect(page.getByRole('tabpanel').getByText('builds proteins')).toHaveCount(1);
});

test('a question with a photo outlasts a refusal, and is edited from the keyboard', async ({ app, page }) => {
  await openCellsChat(app);
  await chooseFiles(app, () => app.tap('tutor.chat_sheet.attach_button'), await pagePhoto(app, 'Page.jpg'));
  const relent = await refuse(page, CHAT_CALL);
  await ask(app, 'Is this osmosis?');
  await expect(page.getByTestId('notification-banner')).toContainText('Could not send message');
  await expect(chatPart(app, 'message_input')).toHaveValue('Is this osmosis?');
  await relent();
  await app.tap('tutor.chat_sheet.send_button');
  await chatPart(app, 'copy_message_button').waitFor();

  await app.tap('tutor.chat_sheet.message_image_button');
  await app.tap('app.full_screen_image.close_button');
  // Until it has faded, the picture holds the focus.
  await expect(app.control('app.full_screen_image.close_button')).toHaveCount(0);
  await chatPart(app, 'message_bubble').press('Enter');
  await chatPart(app, 'context_menu.edit_item').press('Enter');
  await expect(chatPart(app, 'message_input')).toBeFocused();
  await askAndWait(app, 'Is this a ribosome?');
  await expect(chatMessages(app)).toHaveCount(2);
  await expect(chatPart(app, 'message_image_button').locator('img')).toHaveAttribute('src', /^http/);
});

test('an edit outlasts a reset on another device, and a question about a deleted set leads back', async ({
  app,
  context,
}) => {
  const { user, id } = await openCellsChat(app);
  await askAndWait(app, 'What is osmosis?');
  await holdMessage(app, 'What is osmosis?');
  await app.tap('tutor.chat_sheet.context_menu.edit_item');
  await elsewhere(app, user).studySetChat.reset({ id });
  await askAndWait(app, 'What is a ribosome?');
  await expect(chatMessages(app)).toHaveCount(2);

  await app.tap('tutor.chat_sheet.close_button');
  await context.setOffline(true);
  await app.tap('study_set.header.chat_button');
  await app.control('study_set.network_error.retry_button').waitFor();
  await context.setOffline(false);
  await expect(chatMessages(app)).toHaveCount(2);

  await elsewhere(app, user).studySets.remove({ id });
  await ask(app, 'And a membrane?');
  await expect(app.toast('Study set unavailable')).toBeVisible();
  await app.expectScreen('StudySets');
});

test('a long chat opens from the lesson at its end, and follows a reply unless the student has scrolled away', async ({
  app,
  page,
}) => {
  const { user } = await openCellsChat(app, { messageCount: 60, lesson: { content: 'All about cells' } });
  await app.tap('tutor.chat_sheet.close_button');
  await app.tap('tutor.lesson.chat_button');
  const last = chatMessages(app).last();
  const toBottom = page.getByRole('button', { name: 'Scroll to bottom' });
  await expect(last).toBeInViewport({ ratio: 1 });

  await holdReplies(app, user, 2);
  await ask(app, 'What is osmosis?');
  await expect(last).toHaveText(/^\S+ \S+\s*$/);
  await expect(last).toBeInViewport({ ratio: 1 });
  await expect(toBottom).toBeHidden();

  await last.hover();
  await page.mouse.wheel(0, -1500);
  await expect(toBottom).toBeVisible();
  await releaseReplies(app, user);
  await last.getByLabel('Copy').waitFor();
  await app.audit();
  await expect(last).not.toBeInViewport();
  await toBottom.click();
  await expect(last).toBeInViewport({ ratio: 1 });

  await askAndWait(app, 'Tell me more about osmosis and the ribosome');
  await expect(last.getByLabel('Copy')).toBeInViewport({ ratio: 1 });
  await expect(toBottom).toBeHidden();
});
