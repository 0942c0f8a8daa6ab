import type { ImageStyle, StyleProp } from 'react-native';

/** An imported picture, or one at an address. */
export type PictureSource = number | { uri: string };

export type PictureProps = {
  source: PictureSource;
  /** Without a label the picture is decoration. */
  accessibilityLabel?: string;
  contentFit?: 'cover' | 'contain' | 'fill';
  /** False keeps every pixel of a picture that can be enlarged. */
  allowDownscaling?: boolean;
  onLoad?: (size: { width: number; height: number }) => void;
  onError?: () => void;
  testID?: string;
  style?: StyleProp<ImageStyle>;
};
