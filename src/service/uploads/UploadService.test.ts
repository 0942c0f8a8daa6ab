/** @jest-environment node */
import { device } from '@/service/testing/fakeDevice';
import { eventStream, json, noAnswer, page, refusal, scriptService } from '@/service/testing/scriptedService';
import { UploadService } from '@/service/uploads/UploadService';

const MIB = 1024 * 1024;
const OFFLINE = { name: 'NetworkError', code: 'NO_INTERNET', message: 'No internet connection' };
const stored = page(200, '');
const never = new AbortController().signal;

afterEach(() => jest.useRealTimers());

function localFile(name: string, size = 3, type = 'text/plain') {
  device.files.set(`file:///${name}`, size);
  return { uri: `file:///${name}`, name, type };
}

/** A presign answer with one target for each name, numbered in the answer's order. */
function targetsFor(...names: string[]) {
  const uploads = names.map((filename, place) => ({
    ...{ filename, contentType: 'text/plain', size: 3, headers: {} },
    ...{ uploadUrl: `http://storage.test/${place}`, fileUrl: `${filename}#${place}` },
  }));
  return json({ data: { uploads } });
}

test.each([
  ['solve', 'image/png', 10 * MIB, undefined],
  ['solve', 'image/png', 10 * MIB + 1, '10MB. Your file is 10.00MB'],
  ['chat', 'video/mp4', 12_345_678, '10MB. Your file is 11.77MB'],
  ['profile-picture', 'image/png', 6 * MIB, '5MB. Your file is 6.00MB'],
  ['study-set', 'video/mp4', 900 * MIB, undefined],
  ['study-set', 'application/pdf', 150 * MIB, '100MB. Your file is 150.00MB'],
] as const)('the limit for %s, %s, %d bytes', async (uploadType, type, size, excess) => {
  const sized = UploadService.resolveFileSize(localFile('file', size, type), uploadType);
  if (excess) await expect(sized).rejects.toThrow(`File size exceeds maximum limit of ${excess}`);
  else expect((await sized).resolvedSize).toBe(size);
});

test('an e-book gets its type, and the size that the picker gave stands in for a missing one', async () => {
  const book = localFile('Book.EPUB', 0, 'application/octet-stream');
  await expect(UploadService.uploadFile(book)).rejects.toThrow('Could not determine file size for Book.EPUB');

  const requests = scriptService(targetsFor('Book.EPUB'), stored);
  const percents: number[] = [];
  expect(await UploadService.uploadFile({ ...book, size: 7 }, (percent) => percents.push(percent))).toBe('Book.EPUB#0');
  expect(await requests[0]?.json()).toEqual({
    files: [{ filename: 'Book.EPUB', contentType: 'application/epub+zip', size: 7 }],
    uploadType: 'study-set',
  });
  expect(percents).toEqual([33, 100]);
});

test.each([
  [
    'a refusal that speaks of connections',
    json({ status: 'error', errorCode: 'SERVER_ERROR', message: 'No connection' }, 500),
    stored,
    { status: 500 },
  ],
  ['an answer without a list', json({ data: {} }), stored, { message: 'No upload URLs were returned' }],
  ['an empty list', targetsFor(), stored, { message: 'No upload URL was returned' }],
  ["a proxy's time-out", page(504, '<h1>Gateway Timeout</h1>'), stored, { name: 'ApiError', status: 504 }],
  ['the page of a Wi-Fi portal', page(200, '<h1>Welcome</h1>'), stored, OFFLINE],
  ['a browser that reaches nobody', noAnswer('Failed to fetch'), stored, OFFLINE],
  ['a phone that reaches nobody', noAnswer('fetch failed: unexpected end of stream'), stored, OFFLINE],
  ['a refused PUT', targetsFor('a'), page(403, ''), { message: 'Upload failed with status 403' }],
  ['a lost connection', targetsFor('a'), noAnswer('NETWORK request failed'), OFFLINE],
  ['another failure', targetsFor('a'), noAnswer('Disk gone'), { message: 'Disk gone' }],
])('an upload that meets %s', async (_, presign, put, failure) => {
  scriptService(presign, put);
  await expect(UploadService.uploadFile(localFile('a'))).rejects.toMatchObject(failure);
});

test('each file of a batch gets one outcome, and twins get their own targets', async () => {
  const requests = scriptService(targetsFor('b', 'twin', 'stray', 'twin'), stored);
  const missing = { uri: 'file:///nowhere', name: 'gone', type: 'text/plain' };
  const outcomes: string[] = [];

  const urls = await UploadService.uploadMultipleFiles(
    [localFile('twin'), missing, localFile('twin'), localFile('b'), localFile('c')],
    {
      onFileComplete: (index, url) => outcomes.push(`${index} ${url}`),
      onFileError: (index, error) => outcomes.push(`${index} ${error.message}`),
    },
  );
  expect(urls).toEqual(['twin#1', 'twin#3', 'b#0']);
  expect(outcomes.sort()).toEqual([
    '0 twin#1',
    '1 File not found: gone',
    '2 twin#3',
    '3 b#0',
    '4 No upload URL returned for c',
  ]);
  expect(requests.map(({ method }) => method)).toEqual(['POST', 'PUT', 'PUT', 'PUT']);
});

describe('Google Drive', () => {
  const opened = { streamId: 's1' };
  const progress = { type: 'progress', fileId: 'f', progress: 50 };
  const input = { accessToken: 'token', files: [{ id: 'f' }] };

  test('an import passes on its events without the heartbeats, and stores no stream id', async () => {
    const requests = scriptService(
      eventStream([opened, { type: 'heartbeat' }, progress, { type: 'complete' }], 'hangs'),
    );
    const seen: string[] = [];

    await UploadService.importGoogleDriveFiles(input, never, ({ type }) => seen.push(type));
    expect([seen, device.stored.size]).toEqual([['progress', 'complete'], 0]);
    expect(await requests[0]?.json()).toEqual({ ...input, uploadType: 'study-set' });
  });

  test.each([
    ['ends without being complete', eventStream([opened, progress, { done: true }]), 'DRIVE_IMPORT_FAILED'],
    ['reports an error', eventStream([opened, { error: 'DRIVE_EXPORT_TOO_LARGE' }]), 'DRIVE_EXPORT_TOO_LARGE'],
    ['is refused', refusal(400, 'VALIDATION_ERROR'), 'DRIVE_IMPORT_FAILED'],
  ])('an import that %s fails at once', async (_, reply, message) => {
    scriptService(reply);
    await expect(UploadService.importGoogleDriveFiles(input, never, () => {})).rejects.toThrow(message);
  });

  test('an aborted import settles without a value and closes its connection', async () => {
    const requests = scriptService(eventStream([opened, progress], 'hangs'));
    const controller = new AbortController();
    expect(
      await UploadService.importGoogleDriveFiles(input, controller.signal, () => controller.abort()),
    ).toBeUndefined();
    expect(requests[0]?.signal.aborted).toBe(true);
  });

  test('a refused code fails with the code as its message', async () => {
    scriptService(json({ status: 'error', errorCode: 'DRIVE_ACCESS_DENIED', message: 'No' }, 400));
    const exchange = UploadService.exchangeGoogleDriveCode({ state: 's', code: 'c', codeVerifier: 'v' }, never);
    await expect(exchange).rejects.toThrow('DRIVE_ACCESS_DENIED');
  });
});
