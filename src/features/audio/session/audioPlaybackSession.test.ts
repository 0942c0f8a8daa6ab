import { linkPodcastPlayer } from '@/features/audio/playback/podcastPlayerLink';
import { createAudioPlaybackSession } from '@/features/audio/session/audioPlaybackSession';
import { AudioSessionCoordinator } from '@/features/audio/session/AudioSessionCoordinator';
import type { AudioIntent } from '@/features/audio/session/intents';
import { prepareRecordingAudioSession } from '@/features/audio/session/prepareRecordingAudioSession';
import { fakePlayer } from '@/features/audio/testing/fakePlayer';

const held = () => AudioSessionCoordinator.__debug().intents;
const releases: (() => void)[] = [];

function setUp(intent?: AudioIntent) {
  const player = fakePlayer();
  const session = createAudioPlaybackSession(player, intent);
  player.onStatus(session.updateStatus);
  releases.push(session.release);
  return { player, session };
}

afterEach(() => releases.splice(0).forEach((release) => release()));

test('a recording pauses the podcast and then admits sound effects, but no playback', async () => {
  const pausePodcast = jest.fn();
  linkPodcastPlayer({ pause: pausePodcast, drop: jest.fn() });
  const holder = { current: AudioSessionCoordinator.acquire('recording') };
  await prepareRecordingAudioSession(holder);
  releases.push(holder.current);
  expect(pausePodcast).toHaveBeenCalledTimes(1);

  expect(await setUp().session.play()).toBe(false);
  const { player } = setUp();
  player.report({ playing: true });
  expect(player.pause).toHaveBeenCalledTimes(1);
  expect(held()).toEqual(['recording']);
  expect(await setUp('soundEffect').session.play(0)).toBe(true);
  expect(AudioSessionCoordinator.getCurrentIntent()).toBe('recording');
});

test('only the newest request reaches the player, and none after a pause', async () => {
  const { player, session } = setUp();
  expect(await Promise.all([session.play(1), session.play(2)])).toEqual([false, true]);
  expect(player.seekTo.mock.calls).toEqual([[2]]);

  const late = session.play();
  session.pause();
  expect(await late).toBe(false);
  expect(player.play).toHaveBeenCalledTimes(1);
  expect(held()).toEqual([]);
});

test('a seek that fails gives the lease back', async () => {
  const { player, session } = setUp();
  player.seekTo.mockRejectedValue(new Error('gone'));
  await expect(session.play(0)).rejects.toThrow('gone');
  expect(held()).toEqual([]);
});

test.each([
  ['finishes', { didJustFinish: true }, []],
  ['fails', { playbackState: 'failed' }, []],
  ['stops by itself', {}, []],
  ['buffers', { isBuffering: true }, ['playback']],
  ['waits to play', { isWaitingToPlay: true }, ['playback']],
] as const)('the lease of a player that %s', async (_what, status, leases) => {
  const { player, session } = setUp();
  await session.play();
  player.report({ playing: true });
  player.report(status);
  expect(held()).toEqual(leases);
});
