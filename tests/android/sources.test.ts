import { phone } from './support/phone';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { shareAsync } from 'expo-sharing';
import { Dimensions } from 'react-native';
import { testApi, uploadTestFile } from '../../localservice/testing/testClient.ts';
import { bringToFront, control, createUser, expectScreen, launchAs, PATIENCE, service, tap } from './support/app';
import { goBehind } from './support/foreground';
import { sound } from './support/players';

const mockFiles = new Map<string, Buffer>();

jest.mock('expo-sharing', () => ({ shareAsync: jest.fn(() => Promise.resolve()) }));
jest.mock('expo-file-system/legacy', () => ({
  cacheDirectory: 'file:///cache/',
  makeDirectoryAsync: () => Promise.resolve(),
  async downloadAsync(url: string, uri: string) {
    const answer = await fetch(url);
    mockFiles.set(uri, Buffer.from(await answer.arrayBuffer()));
    return { status: answer.status };
  },
  getInfoAsync: (uri: string) => Promise.resolve({ exists: true, size: mockFiles.get(uri)?.length }),
  readAsStringAsync: (uri: string, { position, length }: { position: number; length: number }) =>
    Promise.resolve(mockFiles.get(uri)?.toString('base64', position, position + length)),
  deleteAsync: (folder: string) =>
    Promise.resolve(mockFiles.forEach((_, uri) => uri.startsWith(folder) && mockFiles.delete(uri))),
}));

type WebViewProps = { source: { uri?: string; html?: string }; onMessage: (event: object) => unknown };

function webView(shows: string) {
  const matches = () =>
    screen.container.queryAll(({ type, props }) => type === 'WebView' && JSON.stringify(props.source).includes(shows));
  return waitFor(() => matches()[0]!.props as WebViewProps, PATIENCE);
}

/** Posts what the page in that web view would. */
async function postFrom(shows: string, message: object) {
  const { onMessage } = await webView(shows);
  await act(async () => void (await onMessage({ nativeEvent: { data: JSON.stringify(message) } })));
}

const callFromBook = (actionId: string, argument: unknown) =>
  postFrom('BookPages', { type: '$$native_action', data: { uid: '1', actionId, args: [argument] } });

const press = async (name: string | RegExp) => userEvent.press(await screen.findByRole('button', { name }, PATIENCE));
const goBack = () => press('Back');

async function openContent(setName: string) {
  await userEvent.press(await screen.findByLabelText(setName, {}, PATIENCE));
  await expectScreen('StudySet');
  await userEvent.press(await screen.findByText('Content', {}, PATIENCE));
}

test('a student plays a recording, watches a video, and opens a document and a book', async () => {
  const complaints = jest.spyOn(console, 'error');
  const user = await createUser();
  const api = testApi(service.origin, user.cookie);
  const lecture = await uploadTestFile(api, 'sound', 'a.m4a', 'audio/mp4');
  const files = [
    await uploadTestFile(api, 'pages', 'Rock_types.pdf', 'application/pdf'),
    await uploadTestFile(api, 'a book', 'Rivers.epub', 'application/epub+zip'),
  ];
  await api.content.createStudySet({ name: 'AC/DC', sourceContent: lecture });
  await api.content.createStudySet({ name: 'Clip', sourceContent: 'https://youtu.be/aB3_-xYz012' });
  await api.content.createStudySet({ name: 'Geology', sourceContent: files });
  const realFetch = fetch;
  globalThis.fetch = (input, options) =>
    typeof input === 'string' && input.includes('youtube.com/oembed')
      ? Promise.resolve(new Response('{"title": "How rivers work"}'))
      : realFetch(input, options);

  await launchAs(user);
  // Nothing is laid out here, so the home draws no more cards than fit at first.
  Dimensions.set({ window: { ...Dimensions.get('window'), height: 3000 } });

  await openContent('AC/DC');
  await tap('study_set.recording_player.play_pause_button');
  await screen.findByRole('switch', { checked: true }, PATIENCE);
  expect([sound.played, sound.mode?.interruptionMode]).toEqual([[lecture], 'duckOthers']);
  goBehind();
  sound.stayDark();
  await bringToFront();
  await screen.findByRole('switch', { checked: true }, PATIENCE);
  expect(sound.lockScreen).toMatchObject({ title: 'AC/DC' });
  await tap('study_set.recording_player.share_button');
  await waitFor(
    () => expect(shareAsync).toHaveBeenCalledWith(expect.stringMatching(/share-\d+\/AC_DC\.m4a$/), {}),
    PATIENCE,
  );
  await goBack();
  await waitFor(() => expect(sound.mode?.interruptionMode).toBe('mixWithOthers'), PATIENCE);

  await openContent('Clip');
  await screen.findByText('How rivers work', {}, PATIENCE);
  expect((await webView('aB3_-xYz012')).source.html).toContain('youtube.com/iframe_api');
  await postFrom('aB3_-xYz012', { eventType: 'playerStateChange', data: 1 });
  await goBack();

  await openContent('Geology');
  await press('Rock types, PDF');
  expect((await webView('/viewerng/viewer')).source.uri).toContain(encodeURIComponent(files[0]!));
  await goBack();

  await press('Rivers, EPUB');
  await callFromBook('readPart', 0);
  expect(phone.injected.join()).toContain(`"result":"${btoa('a book')}"`);
  await postFrom('BookPages', { type: '$$register_dom_imperative_handle_props', data: ['openChapter'] });
  await callFromBook('onEvent', { type: 'ready', chapters: [{ label: 'Deltas', href: 'two.xhtml#"' }] });
  await tap('study_set.epub_viewer.chapters_button');
  await tap('study_set.epub_viewer.chapter_item');
  expect(phone.injected).toContain('window._domRefProxy.openChapter("two.xhtml#\\"")');
  await goBack();
  await control('study_set.source_files.file_item');
  await waitFor(() => expect([...mockFiles.keys()].join()).not.toContain('book.epub'), PATIENCE);

  expect(complaints).not.toHaveBeenCalled();
});
