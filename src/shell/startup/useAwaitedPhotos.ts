import { useEffect, useEffectEvent } from 'react';
import type { PhotoGoal } from '@/core/awaitedPhotos';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import { useAuth } from '@/features/account/session/useAuth';
import { useShareIntent } from '@/features/creation/sharedIn/ShareIntentProvider';
import { studySetQueryOptions } from '@/features/library/data/studySetQueries';
import type { PickedImage } from '@/platform/media/images.types';
import { storage } from '@/platform/storage/storage';
import { queryClient } from '@/service/queryClient';

const PHOTO_QUALITY = 0.8;

/** So long after the picker opened is a student led back to its screen even if no photo was found. */
const LED_BACK_MS = 10 * 60_000;

/** Leads back to the photos behind whose camera or library the phone had ended the app. Mount it once. */
export function useAwaitedPhotos(splashHidden: boolean) {
  const { user } = useAuth();
  const { setPendingShare } = useShareIntent();

  async function leadBack(goal: PhotoGoal, photos: PickedImage[]) {
    switch (goal.kind) {
      case 'newStudySet': {
        const assets = photos.map(({ uri, fileName, mimeType = 'image/jpeg' }, position) => {
          return { uri, name: fileName || `image_${Date.now()}_${position}.jpg`, mimeType };
        });
        return assets.length > 0 && setPendingShare({ kind: 'image', assets });
      }
      case 'chat': {
        const studySetData = await queryClient.fetchQuery(studySetQueryOptions(goal.studySetId));
        return rootNavigationRef.navigate('StudySet', { studySetData, photos });
      }
      case 'solve':
        return rootNavigationRef.navigate('MainApp', { screen: 'SubjectSolver', params: { photos } });
      case 'profile':
        return rootNavigationRef.navigate('Account', { photos });
    }
  }

  const goOn = useEffectEvent(async () => {
    const awaited = await storage.get('awaited_photos');
    if (!awaited) return;
    await storage.remove('awaited_photos');
    if (!user) return;
    const { photosLeftBehind } = await import('@/platform/media/images');
    const photos = await photosLeftBehind(awaited.since, PHOTO_QUALITY);
    if (photos && (photos.length > 0 || Date.now() - awaited.since < LED_BACK_MS)) await leadBack(awaited.goal, photos);
  });

  useEffect(() => {
    if (splashHidden) goOn().catch((error) => console.error('ERROR - finding the photos of a camera:', error));
  }, [splashHidden]);
}
