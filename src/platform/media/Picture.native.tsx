import { Image } from 'expo-image';
import type { PictureProps } from '@/platform/media/Picture.types';

export function Picture({ onLoad, ...props }: PictureProps) {
  return <Image {...props} onLoad={onLoad && (({ source }) => onLoad(source))} />;
}
