import { NOWHERE } from '../../localservice/testing/testSite.ts';
import type { App } from '../support/app.ts';
import { refuse } from '../support/cards.ts';
import { openTab } from '../support/hub.ts';
import { screen } from '../support/screen.ts';
import { ebook, pdf, photo, RIVER_LINES, RIVER_TEXT, sound } from '../support/sourceFiles.ts';
import { addTranscript, answerAsYoutube, CONTENT_CALL, openContent, openFile, VIDEO_LINK } from '../support/sources.ts';

async function openBook(app: App) {
  await openContent(app, [ebook()]);
  await openFile(app, 0);
  await app.page.getByText('in this chapter').waitFor();
}

screen('source-text', (app) => openContent(app, RIVER_TEXT));
screen('source-files', async (app) => openContent(app, [pdf(), await photo(), ebook()]));

screen('source-website', async (app) => {
  const json = { fileType: 'website', content: RIVER_LINES[0]?.text, sourceUrl: 'www.geography.example/rivers' };
  await app.page.route(CONTENT_CALL, (route) => route.fulfill({ json }));
  await openContent(app, RIVER_TEXT);
});

screen('source-video', async (app) => {
  await answerAsYoutube(app.page, 'How rivers shape the land, from the mountain spring to the delta');
  await addTranscript(app.page, RIVER_LINES);
  await openContent(app, VIDEO_LINK);
});

screen('source-recording', async (app) => {
  await addTranscript(app.page, RIVER_LINES);
  await openContent(app, [sound()]);
  await app.page.getByText('-1:30').waitFor();
  await app.tap('study_set.recording_player.skip_forward_button');
});

screen('source-failed', async (app) => {
  await refuse(app.page, CONTENT_CALL);
  await openContent(app, RIVER_TEXT);
});

screen('source-unheard', async (app) => {
  await openContent(app, [sound()]);
  await openTab(app, 'add');
});

screen('source-unreachable', async (app) => {
  await openContent(app, NOWHERE);
  await openTab(app, 'add');
});

screen('source-photo', async (app) => {
  await openContent(app, [await photo()]);
  await openFile(app, 0);
});

screen('source-document', async (app) => {
  await openContent(app, [pdf()]);
  await openFile(app, 0);
  await app.page.frameLocator('iframe').locator('canvas').first().waitFor();
});

screen('source-book', openBook);

screen('source-book-contents', async (app) => {
  await openBook(app);
  await app.tap('study_set.epub_viewer.chapters_button');
});
