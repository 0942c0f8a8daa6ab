// A phone for tests that run the client under Node, whose fetch can stream. Import it before the code under test.
import type { PutOptions } from '@/platform/storage/files.types';
import type { AppStatus } from '@/platform/system/appState';

const mockDevice = {
  apiUrl: 'http://service.test',
  cookie: '',
  locale: 'en',
  stored: new Map<string, string>(),
  /** Contents by uri. A number stands for a file of that size. */
  files: new Map<string, string | number>(),
  appStateListeners: new Set<(state: AppStatus) => void>(),
};
export const device = mockDevice;

beforeEach(() => {
  Object.assign(device, { cookie: '', locale: 'en' });
  device.stored.clear();
  device.files.clear();
});

jest.mock('@/service/addresses', () => ({ serviceUrl: (path: string) => mockDevice.apiUrl + path }));
jest.mock('@/service/auth/authClient', () => ({ authClient: { getCookie: () => Promise.resolve(mockDevice.cookie) } }));
jest.mock('@/platform/network/authTransport', () => ({ requestCredentials: 'omit' }));
jest.mock('@/core/localisation/i18n', () => ({ currentLocale: () => mockDevice.locale }));

jest.mock('@/platform/system/appState', () => ({
  onAppStateChange(listener: (state: AppStatus) => void) {
    mockDevice.appStateListeners.add(listener);
    return () => mockDevice.appStateListeners.delete(listener);
  },
}));

jest.mock('@react-native-async-storage/async-storage', () => ({
  getItem: (key: string) => Promise.resolve(mockDevice.stored.get(key) ?? null),
  setItem: (key: string, value: string) => Promise.resolve(mockDevice.stored.set(key, value)),
  multiRemove: (keys: string[]) => Promise.resolve(keys.forEach((key) => mockDevice.stored.delete(key))),
}));

jest.mock('@/platform/storage/files', () => ({
  getFileInfo(uri: string) {
    const file = mockDevice.files.get(uri);
    return Promise.resolve({ exists: file !== undefined, size: typeof file === 'string' ? file.length : file });
  },
  putFile(url: string, uri: string, { headers, onProgress }: PutOptions) {
    for (const sent of [0, 1, 3]) onProgress?.(sent, 3);
    return fetch(url, { method: 'PUT', headers, body: String(mockDevice.files.get(uri)) });
  },
}));
