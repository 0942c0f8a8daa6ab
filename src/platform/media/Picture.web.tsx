// The page's own element does all that is needed here, and the start is spared the library.
import { StyleSheet, View } from 'react-native';
import { addressOf } from '@/platform/media/imageCache.web';
import type { PictureProps } from '@/platform/media/Picture.types';

const FILL = { position: 'absolute', inset: 0, width: '100%', height: '100%' } as const;

export function Picture({
  source,
  accessibilityLabel = '',
  contentFit = 'cover',
  onLoad,
  onError,
  testID,
  style,
}: PictureProps) {
  return (
    <View testID={testID} style={[styles.frame, style]}>
      <img
        src={addressOf(source)}
        alt={accessibilityLabel}
        loading="lazy"
        draggable={false}
        onLoad={({ currentTarget: image }) => {
          image.style.opacity = '';
          onLoad?.({ width: image.naturalWidth, height: image.naturalHeight });
        }}
        // Or the browser would draw a frame with a torn picture in it.
        onError={({ currentTarget: image }) => {
          image.style.opacity = '0';
          onError?.();
        }}
        style={{ ...FILL, objectFit: contentFit }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
