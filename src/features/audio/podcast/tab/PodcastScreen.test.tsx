import { press, renderPodcastTab } from '@/features/audio/podcast/testing/renderPodcastTab';
import { act, screen } from '@testing-library/react';
import { runSignOutTasks } from '@/features/account/session/signOutTasks';
import { addressOf, episodeOf, HOUR_MS } from '@/features/audio/podcast/testing/fakeEpisode';
import { AudioSessionCoordinator } from '@/features/audio/session/AudioSessionCoordinator';
import { SpeechRow } from '@/features/audio/SpeechRow';
import { announceRemoved } from '@/features/library/data/studySetRemovals';
import { canShareFiles, shareFile, shareText } from '@/platform/otherApps/sharing';
import { deleteCacheFolder, downloadFile } from '@/platform/storage/files';
import { ApiError } from '@/service/errors';
import { fakeService, sent } from '@/service/testing/fakeService';
import { control, passTime } from '@/ui/testing/renderWithKit';

jest.mock('@/platform/otherApps/sharing');
jest.mock('@/platform/storage/files');
jest.mock('@/features/audio/SpeechRow', () => ({
  SpeechRow: jest.fn(jest.requireActual<{ SpeechRow: typeof SpeechRow }>('@/features/audio/SpeechRow').SpeechRow),
}));

const VIDEO = {
  studySetId: 'other',
  studySetName: 'Clip',
  type: 'youtube',
  isPlaying: true,
  position: 0,
  duration: 9,
  onPause() {},
} as const;
const { get } = fakeService.studyMethods.podcast;

const togglePlayback = () => press('player.play_pause');
const showsPlaying = () => control('podcast.player.play_pause_button').getAttribute('aria-checked') === 'true';

function letAddressExpire() {
  jest.setSystemTime(Date.now() + 2 * HOUR_MS);
  get.mockResolvedValue({ name: 'Cells', podcast: episodeOf() });
}

test('a seek and a speed chosen before the first play hold for it, and it displaces another source', async () => {
  const { id, engines, playback } = await renderPodcastTab();
  const onStop = jest.fn();
  act(() => playback().registerAudioSource({ ...VIDEO, onStop }));
  await press('player.skip_forward');
  await press('player.speed');
  expect(engines.all).toHaveLength(0);

  await togglePlayback();

  expect([engines.last().seekTo.mock.calls, engines.last().setPlaybackRate.mock.calls]).toEqual([[[30]], [[1.25]]]);
  expect([showsPlaying(), engines.last().isSounding(), onStop.mock.calls.length]).toEqual([true, true, 1]);
  expect(playback().activeSource).toMatchObject({
    studySetId: id,
    isPlaying: true,
    position: 30_000,
    duration: 200_000,
  });
  expect(AudioSessionCoordinator.getEffectiveIntent()).toBe('podcast');

  await togglePlayback();
  expect([showsPlaying(), playback().activeSource?.isPlaying]).toEqual([false, false]);
  expect(AudioSessionCoordinator.getEffectiveIntent()).toBe('idle');
});

test('progress redraws the bar and not the script, and nothing at all of a hidden tab', async () => {
  const { engines, drawn, show } = await renderPodcastTab();
  await togglePlayback();
  jest.mocked(SpeechRow).mockClear();
  drawn.mockClear();

  for (const currentTime of [1, 2, 3]) engines.last().tell({ currentTime });
  expect([drawn.mock.calls.length >= 3, jest.mocked(SpeechRow).mock.calls.length]).toEqual([true, 0]);

  await show({ isActiveTab: false });
  await passTime(1000);
  drawn.mockClear();
  for (const currentTime of [4, 5, 6]) engines.last().tell({ currentTime });
  expect(drawn).not.toHaveBeenCalled();
});

test('listening is reported: milestones only when they are heard, and anew after the end', async () => {
  const { id, engines, events } = await renderPodcastTab();
  const hear = (...times: number[]) => times.forEach((currentTime) => engines.last().tell({ currentTime }));
  await togglePlayback();
  hear(47, 52, 47, 52, 79.6);
  await passTime(2000);
  await press('player.skip_forward');
  hear(145, 150.1, 149, 150.4);
  await togglePlayback();
  await togglePlayback();
  engines.last().tell({ currentTime: 200, playbackState: 'ended', playing: false });
  await togglePlayback();
  hear(49, 50);

  const common = { study_set_id: id, duration_s: 200 };
  expect(events()).toEqual([
    ['podcast_played', { ...common, position_s: 0, speed: 1, resumed: false }],
    ['podcast_progressed', { ...common, percent: 25, position_s: 52, speed: 1 }],
    ['podcast_seeked', { ...common, from_s: 80, to_s: 110, method: 'skip_forward' }],
    ['podcast_progressed', { ...common, percent: 75, position_s: 150, speed: 1 }],
    ['podcast_paused', { ...common, position_s: 150, speed: 1 }],
    ['podcast_played', { ...common, position_s: 150, speed: 1, resumed: true }],
    ['podcast_completed', { ...common, speed: 1 }],
    ['podcast_played', { ...common, position_s: 0, speed: 1, resumed: false }],
    ['podcast_progressed', { ...common, percent: 25, position_s: 50, speed: 1 }],
  ]);
});

test.each(['has failed', 'has expired'])(
  'an episode that %s is fetched anew and keeps its place and speed',
  async (fate) => {
    const { engines } = await renderPodcastTab();
    await togglePlayback();
    await press('player.speed');
    engines.last().tell({ currentTime: 42 });
    if (fate === 'has failed') engines.last().tell({ playbackState: 'failed', isLoaded: false, currentTime: 0 });
    else await togglePlayback().then(letAddressExpire);
    expect(showsPlaying()).toBe(false);

    await togglePlayback();

    const [old, fresh] = engines.all;
    expect([sent('studyMethods.podcast.get').length, old?.isSounding(), fresh?.isSounding()]).toEqual([2, false, true]);
    expect([fresh?.seekTo.mock.calls, fresh?.setPlaybackRate.mock.calls]).toEqual([[[42]], [[1.25]]]);
  },
);

test('audio that doesn’t load is tried three times; "Retry" then mends it', async () => {
  const { engines } = await renderPodcastTab();
  engines.canLoad = false;
  await togglePlayback();
  await togglePlayback();
  await passTime(1500);
  expect(engines.all).toHaveLength(2);
  await passTime(3000);
  expect(engines.all).toHaveLength(3);
  screen.getByText('Failed to load the podcast audio. Please try again.');

  engines.canLoad = true;
  await press('audio_error.retry');
  await togglePlayback();
  expect(engines.last().isSounding()).toBe(true);
});

test.each([
  ['the sign-out', () => runSignOutTasks()],
  ['the deletion of its set', (id: string) => Promise.resolve(announceRemoved([id]))],
])('it plays on without its tab, until %s', async (_, end) => {
  const { id, engines, playback, show } = await renderPodcastTab();
  await togglePlayback();
  await show({ isMounted: false });
  announceRemoved(['other']);
  expect([engines.last().isSounding(), playback().isIndicatorVisible]).toEqual([true, true]);

  await act(() => end(id));
  expect([engines.last().isSounding(), playback().activeSource]).toEqual([false, null]);
});

test('an episode that was made anew silences the old one', async () => {
  const { engines, show } = await renderPodcastTab();
  await togglePlayback();
  await show({ isMounted: false });
  get.mockResolvedValue({ name: 'Cells', podcast: episodeOf({ audioUrl: addressOf('two') }) });
  await show({});
  expect(engines.last().isSounding()).toBe(false);
});

test('the lock screen can take the sound back from another source, but not from the microphone', async () => {
  const { engines, playback } = await renderPodcastTab();
  const onStop = jest.fn();
  await togglePlayback();
  act(() => playback().registerAudioSource({ ...VIDEO, onStop }));
  // This report was on its way already.
  engines.last().tell({ playing: true, currentTime: 1 });
  await passTime(50);
  expect(playback().activeSource?.type).toBe('youtube');

  engines.last().tell({ playing: true });
  expect([playback().activeSource?.type, onStop.mock.calls.length]).toEqual(['podcast', 1]);

  await togglePlayback();
  const release = AudioSessionCoordinator.acquire('recording');
  engines.last().tell({ playing: true });
  await passTime(50);
  await togglePlayback();
  expect([engines.last().isSounding(), showsPlaying()]).toEqual([false, false]);
  release();
});

test.each([null, episodeOf({ duration: 0 }), episodeOf({ audioUrl: '' })])(
  'no audio is reported: %#',
  async (podcast) => {
    const { onPodcastMissing } = await renderPodcastTab(podcast);
    screen.getByText('Podcast not available');
    expect(onPodcastMissing).toHaveBeenCalledTimes(1);
  },
);

test('a failure while drawing offers another try', async () => {
  await renderPodcastTab(episodeOf({ conversation: [{ message: 'Hi' } as never] }));
  screen.getByText('Audio playback hit a snag');

  get.mockResolvedValue({ name: 'Cells', podcast: episodeOf() });
  await press('audio_error.retry');
  screen.getByText('The unit of life.');
});

describe('a tab that is opened again while its episode plays', () => {
  async function reopen(meanwhile: () => void) {
    const { engines, show } = await renderPodcastTab();
    await togglePlayback();
    await show({ isMounted: false });
    meanwhile();
    await show({});
    return engines.last();
  }

  test('can pause it without the service', async () => {
    const engine = await reopen(() => get.mockRejectedValue(new Error('offline')));
    expect([showsPlaying(), engine.isSounding()]).toEqual([true, true]);
    await togglePlayback();
    expect(engine.isSounding()).toBe(false);
  });

  test.each([
    ['the podcast', () => get.mockResolvedValue({ name: 'Cells' })],
    [
      'the set',
      () => get.mockRejectedValue(new ApiError({ status: 404, code: 'HTTP_404', message: '', data: undefined })),
    ],
  ])('stops it when %s was deleted on another device', async (_, remove) => {
    expect((await reopen(remove)).remove).toHaveBeenCalled();
  });
});

describe('sharing', () => {
  beforeEach(() => {
    for (const each of [shareFile, shareText, downloadFile, deleteCacheFolder]) jest.mocked(each).mockReset();
    jest.mocked(canShareFiles).mockResolvedValue(true);
    jest.mocked(shareText).mockResolvedValue('shared');
    jest.mocked(downloadFile).mockImplementation((uri, name) => Promise.resolve({ status: 200, file: { uri, name } }));
  });

  test('after the address has expired, the file comes from a fresh one and is named by its kind', async () => {
    await renderPodcastTab();
    letAddressExpire();
    const uri = addressOf();
    await press('player.share');

    expect(shareFile).toHaveBeenCalledWith(
      { uri, name: 'Kestova AI - Cells  Tissues.wav' },
      expect.objectContaining({ mimeType: 'audio/wav', dialogTitle: 'Share "Cells"' }),
    );
    expect(deleteCacheFolder).toHaveBeenCalled();
    expect(shareText).not.toHaveBeenCalled();
  });

  test('the link stands in for a file that can’t be had, unless it has expired', async () => {
    const podcast = episodeOf();
    await renderPodcastTab(podcast);
    jest.mocked(downloadFile).mockResolvedValue({ status: 500, file: null });
    await press('player.share');

    letAddressExpire();
    get.mockRejectedValue(new Error('offline'));
    await press('player.share');

    expect(jest.mocked(shareText).mock.calls).toEqual([[`Listen to "Cells" on Kestova AI ${podcast.audioUrl}`]]);
    expect(shareFile).not.toHaveBeenCalled();
  });
});
