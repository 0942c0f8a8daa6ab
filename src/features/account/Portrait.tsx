import { useState, type ReactNode } from 'react';
import { View, type ImageStyle } from 'react-native';
import { Picture } from '@/platform/media/Picture';

type Props = { photo: string | null | undefined; testID: string; style: ImageStyle; children: ReactNode };

/** A user's photo. Its `children` stand in for one that is missing or can't be loaded. */
export function Portrait({ photo, testID, style, children }: Props) {
  const [brokenPhoto, setBrokenPhoto] = useState<string>();

  if (!photo || photo === brokenPhoto) return <View style={style}>{children}</View>;
  return <Picture testID={testID} source={{ uri: photo }} onError={() => setBrokenPhoto(photo)} style={style} />;
}
