import { act } from '@testing-library/react';
import type { Podcast } from '@/contract/models/podcast';
import { fakePlayer } from '@/features/audio/testing/fakePlayer';
import type { AudioPlayerStatus } from '@/platform/media/audioPlayer.types';
import { createBackgroundPlayer } from '@/platform/media/backgroundPlayer';

export const HOUR_MS = 3_600_000;

export const addressOf = (file = 'one') => `https://files.example/${file}.wav?expires=${Date.now() + HOUR_MS}`;

/** 200 seconds, in four turns. */
export const episodeOf = (fields: Partial<Podcast> = {}): Podcast => ({
  audioUrl: addressOf(),
  duration: 200_000,
  speaker1: 'zorra',
  speaker2: 'korvin',
  conversation: ['What is a cell?', 'The unit of life.', 'Thanks!', 'Any time.'].map((message, index) => ({
    message,
    voice_id: index % 2 ? 'korvin' : 'zorra',
  })),
  ...fields,
});

/** After `jest.mock('@/platform/media/backgroundPlayer')`: players that load, play and pause a moment after being told. */
export function fakeEngines() {
  const engines = { all: [] as ReturnType<typeof open>[], canLoad: true, last: () => engines.all.at(-1)! };

  function open(url: string) {
    const player = fakePlayer();
    let status: Partial<AudioPlayerStatus> = { duration: 200 };
    const change = (news: Partial<AudioPlayerStatus>) => player.report((status = { ...status, ...news }));
    const soon = (news: Partial<AudioPlayerStatus>) => void setTimeout(() => change(news));
    player.play.mockImplementation(() => soon({ playing: true }));
    player.pause.mockImplementation(() => soon({ playing: false }));
    player.seekTo.mockImplementation((currentTime) =>
      Promise.resolve(void (status = { ...status, currentTime, playbackState: 'ready' })),
    );
    soon(engines.canLoad ? {} : { playbackState: 'failed', isLoaded: false });
    return Object.assign(player, {
      url,
      isSounding: () => !!status.playing && player.remove.mock.calls.length === 0,
      tell: (news: Partial<AudioPlayerStatus>) => act(() => change(news)),
    });
  }

  jest.mocked(createBackgroundPlayer).mockImplementation((url) => {
    engines.all.push(open(url));
    return engines.last();
  });
  return engines;
}
