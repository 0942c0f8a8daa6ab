import type { AudioStatus } from 'expo-audio';
import { adaptEngine, type createEngine } from '@/platform/media/audioPlayer.native';

jest.mock('expo-audio', () => ({}));

test.each([
  ['a file is sought in', 60, 'ready', [30]],
  ['a stream without a length is not started over by a skip', 0, 'ready', []],
  ['such a stream can start over at its end', 0, 'ended', [30]],
])('on a phone %s', async (_, duration, playbackState, expected) => {
  const sought: number[] = [];
  let report: (status: Partial<AudioStatus>) => void = () => {};
  const player = adaptEngine({
    duration,
    addListener: (_event: string, listener: typeof report) => void (report = listener),
    seekTo: (seconds: number) => Promise.resolve(void sought.push(seconds)),
  } as unknown as ReturnType<typeof createEngine>);

  report({ isLoaded: true, playbackState, duration });
  await player.seekTo(30);
  expect(sought).toEqual(expected);
});
