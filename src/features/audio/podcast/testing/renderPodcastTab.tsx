// Import it before the code under test.
import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent } from '@testing-library/react';
import { createContext, Profiler, use, useEffect } from 'react';
import type { Podcast } from '@/contract/models/podcast';
import type { StudySet } from '@/contract/models/studySet';
import { analyticsClient } from '@/core/analytics/client';
import { deviceFacilities } from '@/features/audio/live/deviceFacilities';
import { LivePodcastProvider } from '@/features/audio/live/LivePodcastProvider';
import { fakeFacilities } from '@/features/audio/live/testing/fakeFacilities';
import { AudioPlaybackProvider, useAudioPlayback } from '@/features/audio/playback/AudioPlaybackProvider';
import { resetPodcast } from '@/features/audio/podcast/player/playerService';
import { PodcastScreen } from '@/features/audio/podcast/tab/PodcastScreen';
import { episodeOf, fakeEngines } from '@/features/audio/podcast/testing/fakeEpisode';
import { AudioSessionCoordinator } from '@/features/audio/session/AudioSessionCoordinator';
import { queryClient } from '@/service/queryClient';
import { fakeService } from '@/service/testing/fakeService';
import { RootPortalProvider } from '@/ui/portal/RootPortalProvider';
import { control, passTime, renderWithKit } from '@/ui/testing/renderWithKit';

const FocusContext = createContext(true);
const mockUseFocus = function useFocus() {
  return use(FocusContext);
};

jest.mock('@/service/api');
jest.mock('@/core/analytics/client', () => ({ analyticsClient: { capture: jest.fn() } }));
jest.mock('@/features/account/session/useAuth', () => ({ useAuth: () => ({ user: { name: 'Ada' } }) }));
jest.mock('@/features/audio/live/deviceFacilities', () => ({ deviceFacilities: {} }));
jest.mock('@/ui/focus/useIsScreenFocused', () => ({
  useIsScreenFocused: () => mockUseFocus(),
}));
jest.mock('@/platform/media/backgroundPlayer', () => ({
  createBackgroundPlayer: jest.fn(),
  artworkAddress: () => Promise.resolve(undefined),
}));

const NAVIGATION = { navigate: jest.fn(), setOptions: jest.fn() };
let setsSoFar = 0;

beforeEach(() => {
  jest.useFakeTimers();
  for (const level of ['log', 'info', 'error'] as const) jest.spyOn(console, level).mockImplementation();
});

afterEach(async () => {
  act(resetPodcast);
  await passTime(1000);
  jest.useRealTimers();
});

export async function press(label: string) {
  fireEvent.click(control(`podcast.${label}_button`));
  await passTime(50);
}

/** The tab of a new set, on the real player service, playback context and live conversation. */
export async function renderPodcastTab(podcast: Podcast | null = episodeOf()) {
  const studySetData = { _id: `set${++setsSoFar}`, name: 'Cells & Tissues', componentStatus: { podcast: 'completed' } };
  const route = { params: { studySetData: studySetData as StudySet } };
  const { facilities, world } = fakeFacilities();
  Object.assign(deviceFacilities, facilities, { session: AudioSessionCoordinator });
  fakeService.studyMethods.podcast.get.mockResolvedValue({ name: 'Cells', podcast: podcast ?? undefined });
  const [engines, onPodcastMissing, drawn] = [fakeEngines(), jest.fn(), jest.fn()];
  const seen = jest.fn<void, [ReturnType<typeof useAudioPlayback>]>();
  const capture = jest.spyOn(analyticsClient!, 'capture').mockClear();

  function Watcher() {
    const playback = useAudioPlayback();
    useEffect(() => seen(playback));
    return null;
  }
  const tree = ({ isMounted = true, isActiveTab = true, isFocused = true } = {}) => (
    <QueryClientProvider client={queryClient}>
      <AudioPlaybackProvider>
        <LivePodcastProvider>
          <RootPortalProvider>
            <FocusContext value={isFocused}>
              <Profiler id="tab" onRender={drawn}>
                {isMounted && (
                  <PodcastScreen {...{ route, isActiveTab, onPodcastMissing }} navigation={NAVIGATION} embedded />
                )}
              </Profiler>
            </FocusContext>
          </RootPortalProvider>
          <Watcher />
        </LivePodcastProvider>
      </AudioPlaybackProvider>
    </QueryClientProvider>
  );
  const { rerender } = renderWithKit(tree());
  await passTime(50);

  return {
    id: studySetData._id,
    engines,
    world,
    drawn,
    onPodcastMissing,
    playback: () => seen.mock.lastCall![0],
    events: () => capture.mock.calls.filter(([name]) => name.startsWith('podcast_')),
    show: async (state: Parameters<typeof tree>[0]) => {
      rerender(tree(state));
      await passTime(50);
    },
  };
}
