import { press, renderPodcastTab } from '@/features/audio/podcast/testing/renderPodcastTab';
import { act, screen } from '@testing-library/react';
import { deviceFacilities } from '@/features/audio/live/deviceFacilities';
import { passTime } from '@/ui/testing/renderWithKit';

type Tab = Awaited<ReturnType<typeof renderPodcastTab>>;

const raiseHand = () => press('live_controls.raise_hand');

async function listening() {
  const tab = await renderPodcastTab();
  await press('player.play_pause');
  return tab;
}

async function answerCall({ world }: Tab) {
  act(() => world.socket().onOpen());
  act(() => world.tell({ type: 'session_started', sessionId: 'one' }));
  await passTime(500);
}

/** Answers the way to let the availability check pass. */
function delayAvailability() {
  let pass = () => {};
  deviceFacilities.checkAvailability = (studySetId) =>
    new Promise((resolve) => (pass = () => resolve({ available: true, studySetId })));
  return async () => {
    pass();
    await passTime(500);
  };
}

const stateOf = ({ engines, world }: Tab) => ({
  episode: engines.last().isSounding(),
  microphones: world.microphones.size,
});
const [IN_CALL, PLAYING_ON] = [
  { episode: false, microphones: 1 },
  { episode: true, microphones: 0 },
];

test('a hand raised twice makes one call with whoever is talking, and the episode plays on after it', async () => {
  const tab = await listening();
  tab.engines.last().tell({ currentTime: 70 });
  const pass = delayAvailability();
  await raiseHand();
  await raiseHand();
  await pass();
  await answerCall(tab);

  expect(tab.world.sockets.map(({ sent }) => sent[0])).toEqual([
    { type: 'start_session', studySetId: tab.id, voice: 'korvin' },
  ]);
  expect([stateOf(tab), screen.queryByText('The unit of life.')]).toEqual([IN_CALL, null]);
  await tab.show({ isActiveTab: false });
  expect(stateOf(tab)).toEqual(IN_CALL);

  await tab.show({});
  await press('live_controls.end_call');
  await passTime(500);
  expect(stateOf(tab)).toEqual(PLAYING_ON);
  screen.getByText('The unit of life.');
});

const WAYS_OUT: [string, (tab: Tab) => unknown][] = [
  ['going back', (tab) => tab.show({ isMounted: false })],
  ['opening another screen', (tab) => tab.show({ isFocused: false })],
  ['leaving the app', (tab) => act(() => tab.world.setAppState('background'))],
];

test.each(WAYS_OUT)('%s during the checks opens no socket and no microphone', async (_, leave) => {
  const tab = await listening();
  const pass = delayAvailability();
  await raiseHand();
  expect(stateOf(tab).episode).toBe(false);
  await leave(tab);
  await pass();

  expect([tab.world.sockets, stateOf(tab)]).toEqual([[], PLAYING_ON]);
});

test.each<(typeof WAYS_OUT)[number]>([
  ...WAYS_OUT,
  ['a normal close by the service', (tab) => act(() => tab.world.socket().onClose(1000))],
])('%s ends the call', async (_, end) => {
  const tab = await listening();
  await raiseHand();
  await answerCall(tab);
  await end(tab);
  await passTime(500);

  expect(stateOf(tab)).toEqual(PLAYING_ON);
});

test('a refusal is told, and the episode plays on', async () => {
  const tab = await listening();
  deviceFacilities.checkAvailability = (studySetId) =>
    Promise.resolve({ available: false, studySetId, reason: 'Not today' });
  await raiseHand();
  await passTime(500);

  expect(screen.getByTestId('notification-banner').textContent).toContain('Not today');
  expect(stateOf(tab)).toEqual(PLAYING_ON);
});

test('an episode that was paused stays so', async () => {
  const tab = await listening();
  await press('player.play_pause');
  await raiseHand();
  await answerCall(tab);
  await press('live_controls.end_call');
  await passTime(500);

  expect(stateOf(tab)).toEqual({ episode: false, microphones: 0 });
});
