import { expect, type Page } from '@playwright/test';
import type { App } from './app.ts';
import { chooseInCreateMenu } from './creation.ts';

export const CHUNK_PUTS = '**/storage/chunks/**';
export const RUNNING_PILL = 'app.floating_recording_indicator.restore_button';
export const FINISHED_PILL = 'app.completed_recording_indicator.restore_button';

export const recorder = (control: string) => `library.record_dialog.${control}`;

export async function startRecording(app: App) {
  await chooseInCreateMenu(app, 'record');
  await app.control(recorder('stop_button')).waitFor();
}

export async function recordedSeconds({ page }: App) {
  const [minutes = 0, seconds = 0] = (await page.getByRole('timer').innerText()).split(':').map(Number);
  return minutes * 60 + seconds;
}

export async function recordFor(app: App, seconds: number) {
  const target = (await recordedSeconds(app)) + seconds;
  await expect.poll(() => recordedSeconds(app), { timeout: 40_000 }).toBeGreaterThanOrEqual(target);
}

export async function minimise({ page }: App) {
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toBeHidden();
}

type Watched = { watched: { tracks: MediaStreamTrack[]; slices: WeakRef<Blob>[]; bytes: number[] } };

/** Looks over the browser's shoulder: at the microphones it opens, and at all that its recorders hand out. */
export async function watchRecorders(page: Page) {
  await page.addInitScript(() => {
    const watched: Watched['watched'] = { tracks: [], slices: [], bytes: [] };
    const open = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices);
    navigator.mediaDevices.getUserMedia = async (wish) => {
      const stream = await open(wish);
      watched.tracks.push(...stream.getTracks());
      return stream;
    };
    let copying = Promise.resolve();
    class WatchedRecorder extends MediaRecorder {
      constructor(stream: MediaStream, options?: MediaRecorderOptions) {
        super(stream, options);
        this.addEventListener('dataavailable', ({ data }) => {
          watched.slices.push(new WeakRef(data));
          copying = copying.then(async () => (await data.bytes()).forEach((byte) => watched.bytes.push(byte)));
        });
      }
    }
    Object.assign(window, { watched, MediaRecorder: WatchedRecorder });
  });

  return {
    openMicrophones: () =>
      page.evaluate(() => (window as unknown as Watched).watched.tracks.filter((t) => t.readyState === 'live').length),
    bytes: async () => Buffer.from(await page.evaluate(() => (window as unknown as Watched).watched.bytes)),
    async slicesInMemory() {
      await page.requestGC();
      return page.evaluate(() => (window as unknown as Watched).watched.slices.filter((slice) => slice.deref()).length);
    },
  };
}

/** The recordings that lie in the browser's private files. */
export function recordingFiles(page: Page) {
  return page.evaluate(async () => {
    const folder = await (await navigator.storage.getDirectory()).getDirectoryHandle('recordings');
    return Array.fromAsync(folder.keys());
  });
}
