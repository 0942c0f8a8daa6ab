import type { App } from '../support/app.ts';
import { ask, askAndWait, chatPart, holdMessage, openCellsChat } from '../support/chat.ts';
import { chooseFiles, pagePhoto } from '../support/creation.ts';
import { screen } from '../support/screen.ts';
import { holdReplies } from '../support/studyData.ts';

async function askWithPhotos(app: App) {
  const { user } = await openCellsChat(app);
  await chooseFiles(app, () => app.tap('tutor.chat_sheet.attach_button'), [
    await pagePhoto(app, 'One.jpg'),
    await pagePhoto(app, 'Two.jpg'),
  ]);
  await askAndWait(app, 'What does osmosis have to do with these two pages of my textbook?');
  return user;
}

screen('chat-empty', (app) => openCellsChat(app));

screen('chat', async (app) => {
  await holdReplies(app, await askWithPhotos(app), 0);
  await ask(app, 'And a ribosome?');
});

screen('chat-menu', async (app) => {
  await askWithPhotos(app);
  await holdMessage(app, 'osmosis');
});

screen('chat-editing', async (app) => {
  await askWithPhotos(app);
  await holdMessage(app, 'osmosis');
  await app.tap('tutor.chat_sheet.context_menu.edit_item');
});

screen('chat-scrolled', async (app) => {
  await openCellsChat(app, {
    messageCount: 40,
    name: 'Vorlesung 7: Photosynthese und Zellatmung im direkten Vergleich',
  });
  await askAndWait(app, `ما هي الخاصية الأسموزية؟ https://example.org/${'osmosis'.repeat(12)}`);
  await chatPart(app, 'message_item').last().hover();
  await app.page.mouse.wheel(0, -130);
});
