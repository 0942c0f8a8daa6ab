import { act, render } from '@testing-library/react';
import { openLink } from '@/platform/otherApps/links';
import { buildSettings } from '@/platform/system/buildSettings';
import { device } from '@/platform/system/device';
import { showAlert } from '@/platform/view/alert';
import { fakeService } from '@/service/testing/fakeService';
import { ForceUpdateProvider } from '@/shell/updates/ForceUpdateProvider';

const { getAppVersion } = fakeService.public;

jest.mock('@/platform/view/alert', () => ({ showAlert: jest.fn() }));
jest.mock('@/platform/otherApps/links', () => ({ openLink: jest.fn() }));
jest.mock('@/platform/system/device', () => ({ device: {} }));
jest.mock('@/platform/system/buildSettings', () => ({ buildSettings: {} }));
jest.mock('@/service/api');

const alerts = () => jest.mocked(showAlert).mock.calls;

async function launch(installed: string, min_android: string, latest_android?: string) {
  device.appVersion = installed;
  getAppVersion.mockResolvedValue({ data: { min_android, latest_android } });
  render(<ForceUpdateProvider>{null}</ForceUpdateProvider>);
  await act(() => new Promise((resolve) => setTimeout(resolve)));
}

function leaveAndReturn() {
  for (const state of ['hidden', 'visible'] as const) {
    jest.spyOn(document, 'visibilityState', 'get').mockReturnValue(state);
    document.dispatchEvent(new Event('visibilitychange'));
  }
}

beforeEach(() => {
  jest.resetAllMocks();
  jest.spyOn(console, 'error').mockImplementation();
  buildSettings.appVariant = 'production';
});

test.each([
  ['1.9.0', '1.10.0', '2.0.0', ['Update Required']],
  ['2.1.0-beta', '2.1.1', '2.1.1', ['Update Required']],
  ['2.0', '2.0.0', '2.0.1', ['Update Available']],
  ['2.0.1', '2.0.0', '2.0.1', []],
  ['1.0.0', '2.0.0', undefined, []],
])(
  'version %s, minimum %s, latest %s: %j, however often the user returns',
  async (installed, minimum, latest, titles) => {
    await launch(installed, minimum, latest);
    leaveAndReturn();
    leaveAndReturn();
    expect(alerts().map(([title]) => title)).toEqual(titles);
  },
);

test('"Update" opens the store, through its app if need be, and the alert is back on return', async () => {
  jest.mocked(openLink).mockRejectedValue(new Error('No browser'));
  await launch('1.0.0', '2.0.0', '2.0.0');
  await alerts()[0]?.[2]?.[0]?.onPress?.();
  expect(jest.mocked(openLink).mock.calls.map(([url]) => url.split(':')[0])).toEqual(['https', 'market']);

  leaveAndReturn();
  expect(alerts().map(([title, , , options]) => [title, options?.cancelable])).toEqual([
    ['Update Required', false],
    ['Update Required', false],
  ]);
});

test('only a release build asks the service', async () => {
  buildSettings.appVariant = 'preview';
  await launch('1.0.0', '2.0.0', '2.0.0');
  expect(getAppVersion).not.toHaveBeenCalled();
});
