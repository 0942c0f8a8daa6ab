// Stand-ins for the phone's files, and for the apps that hand some over: pickers and the share sheet.
import { bringToFront } from './app';
import { goBehind, returnToFront } from './foreground';

export type PhoneFile = { name: string; mimeType: string; content: string };

const mockPhone = {
  /** Contents by uri. A JPEG or a PDF has one character for each byte. */
  files: new Map<string, string>(),
  /** What the user takes in the next picker or with the camera. */
  nextPick: [] as PhoneFile[],
  shared: [] as PhoneFile[],
  /** Once settled, other apps and their clouds hand their files over at once. */
  handOver: Promise.resolve(),
  /**
   * Whether the phone ends the app as soon as another is in front, and with it all that waits there. Only where it lets
   * the app say farewell does the picker know later what was picked.
   */
  endsAppBehind: 'never' as 'never' | 'in good order' | 'at once',
  kept: null as null | { canceled: false; assets: object[] },
  /** The pictures whose pixels are in memory. */
  drawings: new Set<object>(),

  save(uri: string, { name, mimeType, content }: PhoneFile) {
    mockPhone.files.set(uri, content);
    return { uri, name, fileName: name, mimeType, size: content.length, fileSize: content.length };
  },
  /** Copies may lack the ending of their name, so pictures and PDFs are known by how they begin. */
  bytesOf(uri: string): Uint8Array<ArrayBuffer> {
    const content = mockPhone.files.get(uri) ?? '';
    return new Uint8Array(Buffer.from(content, /^(?:%PDF|\xff\xd8)/.test(content) ? 'latin1' : 'utf8'));
  },
  /** Another app is in front while the user chooses. */
  async pick(folder = 'file:///picked/') {
    goBehind();
    await new Promise(setImmediate);
    const assets = mockPhone.nextPick.splice(0).map((file) => mockPhone.save(folder + file.name, file));
    if (mockPhone.endsAppBehind !== 'never') {
      if (mockPhone.endsAppBehind === 'in good order') mockPhone.kept = { canceled: false, assets };
      return new Promise<never>(() => {});
    }
    setImmediate(returnToFront);
    return assets.length > 0 ? { canceled: false, assets } : { canceled: true, assets: null };
  },
};
export const otherApps = mockPhone;

/** Sends files from another app's share sheet, which brings the app to the front. */
export function shareWithApp(files: PhoneFile[]) {
  mockPhone.shared = files;
  return bringToFront();
}

jest.mock('expo-file-system', () => ({
  File: class {
    uri: string;
    constructor(uri: string) {
      this.uri = uri;
    }
    async copy({ uri }: { uri: string }) {
      await mockPhone.handOver;
      mockPhone.files.set(uri, mockPhone.files.get(this.uri) ?? '');
    }
  },
}));

jest.mock('expo-file-system/legacy', () => ({
  cacheDirectory: 'file:///cache/',
  documentDirectory: 'file:///document/',
  FileSystemUploadType: { BINARY_CONTENT: 0 },
  makeDirectoryAsync: () => Promise.resolve(),
  getInfoAsync: (uri: string) =>
    Promise.resolve({
      uri,
      exists: mockPhone.files.has(uri),
      size: mockPhone.files.get(uri)?.length,
      modificationTime: Date.now() / 1000,
    }),
  copyAsync() {
    throw new Error('Until it is done, it would hold up every call to the service');
  },
  readAsStringAsync: (uri: string, { position, length }: { position: number; length: number }) =>
    Promise.resolve(btoa(mockPhone.files.get(uri)?.slice(position, position + length) ?? '')),
  writeAsStringAsync: (uri: string, base64: string) => Promise.resolve(void mockPhone.files.set(uri, atob(base64))),
  readDirectoryAsync: (folder: string) =>
    Promise.resolve(
      [...mockPhone.files.keys()].flatMap((uri) => (uri.startsWith(folder) ? uri.slice(folder.length) : [])),
    ),
  deleteAsync: (uri: string) => Promise.resolve(void mockPhone.files.delete(uri)),
  createUploadTask: (url: string, uri: string, options: { httpMethod: string; headers: Record<string, string> }) => ({
    uploadAsync: () =>
      uri.startsWith('file:')
        ? fetch(url, { method: options.httpMethod, headers: options.headers, body: mockPhone.bytesOf(uri) })
        : Promise.reject(new Error(`Not a file: ${uri}`)),
  }),
}));

jest.mock('expo-document-picker', () => ({
  getDocumentAsync({ copyToCacheDirectory }: { copyToCacheDirectory: boolean }) {
    if (copyToCacheDirectory) throw new Error('The picker would copy on the thread that draws');
    return mockPhone.pick('content://documents/');
  },
}));

jest.mock('expo-image-picker', () => ({
  getCameraPermissionsAsync: () => Promise.resolve({ granted: false, canAskAgain: true }),
  requestCameraPermissionsAsync: () => Promise.resolve({ granted: true, canAskAgain: true }),
  launchCameraAsync: () => mockPhone.pick('file:///cache/ImagePicker/'),
  launchImageLibraryAsync: () => mockPhone.pick(),
  getPendingResultAsync() {
    const { kept } = mockPhone;
    mockPhone.kept = null;
    return Promise.resolve(kept);
  },
}));

// As on a phone, each reading makes new copies, and clearing deletes them.
jest.mock('expo-sharing', () => ({
  getResolvedSharedPayloadsAsync: () =>
    Promise.resolve(
      mockPhone.shared.map((file) => ({
        value: `content://sender/${file.name}`,
        contentUri: mockPhone.save(`file:/incoming/${Math.random()}/${file.name}`, file).uri,
        contentType: /^(image|audio|text)\//.exec(file.mimeType)?.[1] ?? 'file',
        contentMimeType: file.mimeType,
        originalName: file.name,
        contentSize: file.content.length,
      })),
    ),
  clearSharedPayloads() {
    mockPhone.shared = [];
    for (const uri of mockPhone.files.keys()) if (uri.startsWith('file:/incoming/')) mockPhone.files.delete(uri);
  },
}));

// Whatever is done to a picture, its copy has the same bytes. Each drawing holds its pixels until it is released.
jest.mock('expo-image-manipulator', () => ({
  SaveFormat: { JPEG: 'jpeg' },
  ImageManipulator: {
    manipulate(source: string) {
      const size = { width: 1200, height: 1600 };
      function saveAsync() {
        const uri = `file:///cache/${Math.random()}.jpg`;
        const content = mockPhone.files.get(source);
        if (content === undefined) return Promise.reject(new Error(`No such file: ${source}`));
        mockPhone.files.set(uri, content);
        return Promise.resolve({ uri, ...size });
      }
      const edits = {
        rotate: () => edits,
        crop: () => edits,
        resize: () => edits,
        renderAsync() {
          const drawing = { ...size, saveAsync, release: () => mockPhone.drawings.delete(drawing) };
          mockPhone.drawings.add(drawing);
          return Promise.resolve(drawing);
        },
        release() {},
      };
      return edits;
    },
  },
}));
