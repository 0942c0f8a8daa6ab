import { expect, type Page } from '@playwright/test';
import { testApi, uploadTestFile } from '../../localservice/testing/testClient.ts';
import type { StudySetSource } from '../../src/contract/models/studySet.ts';
import type { App } from './app.ts';
import { card } from './home.ts';
import { openTab } from './hub.ts';
import type { SourceFile } from './sourceFiles.ts';

export const CONTENT_CALL = '**/studysets/*/content';
export const VIDEO_LINK = 'https://youtu.be/aB3_-xYz012';

/** Makes a set from files, a link or a text, and opens its "Content" tab. */
export async function openContent(app: App, material: string | SourceFile[], name = 'Rivers') {
  const api = testApi(app.origin, (await app.signIn()).cookie);
  const upload = (file: SourceFile) => uploadTestFile(api, file.bytes, file.name, file.contentType);
  const sourceContent = typeof material === 'string' ? material : await Promise.all(material.map(upload));
  const { data } = await api.content.createStudySet({ sourceContent, name });
  // The tab reloads by itself once the service has read the material. Photos take it long on a busy machine.
  const status = async () => (await api.studySets.get({ id: data._id })).generationStatus;
  await expect.poll(status, { timeout: 60_000 }).not.toMatch(/pending|extracting/);
  await app.open();
  await card(app, data._id).click();
  await openTab(app, 'content');
}

export function openFile(app: App, position: number) {
  return app.tap('study_set.source_files.file_item', { list_position: position });
}

/** Adds what is said in a recording or a video to the service's answer. No recogniser listens to tests. */
export function addTranscript(page: Page, content: StudySetSource['content']) {
  return page.route(CONTENT_CALL, async (route) => {
    const source = (await (await route.fetch()).json()) as StudySetSource;
    await route.fulfill({ json: { ...source, content } });
  });
}

/** Speaks the embedded player's messages, and shows its state and position as text. */
const PLAYER_PAGE = `<!doctype html><html lang="en"><title>Video</title>
  <body style="margin: 0; height: 100vh; display: grid; place-content: center; background: #123; color: #fff">
  <button onclick="enter(1)">Play</button><output>new</output>
  <script>
    let reports = false, time = 0;
    const post = (message) => parent.postMessage(JSON.stringify(message), new URLSearchParams(location.search).get('origin'));
    function enter(state) {
      document.querySelector('output').textContent = (state === 1 ? 'playing at ' : 'waiting at ') + time;
      if (reports) post({ event: 'onStateChange', info: state });
    }
    onmessage = ({ data }) => {
      const { event, func, args } = JSON.parse(data);
      if (event === 'listening') post({ event: 'onReady' });
      if (func === 'addEventListener') { reports = true; document.querySelector('output').textContent = 'ready'; }
      if (func === 'seekTo') { time = args[0]; enter(3); enter(1); }
    };
  </script>`;

export async function answerAsYoutube(page: Page, title: string) {
  const headers = { 'Access-Control-Allow-Origin': '*' };
  await page.route('https://www.youtube.com/oembed*', (route) => route.fulfill({ json: { title }, headers }));
  await page.route('https://www.youtube-nocookie.com/embed/*', (route) =>
    route.fulfill({ contentType: 'text/html', body: PLAYER_PAGE }),
  );
}
