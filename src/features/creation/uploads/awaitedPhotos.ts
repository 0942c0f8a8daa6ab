import type { PendingShare } from '@/features/creation/sharedIn/ShareIntentProvider';
import { photosLeftBehind } from '@/platform/media/images';
import { storage } from '@/platform/storage/storage';
import { fallbackImageName } from '@/service/uploads/normalizeImages';

export const PHOTO_QUALITY = 0.8;

function ignore() {}

/** Notes that the camera or the library is open, since a phone may end the app behind it. */
export async function awaitPhotos<Photos>(picking: Promise<Photos>): Promise<Photos> {
  const noted = storage.set('photos_awaited_since', Date.now()).catch(ignore);
  try {
    return await picking;
  } finally {
    void noted.then(() => storage.remove('photos_awaited_since')).catch(ignore);
  }
}

/** The photos that the app had awaited when it was ended, as if they had been shared with it. */
export async function findAwaitedPhotos(since: number): Promise<PendingShare | undefined> {
  await storage.remove('photos_awaited_since');
  const assets = (await photosLeftBehind(since, PHOTO_QUALITY)).map(({ uri, fileName, mimeType }) => ({
    uri,
    name: fileName || fallbackImageName(),
    mimeType: mimeType ?? 'image/jpeg',
  }));
  return assets.length > 0 ? { kind: 'image', assets } : undefined;
}
