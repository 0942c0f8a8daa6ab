import { useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import type { BroughtPhotos } from '@/core/navigation/routes';
import type { PickedImage } from '@/platform/media/images.types';

/** Takes the photos that the student was led back to this screen with, once. */
export function useBroughtPhotos(take: (photos: PickedImage[]) => void) {
  const navigation = useNavigation();
  const { photos } = (useRoute().params ?? {}) as BroughtPhotos;

  const takeOnce = useEffectEvent((brought: PickedImage[]) => {
    navigation.setParams({ photos: undefined });
    take(brought);
  });
  useEffect(() => void (photos && takeOnce(photos)), [photos]);
}
