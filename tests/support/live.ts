import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, type LaunchOptions, type Page } from '@playwright/test';
import { SAMPLE_RATE, toWav } from '../../localservice/ground/sound/pcm.ts';
import { speak } from '../../localservice/skills/speaking/speak.ts';
import { temporaryFolder } from '../../localservice/testing/testServer.ts';
import { launchOptions } from '../../tools/lib/browser.ts';
import type { App } from './app.ts';
import { worded } from './forms.ts';
import type { test } from './test.ts';

export const RAISE_HAND = 'podcast.live_controls.raise_hand_button';
export const END_CALL = 'podcast.live_controls.end_call_button';
export const GREETING = 'Looks like we have a question, how can I help?';

/** The voice has to be made first, and the test machine may be busy. */
export const expectStatus = ({ page }: App, status: string) =>
  expect(page.getByText(worded(status), { exact: true })).toBeVisible({ timeout: 60_000 });

/**
 * A browser whose microphone is a student who asks a short question every eight seconds: too soon for the speaker's
 * first turn to end. As for real users, sound needs a tap.
 */
async function withTalkingStudent({}, use: (options: LaunchOptions) => Promise<void>) {
  const wavFile = join(temporaryFolder(), 'student.wav');
  const room = new Int16Array(8 * SAMPLE_RATE);
  room.set(await speak('Wait, what was that again?', { speaker: 'quinby', language: 'en' }), 2 * SAMPLE_RATE);
  writeFileSync(wavFile, toWav(room, SAMPLE_RATE));

  const { args, ...options } = launchOptions();
  const own = [`--use-file-for-fake-audio-capture=${wavFile}`, '--autoplay-policy=document-user-activation-required'];
  await use({ ...options, args: [...args, ...own] });
}

export const TALKING_STUDENT: Parameters<typeof test.use>[0] = {
  launchOptions: [withTalkingStudent, { scope: 'worker' }],
};

type Graph = { contexts: { context: AudioContext; madeIn: string | undefined }[]; played: number; cutShort: number };

/** Call it before the app opens. Answers a look at the page's audio graph. */
export async function watchAudioGraph(page: Page) {
  await page.addInitScript(() => {
    const graph: Graph = { contexts: [], played: 0, cutShort: 0 };
    class WatchedContext extends AudioContext {
      constructor(options?: AudioContextOptions) {
        super(options);
        // Chromium forgives a context that is made after the tap. Other browsers don't.
        graph.contexts.push({ context: this, madeIn: window.event?.type });
      }
      override createBufferSource() {
        const source = super.createBufferSource();
        const stop = source.stop.bind(source);
        let isOver = false;
        source.addEventListener('ended', () => {
          if (!isOver && source.buffer?.getChannelData(0).some((sample) => sample > 0.1)) graph.played++;
          isOver = true;
        });
        source.stop = () => {
          if (!isOver) graph.cutShort++;
          isOver = true;
          stop();
        };
        return source;
      }
    }
    Object.assign(window, { graph, AudioContext: WatchedContext });
  });

  return () =>
    page.evaluate(() => {
      const { contexts, ...counts } = (window as unknown as { graph: Graph }).graph;
      return { ...counts, contexts: contexts.map(({ context, madeIn }) => `${context.state}, made in ${madeIn}`) };
    });
}
