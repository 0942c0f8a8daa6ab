import { storage, type StoredValue } from '@/platform/storage/storage';

/** Where the photos are to go that a student takes or chooses. */
export type PhotoGoal = StoredValue<'awaited_photos'>['goal'];

function ignore() {}

/** Notes what the camera or the library is open for, since a phone may end the app behind it. */
export async function awaitPhotos<Photos>(goal: PhotoGoal, picking: Promise<Photos>): Promise<Photos> {
  const noted = storage.set('awaited_photos', { goal, since: Date.now() }).catch(ignore);
  try {
    return await picking;
  } finally {
    void noted.then(() => storage.remove('awaited_photos')).catch(ignore);
  }
}
