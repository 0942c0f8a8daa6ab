import { rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect } from '@playwright/test';
import sharp from 'sharp';
import { photoFile } from '../../localservice/testing/testFiles.ts';
import { launchOptions } from '../../tools/lib/browser.ts';
import type { App } from './app.ts';
import { test } from './test.ts';

const FRAME = { width: 1280, height: 960 };
const PAGE = { left: 330, top: 50, width: 620, height: 960 - 50 };

/** A sheet on a dark desk, a little askew, with the question in its middle and a page number far below. */
async function frameShowing(question: string) {
  const print = async (text: string, turn: number) => (await photoFile(text, { turn })).jpeg;
  const sheet = await sharp({ create: { ...PAGE, channels: 3, background: '#eee8da' } })
    .composite([
      { input: await print(`<span size="22pt">${question}</span>`, 1.5), gravity: 'centre' },
      { input: await print('Page 12', 1.5), gravity: 'south' },
    ])
    .png()
    .toBuffer();
  return sharp({ create: { ...FRAME, channels: 3, background: '#4a3626' } })
    .composite([{ input: sheet, left: PAGE.left, top: PAGE.top }])
    .jpeg()
    .toBuffer();
}

/** For all tests of a file: the browser's camera films a printed page. One JPEG is a film to Chromium. */
export function filmPage(question: string) {
  const film = join(tmpdir(), `kestova-film-${process.pid}.mjpeg`);
  const { args, ...options } = launchOptions();
  const camera = [
    '--use-fake-device-for-media-stream',
    '--use-fake-ui-for-media-stream',
    `--use-file-for-fake-video-capture=${film}`,
  ];

  test.use({ launchOptions: { ...options, args: [...args, ...camera] } });
  test.beforeAll(async () => writeFileSync(film, await frameShowing(question)));
  test.afterAll(() => rmSync(film, { force: true }));
}

export const isFilming = ({ page }: App) =>
  page.locator('video').evaluate((video: HTMLVideoElement) => (video.srcObject as MediaStream | null)?.active ?? false);

export const cropPart = ({ page }: App, name: string) => page.getByTestId(`solve.crop.${name}`);

export async function shoot(app: App) {
  await app.tap('solve.camera.capture_button');
  await expect(app.control('solve.camera.confirm_crop_button')).toBeEnabled();
}
