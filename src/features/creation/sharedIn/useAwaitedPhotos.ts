import { useEffect } from 'react';
import { useShareIntent } from '@/features/creation/sharedIn/ShareIntentProvider';
import { storage } from '@/platform/storage/storage';

/** Goes on with the photos for a study set behind whose camera the phone had ended the app. Mount it once. */
export function useAwaitedPhotos() {
  const { setPendingShare } = useShareIntent();

  useEffect(() => {
    async function goOn() {
      const since = await storage.get('photos_awaited_since');
      if (since === null) return;
      const { findAwaitedPhotos } = await import('@/features/creation/uploads/awaitedPhotos');
      const photos = await findAwaitedPhotos(since);
      if (photos) setPendingShare(photos);
    }
    goOn().catch((error) => console.error('ERROR - finding the photos of a camera:', error));
  }, [setPendingShare]);
}
