import { act, renderHook } from '@testing-library/react';
import { runSignOutTasks } from '@/features/account/session/signOutTasks';
import {
  AudioPlaybackProvider,
  useAudioPlayback,
  useAudioPlaybackActions,
} from '@/features/audio/playback/AudioPlaybackProvider';
import { isFloatingIndicatorVisible, type AudioSource } from '@/features/audio/playback/audioSource';
import { linkPodcastPlayer } from '@/features/audio/playback/podcastPlayerLink';

const source = (type: AudioSource['type'], studySetId = 'a') => ({
  studySetId,
  studySetName: 'Cells',
  type,
  isPlaying: true,
  position: 0,
  duration: 0,
  onStop: jest.fn(),
  onPause: jest.fn(),
});

const renderPlayback = () =>
  renderHook(() => ({ ...useAudioPlayback(), actions: useAudioPlaybackActions() }), { wrapper: AudioPlaybackProvider })
    .result;

test('a source stops the one before it, unless that is itself', () => {
  const playback = renderPlayback();
  const [first, again, video] = [source('audio'), source('audio'), source('youtube')];
  act(() => {
    [first, again, video].forEach(playback.current.registerAudioSource);
    playback.current.unregisterAudioSource('a', 'audio');
    playback.current.unregisterAudioSource('b', 'youtube');
  });
  expect([first, again, video].map(({ onStop }) => onStop.mock.calls.length)).toEqual([0, 1, 0]);
  expect(playback.current.activeSource).toBe(video);
});

test('a sign-out stops what plays', async () => {
  const playback = renderPlayback();
  const playing = source('audio');
  act(() => playback.current.registerAudioSource(playing));
  await act(runSignOutTasks);
  expect(playing.onStop).toHaveBeenCalledTimes(1);
  act(() => playback.current.updatePlaybackState({ isPlaying: true }));
  expect(playback.current.activeSource).toBeNull();
});

test.each([
  ['podcast', { type: 'progress', position: 0.5, duration: 60 }, { position: 500, duration: 60_000 }],
  ['podcast', { type: 'state', state: 'ended' }, { isPlaying: false }],
  ['podcast', { type: 'state', state: 'buffering' }, {}],
  ['podcast', { type: 'state', state: 'stopped' }, null],
  ['podcast', { type: 'track', trackId: 'podcast-a' }, {}],
  ['podcast', { type: 'track', trackId: 'podcast-b' }, null],
  ['youtube', { type: 'state', state: 'stopped' }, {}],
] as const)('a %s source after the background player’s %j', (type, event, changes) => {
  const playback = renderPlayback();
  const { actions } = playback.current;
  const playing = source(type);
  act(() => {
    actions.registerAudioSource(playing);
    linkPodcastPlayer({ pause: jest.fn(), drop: jest.fn() })(event);
  });
  expect(playback.current.activeSource).toEqual(changes && { ...playing, ...changes });
  expect(playing.onStop).not.toHaveBeenCalled();
  expect(playback.current.actions).toBe(actions);
});

test.each([
  ['podcast', null, true],
  ['podcast', { studySetId: 'a', tab: 'podcast' }, false],
  ['podcast', { studySetId: 'a', tab: 'content' }, true],
  ['podcast', { studySetId: 'b', tab: 'podcast' }, true],
  ['audio', { studySetId: 'a', tab: 'content' }, false],
] as const)('the card for a playing %s on %j: %s', (type, screen, isVisible) => {
  expect(isFloatingIndicatorVisible(source(type), screen)).toBe(isVisible);
  expect(isFloatingIndicatorVisible({ ...source(type), isPlaying: false }, screen)).toBe(false);
});

test('only an open set can be switched to a tab', () => {
  const { actions } = renderPlayback().current;
  const switcher = jest.fn();
  actions.registerTabSwitcher('a', switcher);
  expect(actions.switchToTab('a', 'podcast')).toBe(true);
  actions.unregisterTabSwitcher('a');
  expect(actions.switchToTab('a', 'content')).toBe(false);
  expect(switcher.mock.calls).toEqual([['podcast']]);
});
