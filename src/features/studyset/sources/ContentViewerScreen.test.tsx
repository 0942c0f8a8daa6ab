import { act, fireEvent, screen } from '@testing-library/react';
import { useEffect } from 'react';
import type { StudySet, StudySetSource } from '@/contract/models/studySet';
import { AudioPlaybackProvider, useAudioPlayback } from '@/features/audio/playback/AudioPlaybackProvider';
import { fakePlayer } from '@/features/audio/testing/fakePlayer';
import { ContentViewerScreen } from '@/features/studyset/sources/ContentViewerScreen';
import { createBackgroundPlayer } from '@/platform/media/backgroundPlayer';
import { fakeService, waitingCall } from '@/service/testing/fakeService';
import { control, queryControl, renderWithKit } from '@/ui/testing/renderWithKit';

jest.mock('@/service/api');
jest.mock('@/platform/media/backgroundPlayer');
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual<object>('@react-navigation/native'),
  useNavigation: () => ({}),
}));

const SET = { _id: 'set', name: 'Cells', generationStatus: 'completed' } as StudySet;
const FILES = 'https://files.example';
const VIDEO = { fileType: 'youtube', sourceUrl: 'youtu.be/aB3_-xYz012', content: '' } as const;
const RECORDING: StudySetSource = {
  fileType: 'audio',
  sourceUrl: `${FILES}/a.m4a`,
  content: [{ text: 'Hi', offset: 5000 }],
};
const PODCAST = {
  studySetId: 'other',
  studySetName: 'Talk',
  type: 'podcast',
  isPlaying: true,
  position: 7,
  duration: 9,
  onPause() {},
} as const;

let playback: ReturnType<typeof useAudioPlayback>;

function Watcher() {
  const current = useAudioPlayback();
  useEffect(() => void (playback = current));
  return null;
}

const tab = (set = SET, isActiveTab = true) => (
  <AudioPlaybackProvider>
    <ContentViewerScreen studySetData={set} isActiveTab={isActiveTab} />
    <Watcher />
  </AudioPlaybackProvider>
);

const settle = (step: () => unknown = () => {}) => act(async () => void (await step()));
const press = (label: string) => settle(() => fireEvent.click(control(label)));

async function show(source: Partial<StudySetSource>) {
  fakeService.studySets.content.mockResolvedValue(source);
  const view = renderWithKit(tab());
  await settle();
  return view;
}

beforeEach(() => void jest.spyOn(console, 'error').mockImplementation());

test.each<[object, string[]]>([
  [{ fileType: 'text', content: [] }, ['Your text', '0 words', 'No original content available']],
  [{ fileType: 'website', content: 'One', sourceUrl: 'www.example.org/a' }, ['example.org', '1 word', 'Open site']],
  [{ fileType: 'youtube', content: 'Plain words' }, ['Copy transcript', 'Plain words']],
  [{ fileType: 'youtube', content: '[]' }, ['No original content available']],
  [{ fileType: 'PDF', sourceUrl: `${FILES}/a.pdf` }, ['No original content available']],
  [{ fileType: 'pdf', sourceUrl: `${FILES}/` }, ['Your file', 'PDF 1', 'Share']],
  [{ fileType: 'image', sourceUrl: [`${FILES}/a.png`, `${FILES}/`] }, ['Your photos', 'Photo 2']],
  [
    { fileType: 'multifile', sourceUrl: [`${FILES}/a.png`, `${FILES}/b_c.docx`] },
    ['Your files and photos', 'b c', 'Word'],
  ],
])('%j shows %j', async (source, texts) => {
  await show(source);
  for (const text of texts) screen.getByText(text);
});

test('a failed load says so and can be tried again, and the end of the reading brings the text', async () => {
  const { rerender } = renderWithKit(tab({ ...SET, generationStatus: 'extracting' }));
  await settle(() => waitingCall('studySets.content').fail(new Error('500')));
  screen.getByText('Something went wrong. Please try again.');
  await press('study_set.network_error.retry_button');

  rerender(tab());
  await settle(() => waitingCall('studySets.content', 1).answer({ fileType: 'website', content: 'Read at last' }));
  await settle(() => waitingCall('studySets.content').answer({ fileType: 'website', content: '' }));
  screen.getByText('Read at last');
});

describe('a video', () => {
  const frame = () => document.querySelector('iframe')!;
  const report = (info: number, origin = 'https://www.youtube-nocookie.com') => {
    const data = JSON.stringify({ event: 'onStateChange', info });
    fireEvent(window, new MessageEvent('message', { data, origin, source: frame().contentWindow }));
  };
  const [PLAYING, PAUSED, BUFFERING] = [1, 2, 3];

  test('stops the podcast, and plays on through a stall and a pause', async () => {
    await show(VIDEO);
    const [player, onStop] = [frame(), jest.fn()];
    act(() => playback.registerAudioSource({ ...PODCAST, onStop }));
    report(PAUSED);
    report(PLAYING, 'https://elsewhere.example');
    expect(playback.activeSource).toMatchObject(PODCAST);

    for (const state of [PLAYING, BUFFERING, PLAYING, PAUSED, PLAYING]) report(state);
    expect(onStop).toHaveBeenCalledTimes(1);
    expect(frame()).toBe(player);
    expect(playback.activeSource).toMatchObject({ type: 'youtube', isPlaying: true });
  });

  test.each([
    [PLAYING, true],
    [PAUSED, false],
  ])('left in state %i starts over: %s', async (state, startsOver) => {
    const { rerender } = await show(VIDEO);
    const player = frame();
    report(PLAYING);
    report(state);
    rerender(tab(SET, false));
    expect([frame() !== player, playback.activeSource === null]).toEqual([startsOver, startsOver]);
    expect(playback.currentScreen).toBeNull();
  });
});

describe('a recording', () => {
  const PLAY = 'study_set.recording_player.play_pause_button';

  async function showRecording() {
    const player = fakePlayer();
    jest.mocked(createBackgroundPlayer).mockReturnValue(player);
    return { player, ...(await show(RECORDING)) };
  }

  test('leaves a playing podcast alone until it is started, and yields to the next source', async () => {
    const { player } = await showRecording();
    const onStop = jest.fn();
    act(() => playback.registerAudioSource({ ...PODCAST, onStop }));
    act(() => player.report());
    await press('study_set.transcript.line_item');
    expect(player.seekTo).toHaveBeenCalledWith(5);
    expect(playback.activeSource).toMatchObject(PODCAST);

    await press(PLAY);
    act(() => player.report({ playing: true, currentTime: 6 }));
    expect(onStop).toHaveBeenCalledTimes(1);
    expect(playback.activeSource).toMatchObject({ type: 'audio', isPlaying: true, position: 6000 });

    act(() => playback.registerAudioSource({ ...PODCAST, onStop }));
    act(() => player.report({ currentTime: 6 }));
    expect(player.pause).toHaveBeenCalledTimes(1);
    expect(playback.activeSource).toMatchObject(PODCAST);
  });

  test('says so when it breaks off, and goes on from there on another try', async () => {
    const { player } = await showRecording();
    act(() => player.report({ currentTime: 30 }));
    act(() => player.report({ isLoaded: false, playbackState: 'failed', currentTime: 0 }));
    screen.getByText('Something went wrong while downloading.');
    await press('study_set.network_error.retry_button');
    expect(player.remove).toHaveBeenCalledTimes(1);
    await settle(() => player.report());
    expect(player.seekTo.mock.calls).toEqual([[30]]);
    control(PLAY);
  });

  test('starts over from its end, and ends with its tab', async () => {
    const { player, rerender } = await showRecording();
    act(() => player.report({ currentTime: 59.95 }));
    await press(PLAY);
    expect(player.seekTo).toHaveBeenCalledWith(0);

    fakeService.studySets.content.mockReset();
    rerender(tab({ ...SET, _id: 'next' }));
    expect([queryControl(PLAY), playback.activeSource]).toEqual([null, null]);
    expect(player.remove).toHaveBeenCalledTimes(1);
  });
});
