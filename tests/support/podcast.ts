import { expect } from '@playwright/test';
import type { App } from './app.ts';
import { openStudySet } from './hub.ts';
import { addSetFromText } from './jobs.ts';

export const PLAY = 'podcast.player.play_pause_button';

export const nowPlaying = ({ page }: App) => page.getByRole('button', { name: /^Now playing: Statistics/ });

/** Opens the podcast tab of a new user's set about statistics. */
export async function openPodcast(app: App) {
  const user = await app.signIn();
  const set = await addSetFromText(app, user, { name: 'Statistics: The Basics', methods: ['podcast', 'notes'] });
  await openStudySet(app, set.id, 'podcast');
  return { user, ...set };
}

/** The service speaks a ready-made set's episode when it is first asked for, which takes a moment. */
export const episodeShown = (app: App) => expect(app.control(PLAY)).toBeEnabled({ timeout: 60_000 });

/** Call it before the app opens. Answers a look at the page's newest audio element. */
export async function watchSound({ page }: App) {
  await page.addInitScript(() => {
    const RealAudio = Audio;
    window.Audio = class extends RealAudio {
      constructor(address?: string) {
        super(address);
        if (address?.includes('/podcasts/')) Object.assign(window, { episodeAudio: this });
      }
    };
  });
  return () =>
    page.evaluate(() => {
      const { episodeAudio: audio } = window as { episodeAudio?: HTMLAudioElement };
      return { isPlaying: audio?.paused === false, time: audio?.currentTime ?? 0, speed: audio?.playbackRate };
    });
}
