import { readFileSync } from 'node:fs';
import type { Locator } from '@playwright/test';
import { startTestSite } from '../../localservice/testing/testSite.ts';
import type { App } from '../support/app.ts';
import { refuse } from '../support/cards.ts';
import { openTab } from '../support/hub.ts';
import { fingerOf, mouseOf, type Pointer } from '../support/pointers.ts';
import { ebook, pdf, phonePhoto, RIVER_LINES, RIVER_TEXT, sound } from '../support/sourceFiles.ts';
import { addTranscript, answerAsYoutube, CONTENT_CALL, openContent, openFile, VIDEO_LINK } from '../support/sources.ts';
import { expect, test } from '../support/test.ts';

test.use({ permissions: ['clipboard-read', 'clipboard-write'] });

const action = (app: App, key: string) => app.tap('study_set.source_card.action_button', { action: key });
const clipboard = (app: App) => app.page.evaluate(() => navigator.clipboard.readText());

async function download(app: App, press: () => Promise<void>) {
  const [file] = await Promise.all([app.page.waitForEvent('download'), press()]);
  return { name: file.suggestedFilename(), bytes: readFileSync(await file.path()) };
}

/** From the middle of `area`, sideways by a share of its width. */
async function drag(pointer: Pointer, area: Locator, share: number) {
  const { x, y, width, height } = (await area.boundingBox())!;
  await pointer.down({ x: x + width / 2, y: y + height / 2 });
  await pointer.glideTo({ x: x + width * (0.5 + share), y: y + height / 2 });
  await pointer.up();
}

test('a student reads a PDF and takes a close look at a photo', async ({ app, page }) => {
  const files = [pdf(), phonePhoto()];
  await openContent(app, files);
  await expect(page.getByText('Your files and photos')).toBeVisible();

  await openFile(app, 0);
  const viewer = page.frameLocator('iframe[title="Rock types"]');
  await expect(viewer.getByLabel('Page 1 of 3').locator('canvas')).toContainText('The valley of');
  await expect(page.getByText('Loading document...')).toBeHidden();
  const shared = await download(app, () => app.tap('study_set.source_file.share_button'));
  expect(shared).toEqual({ name: 'Rock types.pdf', bytes: files[0]?.bytes });
  await app.back();

  await openFile(app, 1);
  const picture = page.getByRole('img', { name: 'Blackboard' });
  await expect(picture).toHaveJSProperty('naturalWidth', 1100);
  const width = async () => Math.round((await picture.boundingBox())!.width);
  await expect.poll(width).toBe(390);
  await expect(async () => {
    if ((await width()) === 390) await page.mouse.dblclick(195, 450, { delay: 40 });
    await expect.poll(width, { timeout: 2000 }).toBe(975);
  }).toPass();
  await drag(await fingerOf(page), page.getByTestId('screen.SourceFile'), 0.4);
  await expect.poll(async () => (await picture.boundingBox())!.x).toBeGreaterThan(-200);
});

test('a student leafs through an e-book, which runs no script and calls nobody', async ({ app, page }) => {
  const reader = (control: string, context = {}) => app.tap(`study_set.epub_viewer.${control}`, context);
  const frame = page.locator('iframe[title="Rivers"]');
  const book = frame.contentFrame();
  const pageText = page.getByText(/^Page \d+ of \d+ in this chapter$/);
  const pageCount = async () => Number(/of (\d+)/.exec(await pageText.innerText())?.[1]);
  const calls: unknown[] = [];
  const stranger = await startTestSite(({ url }, response) => {
    calls.push(url);
    response.end();
  });
  const file = ebook(stranger);
  await openContent(app, [file]);

  const mend = await refuse(page, '**/Rivers.epub');
  await openFile(app, 0);
  await expect(page.getByText('Unable to open this EPUB.')).toBeVisible();
  await mend();
  await reader('retry_button');
  await expect(pageText).toContainText('Page 1 ');
  await expect(app.control('study_set.epub_viewer.previous_page_button')).toBeDisabled();

  const wave = book.getByRole('img', { name: 'A wave' });
  await expect(wave).toHaveJSProperty('naturalWidth', 240);
  await expect(wave).toHaveAttribute('src', /^data:/);
  await expect(book.getByRole('heading', { name: 'The source ≈' })).toHaveCSS('font-style', 'normal');
  await book.getByText('A free gift').click();

  await reader('next_page_button');
  await expect(pageText).toContainText('Page 2 ');
  await drag(await fingerOf(page), page.getByTestId('screen.SourceFile'), 0.3);
  await expect(pageText).toContainText('Page 1 ');
  await book.getByRole('link', { name: 'the mouth' }).click();
  await expect(book.getByRole('heading', { name: 'The mouth' })).toBeInViewport();

  await reader('previous_page_button');
  await expect(book.getByRole('heading', { name: 'The source' })).toBeAttached();

  await reader('chapters_button');
  await reader('chapter_item', { list_position: 2 });
  await expect(book.getByRole('heading', { name: 'Deltas' })).toBeInViewport();
  await reader('chapters_button');
  await expect(page.getByRole('button', { name: 'Deltas' })).toHaveAttribute('aria-current', 'true');
  await reader('chapter_item', { list_position: 3 });
  await expect(page.getByText('Unable to open this chapter.')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();

  const usualCount = await pageCount();
  await reader('increase_font_button');
  await expect.poll(pageCount).toBeGreaterThan(usualCount);
  await expect(pageText).not.toContainText('Page 1 ');
  await reader('dark_mode_toggle', { turned_on: true });
  await expect(book.locator('p').first()).toHaveCSS('color', 'rgb(238, 238, 238)');

  expect((await download(app, () => reader('download_button'))).bytes).toEqual(file.bytes);
  expect(await page.evaluate(() => localStorage.getItem('attacked'))).toBeNull();
  expect(calls).toEqual([]);
  await reader('next_page_button');
  await app.back();
  await expect(page.getByText('Open one to read it')).toBeVisible();
});

test('a student listens to a recorded lecture, moves about in it and shares it', async ({ app, page }) => {
  const player = (control: string) => app.tap(`study_set.recording_player.${control}`);
  const scrubber = page.getByRole('slider');
  const seconds = async () => Number(await scrubber.getAttribute('aria-valuenow'));
  await addTranscript(page, RIVER_LINES);
  await openContent(app, [sound()], 'AC/DC');
  await expect(page.getByText('-1:30')).toBeVisible();

  await page.getByRole('button', { name: /Erosion is/ }).click();
  await expect.poll(seconds).toBe(20);
  await player('skip_forward_button');
  await expect.poll(seconds).toBe(50);
  await drag(mouseOf(page), scrubber, -0.25);
  await expect.poll(seconds).toBe(27);
  await scrubber.press('ArrowLeft');
  await expect.poll(seconds).toBe(22);

  await player('speed_button');
  await expect(page.getByText('1.25x')).toBeVisible();
  await player('play_pause_button');
  await openTab(app, 'add');
  const hiddenScrubber = page.getByRole('slider', { includeHidden: true });
  await expect.poll(async () => Number(await hiddenScrubber.getAttribute('aria-valuenow'))).toBeGreaterThan(25);
  await openTab(app, 'content');
  await drag(await fingerOf(page), scrubber, 0.45);
  await player('skip_forward_button');
  await expect(app.control('study_set.recording_player.play_pause_button', { state: 'paused' })).toBeVisible();
  await expect(page.getByText('-0:00')).toBeVisible();
  await player('play_pause_button');
  await expect.poll(seconds).toBeLessThan(20);

  expect((await download(app, () => player('share_button'))).name).toBe('AC_DC.wav');
});

const cutFile = { name: 'Cut.pdf', contentType: 'application/pdf', bytes: Buffer.from('%PDF-1.4 and no more') };

for (const [what, file, reason, deleteButtons] of [
  ['a file that holds nothing', cutFile, 'Content extraction failed', 1],
  ['a lecture that nothing hears', sound(), 'No transcript available', 0],
] as const) {
  test(`${what} says so, and offers no try that can't help`, async ({ app, page }) => {
    await openContent(app, [file]);
    await openTab(app, 'add');
    await expect(page.getByRole('heading', { name: reason })).toBeVisible();
    await expect(page.getByText('Try using a different file or input.')).toBeVisible();
    await expect(app.control('study_methods.add_method.retry_extraction_button')).toHaveCount(0);
    await expect(app.control('study_methods.add_method.delete_study_set_button')).toHaveCount(deleteButtons);
    await app.audit();
  });
}

test('a student watches a video and finds a place in it by its transcript', async ({ app, page }) => {
  const video = page.frameLocator('iframe[title="YouTube video"]');
  await answerAsYoutube(page, 'How rivers shape the land');
  await addTranscript(page, JSON.stringify(RIVER_LINES));
  await openContent(app, VIDEO_LINK);
  await expect(page.getByText('How rivers shape the land')).toBeVisible();
  await expect(video.getByRole('status')).toHaveText('ready');
  await video.getByRole('button').click();

  await app.control('study_set.transcript.search_input').fill('volcano');
  await expect(page.getByText('No lines match your search')).toBeVisible();
  await app.control('study_set.transcript.search_input').fill(' DELTA');
  await app.tap('study_set.transcript.line_item');
  await action(app, 'copy');
  await expect.poll(() => clipboard(app)).toContain('towards the sea. Erosion is');
  await expect(video.getByRole('status')).toHaveText('playing at 40');

  await openTab(app, 'add');
  await openTab(app, 'content');
  await expect(video.getByRole('status')).toHaveText('ready');
});

test('a student rereads a pasted text after a failed try', async ({ app, page }) => {
  const mend = await refuse(page, CONTENT_CALL);
  await openContent(app, RIVER_TEXT);
  await expect(page.getByText('Something went wrong. Please try again.')).toBeVisible();
  await mend();
  await app.tap('study_set.network_error.retry_button');
  await expect(page.getByText(/^\d+ words · Added /)).toBeVisible();
  await action(app, 'copy');
  await expect(page.getByTestId('notification-banner')).toContainText('Copied');
  expect(await clipboard(app)).toBe(RIVER_TEXT);
});

test('a student rereads a web page and goes to its site', async ({ app, page, context }) => {
  const site = await startTestSite((_request, response) =>
    response.setHeader('Content-Type', 'text/html').end(`<title>Rivers</title><article><p>${RIVER_TEXT}</p></article>`),
  );
  await openContent(app, `${site}/rivers`);
  await expect(page.getByText('Erosion is the wearing away').first()).toBeVisible({ timeout: 60_000 });
  const [tab] = await Promise.all([context.waitForEvent('page'), action(app, 'open_site')]);
  await expect(tab).toHaveURL(`${site}/rivers`);
});
