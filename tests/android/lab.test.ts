import './support/phone';
import { runInNewContext } from 'node:vm';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { openBrowserAsync } from 'expo-web-browser';
import { Share } from 'react-native';
import { storage } from '@/platform/storage/storage';
import { control, createUser, expectScreen, launchAs, PATIENCE, pressBack, service, tap } from './support/app';

jest.mock('expo-web-browser', () => ({
  openBrowserAsync: jest.fn(() => Promise.resolve({})),
}));

type Handler = 'onMessage' | 'onHttpError' | 'onOpenWindow' | 'onRenderProcessGone' | 'onNavigationStateChange';
type WebViewProps = Record<Handler | 'onShouldStartLoadWithRequest', (event: object) => unknown> & {
  source: { uri: string };
  originWhitelist: string[];
  injectedJavaScriptBeforeContentLoaded: string;
};

const webView = () => screen.container.queryAll(({ type }) => type === 'WebView')[0]!.props as WebViewProps;
const emit = (handler: Handler, event: object = {}) => act(() => void webView()[handler](event));
/** Android reports the sender's origin, not its whole address. */
const post = (message: object, url = service.origin) =>
  emit('onMessage', { nativeEvent: { url, data: JSON.stringify(message) } });

const findCover = () => screen.findByLabelText('Cell Explorer, Putting the cells under the microscope…', {}, PATIENCE);
const press = async (name: string) => userEvent.press(await screen.findByLabelText(name, {}, PATIENCE));

async function becomeReady() {
  await post({ type: 'ready' });
  await waitFor(() => expect(screen.queryByLabelText('Close')).toBeNull(), PATIENCE);
}

test('a student opens a Lab page, which talks to the app, crashes, fails and becomes a study set', async () => {
  const complaints = jest.spyOn(console, 'error');
  const share = jest.spyOn(Share, 'share').mockResolvedValue({ action: 'sharedAction', activityType: undefined });
  const user = await createUser();
  const start = `${service.origin}/apps/cell-explorer`;
  await launchAs(user);

  await press('Lab');
  await press('Cell Explorer');
  await findCover();
  const window = {};
  runInNewContext(webView().injectedJavaScriptBeforeContentLoaded, { window });
  expect([webView().source.uri, window]).toEqual([start, { kestovaLabHost: { theme: 'light', locale: 'en' } }]);

  await post({ type: 'ready' }, 'https://elsewhere.example');
  await findCover();
  await becomeReady();
  await post({ type: 'progress', app: 'cell-explorer', label: 'Half way' });
  await post({ type: 'progress', app: 'cell-explorer' });
  await post({ type: 'share', title: 'No link', url: 'cells' });
  await post({ type: 'share', title: 'Cells', url: start });
  expect(share.mock.calls).toEqual([[{ title: 'Cells', message: start }]]);

  const requests = [
    { url: `${start}/plant` },
    { url: 'https://video.example/embed', isTopFrame: false },
    { url: `${service.origin}/` },
    { url: 'mailto:ada@example.com' },
  ];
  expect(webView().originWhitelist).toEqual(['*']);
  expect(requests.map((request) => webView().onShouldStartLoadWithRequest(request))).toEqual([
    true,
    true,
    false,
    false,
  ]);
  await emit('onOpenWindow', { nativeEvent: { targetUrl: start } });
  await emit('onOpenWindow', { nativeEvent: { targetUrl: 'intent://scan' } });
  expect(jest.mocked(openBrowserAsync).mock.calls).toEqual([[`${service.origin}/`], [start]]);

  await emit('onNavigationStateChange', { url: `${start}/plant` });
  await emit('onNavigationStateChange', { url: 'about:blank' });
  expect(webView().source.uri).toBe(start);
  await emit('onRenderProcessGone');
  await findCover();
  expect(webView().source.uri).toBe(`${start}/plant`);
  await becomeReady();

  await emit('onHttpError');
  await control('lab.app_screen.close_button');
  await tap('lab.app_screen.try_again_button');
  await findCover();
  await becomeReady();

  const text = 'Nucleus: The compartment that holds the DNA.';
  await post({ type: 'make_study_set', text });
  await screen.findByDisplayValue(text, {}, PATIENCE);
  await tap('upload.study_set_dialog.generate_button');
  await expectScreen('StudySet');
  await post({ type: 'close' });
  await expectScreen('StudySet');
  // On a busy phone, what still closes above the set takes the first press for itself.
  const leave = async () => {
    if (screen.queryByTestId('screen.StudySet')) await pressBack();
    expect(screen.queryByTestId('screen.StudySet')).toBeNull();
  };
  await waitFor(leave, { ...PATIENCE, interval: 5000 });

  await post({ type: 'close' });
  await screen.findByText('Half way', {}, PATIENCE);
  expect(await storage.get('lab_progress_labels')).toEqual({ 'cell-explorer': 'Half way' });
  expect(complaints).not.toHaveBeenCalled();
});
