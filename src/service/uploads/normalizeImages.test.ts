import { convertToJpeg } from '@/platform/media/images';
import type { PickedImage } from '@/platform/media/images.types';
import { isHeicAsset, normalizeImagesToJpeg } from '@/service/uploads/normalizeImages';

jest.mock('@/platform/media/images');

const photo = (facts: Partial<PickedImage>): PickedImage => ({ uri: 'photo', width: 0, height: 0, ...facts });

test.each([
  [{ fileName: 'IMG_1.HEIC' }, true],
  [{ fileName: 'page.jpg', mimeType: 'image/heif' }, true],
  [{ fileName: 'heic' }, true],
  [{ fileName: 'scan.heic.png' }, false],
  [{ fileName: 'atheic' }, false],
  [{ fileName: null }, false],
])('%j is HEIC: %s', (facts, expected) => {
  expect(isHeicAsset(photo(facts))).toBe(expected);
});

test('converts HEIC photos in place, and counts those that fail', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  jest
    .mocked(convertToJpeg)
    .mockImplementation((uri) =>
      uri === 'broken' ? Promise.reject(new Error('No decoder')) : Promise.resolve({ uri: 'new', width: 4, height: 3 }),
    );
  const plain = photo({ fileName: 'a.jpg' });

  const { assets, failedCount } = await normalizeImagesToJpeg([
    photo({ fileName: 'week 1.notes.HEIC', fileSize: 9000 }),
    photo({ uri: 'broken', mimeType: 'image/heic' }),
    plain,
    photo({ mimeType: 'image/heif' }),
  ]);

  expect(failedCount).toBe(1);
  expect(assets[0]).toEqual({ uri: 'new', width: 4, height: 3, fileName: 'week 1.notes.jpg', mimeType: 'image/jpeg' });
  expect(assets[1]).toBe(plain);
  expect(assets[2]?.fileName).toMatch(/^image_\d+\.jpg$/);
});
