import { createStudySet, type StudySetCreationRequest } from '@/features/library/data/createStudySet';
import { ApiError } from '@/service/errors';
import { fakeService } from '@/service/testing/fakeService';
import { UploadService } from '@/service/uploads/UploadService';

const send = fakeService.content.createStudySet;
const REFUSAL = { status: 'error', errorCode: 'EXTRACTION_FAILED' };
const mockFileSizes: Record<string, number> = { 'file:///talk': 2048, 'file:///silence': 0 };

jest.mock('@/service/api');
jest.mock('@/platform/storage/files', () => ({
  getFileInfo: (uri: string) => Promise.resolve({ exists: uri in mockFileSizes, size: mockFileSizes[uri] }),
}));

let upload: jest.SpyInstance;
beforeEach(() => {
  send.mockClear();
  send.mockImplementation((input) => Promise.resolve({ data: input } as never));
  upload = jest.spyOn(UploadService, 'uploadFile').mockResolvedValue('stored/talk');
});

const create = (fields: Partial<StudySetCreationRequest>) =>
  createStudySet({ content: '', contentType: 'text', folderId: '', ...fields });

test.each<[Partial<StudySetCreationRequest>, string | string[]]>([
  [{ contentType: 'audio', uploadedAudioUrl: 'talk', uploadedImageUrls: ['photo'] }, 'talk'],
  [{ uploadedImageUrls: ['photo'], uploadedFileUrls: ['slides'] }, 'photo'],
  [{ uploadedImageUrls: [], uploadedFileUrls: ['slides', 'notes'], content: 'Ignored' }, ['slides', 'notes']],
  [{ uploadedFileUrls: [], content: ' My notes\n' }, 'My notes'],
])('%j is sent as %j', async (fields, sourceContent) => {
  expect(await create(fields)).toMatchObject({ data: { sourceContent } });
  expect(upload).not.toHaveBeenCalled();
});

test('a recording on the device is uploaded first', async () => {
  expect(await create({ contentType: 'audio', content: 'file:///talk' })).toMatchObject({
    data: { sourceContent: 'stored/talk' },
  });
  const file = { uri: 'file:///talk', name: 'audio.webm', type: 'audio/webm', size: 2048 };
  expect(upload).toHaveBeenCalledWith(file, undefined, 'study-set');
});

test('a recording is its own key, however often it is sent', async () => {
  const recording = { contentType: 'audio', content: 'file:///talk' };
  await create({ ...recording, uploadedAudioUrl: 'stored/first' });
  await create({ ...recording, uploadedAudioUrl: 'stored/second' });
  expect(send.mock.calls.map(([{ wishKey }]) => wishKey)).toEqual(['talk', 'talk']);
});

test('a wish keeps its key until an answer comes to it', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const text = { content: 'Tides' };
  const lose = () => send.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  const refuse = () => send.mockRejectedValueOnce(new ApiError({ status: 422, code: 'REFUSED', data: REFUSAL }));

  lose();
  await create(text).catch(() => {});
  lose();
  await create({ content: 'Volcanoes' }).catch(() => {});
  refuse();
  await create(text).catch(() => {});
  await create(text);
  await create(text);
  const keys = () => send.mock.calls.map(([{ wishKey }]) => wishKey);
  expect(keys()[2]).toBe(keys()[0]);
  expect(new Set(keys()).size).toBe(4);
});

test.each([
  [{}, 'No content provided'],
  [{ contentType: 'audio', content: 'file:///silence' }, 'Invalid audio file'],
  [{ contentType: 'audio', content: 'file:///gone' }, 'Invalid audio file'],
])('%j fails with "%s" before anything is sent', async (fields, message) => {
  jest.spyOn(console, 'error').mockImplementation();
  await expect(create(fields)).rejects.toThrow(message);
  expect([upload.mock.calls, send.mock.calls]).toEqual([[], []]);
});
