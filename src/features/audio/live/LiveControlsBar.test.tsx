import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { runSignOutTasks } from '@/features/account/session/signOutTasks';
import { deviceFacilities } from '@/features/audio/live/deviceFacilities';
import { LiveControlsBar } from '@/features/audio/live/LiveControlsBar';
import { LivePodcastProvider } from '@/features/audio/live/LivePodcastProvider';
import { fakeFacilities } from '@/features/audio/live/testing/fakeFacilities';
import { useLivePodcast } from '@/features/audio/live/useLivePodcast';
import { queryClient } from '@/service/queryClient';
import { control, renderWithKit } from '@/ui/testing/renderWithKit';

jest.mock('@/service/api');
jest.mock('@/features/account/session/useAuth', () => ({ useAuth: () => ({ user: null }) }));
jest.mock('@/features/audio/live/deviceFacilities', () => ({ deviceFacilities: {} }));

const button = () => control('podcast.live_controls.end_call_button');
const barHeights = () => screen.queryAllByTestId('live-waveform-bar').map((bar) => parseInt(bar.style.height));

async function renderCall() {
  const { facilities, world } = fakeFacilities();
  Object.assign(deviceFacilities, facilities);
  const drawn = jest.fn<void, [ReturnType<typeof useLivePodcast>]>();
  const live = () => drawn.mock.lastCall![0];

  function Tab() {
    drawn(useLivePodcast());
    return null;
  }
  const tree = (hasBar: boolean) => (
    <QueryClientProvider client={queryClient}>
      <LivePodcastProvider>
        <Tab />
        {hasBar && <LiveControlsBar isPlaceShown />}
      </LivePodcastProvider>
    </QueryClientProvider>
  );

  const { rerender } = renderWithKit(tree(true));
  await act(() => live().startLiveConversation({ studySetId: 'set', studySetName: 'Cells' }));
  expect([screen.getByText('Connecting...'), barHeights()]).toEqual([expect.anything(), []]);
  act(() => world.tell({ type: 'session_started', sessionId: 'one' }));
  await waitFor(() => expect(world.microphones.size).toBe(1));
  return { world, drawn, live, removeBar: () => rerender(tree(false)) };
}

test('the waveform mirrors the first eight bins, and nothing else redraws for it', async () => {
  const { world, drawn } = await renderCall();
  screen.getByText('Listening...');
  drawn.mockClear();
  const block = new Float32Array(150)
    .fill(1, 0, 10)
    .fill(1 / 12, 70, 80)
    .fill(1, 80);
  for (let count = 0; count < 20; count++) act(() => world.speak(block));

  expect(barHeights()).toEqual([16, 4, 4, 4, 4, 4, 4, 28, 4, 4, 4, 4, 4, 4, 16]);
  expect(drawn).not.toHaveBeenCalled();
});

test('a microphone that is unplugged is said so, until "OK"', async () => {
  const { world, live } = await renderCall();
  expect(button().textContent).toBe('End call');
  act(() => world.microphones.forEach(({ onLost }) => onLost()));
  screen.getByText('Failed to access microphone');
  expect([button().textContent, barHeights()]).toEqual(['OK', []]);

  fireEvent.click(button());
  screen.getByText('Ready');
  expect(live().state).toMatchObject({ error: null, podcastData: null });
});

test('the microphone closes when its bar leaves the screen', async () => {
  const { world, removeBar } = await renderCall();
  removeBar();
  expect(world.microphones.size).toBe(0);
});

test('a sign-out ends the call and forgets its words', async () => {
  const { world, live } = await renderCall();
  await act(runSignOutTasks);
  expect([world.microphones.size, live().state]).toMatchObject([0, { transcripts: [], podcastData: null }]);
});
