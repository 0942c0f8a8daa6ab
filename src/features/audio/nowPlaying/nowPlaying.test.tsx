import { StackActions } from '@react-navigation/native';
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, screen } from '@testing-library/react';
import { useEffect } from 'react';
import type { StudySet } from '@/contract/models/studySet';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import { runSignOutTasks } from '@/features/account/session/signOutTasks';
import { boundsOf, dockAfterRelease, dockedPoint, placeInHeader } from '@/features/audio/nowPlaying/dockGeometry';
import { FloatingAudioIndicator } from '@/features/audio/nowPlaying/FloatingAudioIndicator';
import { AudioPlaybackProvider, useAudioPlaybackActions } from '@/features/audio/playback/AudioPlaybackProvider';
import { SOLVE_AUDIO_STUDY_SET_ID, type AudioSource } from '@/features/audio/playback/audioSource';
import type { AudioPlaybackActions } from '@/features/audio/playback/playbackStore';
import { RECENT_STUDY_SETS_KEY } from '@/features/library/data/queryKeys';
import { renderWithKit } from '@/ui/testing/renderWithKit';

const NO_INSETS = { top: 0, right: 0, bottom: 0, left: 0 };
const bounds = boundsOf(400, 800, NO_INSETS);

describe('docking', () => {
  test.each([
    [{ side: 'left', bottom: 100 }, bounds, { x: 12, y: 640 }],
    [{ side: 'right', bottom: 5000 }, bounds, { x: 124, y: 12 }],
    [{ side: 'right', bottom: 0 }, boundsOf(250, 800, { ...NO_INSETS, bottom: 30 }), { x: 12, y: 698 }],
  ] as const)('%j stays inside the window', (position, room, point) => {
    expect(dockedPoint(position, room)).toEqual(point);
  });

  test.each([
    [67, { x: 0, y: 0 }, { side: 'left', bottom: 440 }],
    [69, { x: 0, y: 500 }, { side: 'right', bottom: 380 }],
    [69, { x: -2000, y: 9000 }, { side: 'left', bottom: 12 }],
  ])('a release at %i with the speed %j docks at %j', (x, velocity, position) => {
    expect(dockAfterRelease({ x, y: 300 }, velocity, bounds)).toEqual(position);
  });
});

test.each([
  ['a phone', { x: 52, width: 214, middle: 32 }, 0, { x: 56, y: 2, width: 206 }],
  ['a wide window, beside the title', { x: 52, width: 500, middle: 32 }, 0, { x: 284, y: 2, width: 264 }],
  ['a phone with a status bar, and not on it', { x: 52, width: 214, middle: 48 }, 24, { x: 56, y: 24, width: 206 }],
  ['a header full of buttons, where it has no place', { x: 52, width: 120, middle: 32 }, 0, undefined],
  ['a screen without a header', undefined, 0, undefined],
])('unless it was moved, the card rests in the header of %s', (_, room, top, place) => {
  expect(placeInHeader(room, { ...NO_INSETS, top })).toEqual(place);
});

describe('the card', () => {
  let playback: AudioPlaybackActions;

  function Player() {
    const actions = useAudioPlaybackActions();
    useEffect(() => void (playback = actions));
    return null;
  }

  async function play(source: Partial<AudioSource>) {
    const navigate = jest.spyOn(rootNavigationRef, 'navigate').mockImplementation();
    const dispatch = jest.spyOn(rootNavigationRef, 'dispatch').mockImplementation();
    const cache = new QueryClient();
    renderWithKit(
      <QueryClientProvider client={cache}>
        <AudioPlaybackProvider>
          <Player />
          <FloatingAudioIndicator />
        </AudioPlaybackProvider>
      </QueryClientProvider>,
    );
    const podcast = { studySetId: 'set', studySetName: 'Rivers', type: 'podcast', position: 0, duration: 0 } as const;
    act(() => playback.registerAudioSource({ ...podcast, isPlaying: true, onStop() {}, onPause() {}, ...source }));
    return {
      cache,
      card: await screen.findByRole('button'),
      navigations: navigate.mock.calls,
      dispatched: dispatch.mock.calls,
    };
  }

  const push = (studySetData: object, initialTab: string) =>
    StackActions.push('StudySet', { studySetData, initialTab });

  test('leads to a set that is not open as its player knows it, or as the library does, and asks nobody', async () => {
    const studySet = { _id: 'set', name: 'Rivers' } as StudySet;
    const { card, dispatched, cache } = await play({ studySet, position: 75_400 });
    expect(card.getAttribute('aria-label')).toBe('Now playing: Rivers. Podcast · 1:15');
    fireEvent.click(card);
    const listed = { ...studySet, folderId: 'geography' };
    cache.setQueryData(RECENT_STUDY_SETS_KEY, { studySets: [listed], hasMore: false });
    fireEvent.click(card);
    expect(dispatched).toEqual([[push(studySet, 'podcast')], [push(listed, 'podcast')]]);
  });

  test.each([
    ['nothing', [], []],
    ['an editor with its sheet', ['EditFlashcards', 'NativeSheet'], [[StackActions.pop(2)]]],
  ])('switches the tab of an open set on top of which lies %s', async (_what, above, pops) => {
    const { card, dispatched } = await play({ type: 'audio' });
    const routes = [{ name: 'StudySet', params: { studySetData: { _id: 'set' } } }, ...above.map((name) => ({ name }))];
    jest.spyOn(rootNavigationRef, 'isReady').mockReturnValue(true);
    jest.spyOn(rootNavigationRef, 'getRootState').mockReturnValue({ routes } as never);
    const switcher = jest.fn();
    playback.registerTabSwitcher('set', switcher);
    fireEvent.click(card);
    expect([switcher.mock.calls, dispatched]).toEqual([[['content']], pops]);
  });

  const toggle = () => screen.queryByRole('switch', { name: 'Audio' });

  test('pauses whatever plays, and plays it on', async () => {
    const [onPause, onResume] = [jest.fn(), jest.fn()];
    await play({ onPause, onResume });
    fireEvent.click(toggle()!);
    expect([onPause.mock.calls.length, toggle()?.ariaChecked]).toEqual([1, 'false']);
    fireEvent.click(toggle()!);
    expect([onPause.mock.calls.length, onResume.mock.calls.length]).toEqual([1, 1]);
  });

  test.each([
    ['the user moves on', (moveOn: () => void) => moveOn()],
    ['some seconds have passed', () => jest.advanceTimersByTime(5000)],
    [
      'it played on, and was paused elsewhere',
      () => [true, false].forEach((isPlaying) => playback.updatePlaybackState({ isPlaying })),
    ],
  ])('once paused it leaves when %s', async (_what, happen) => {
    const listen = jest.spyOn(rootNavigationRef, 'addListener');
    await play({});
    jest.useFakeTimers();
    fireEvent.click(toggle()!);
    expect(toggle()).not.toBeNull();
    act(() => void happen(() => listen.mock.lastCall?.[1]({} as never)));
    expect(toggle()).toBeNull();
    jest.useRealTimers();
  });

  test("leads to Solve's video, keeps its words while it leaves, and forgets them at a sign-out", async () => {
    const { card, navigations } = await play({ studySetId: SOLVE_AUDIO_STUDY_SET_ID, type: 'youtube' });
    fireEvent.click(card);
    act(() => playback.stopAllAudio());
    fireEvent.click(card);
    expect(navigations).toEqual([['MainApp', { screen: 'SubjectSolver' }, { pop: true }]]);
    expect([screen.queryByRole('button'), card.textContent]).toEqual([null, 'RiversVideo']);
    await act(runSignOutTasks);
    expect(screen.queryByText('Rivers')).toBeNull();
  });
});
