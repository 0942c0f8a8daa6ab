import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { Picture } from '@/platform/media/Picture';
import { Backdrop } from '@/ui/controls/Backdrop';
import { Pressable } from '@/ui/controls/Pressable';
import { WindowLayer } from '@/ui/dialogs/WindowLayer';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { ON_FILL } from '@/ui/theme/palette';
import { MIN_TOUCH_SIZE, RADIUS } from '@/ui/theme/tokens';

const HEIGHT_SHARE = 0.75;

type Props = { visible: boolean; uri?: string | null; onClose: () => void };

/** One picture, whole, on a dark ground. A tap beside it closes the viewer. */
export function FullScreenImageModal({ visible, uri, onClose }: Props) {
  const translate = useTranslate();

  return (
    <WindowLayer
      aria-label={translate('Image')}
      visible={visible}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="fade"
      onRequestClose={onClose}
    >
      <View style={styles.stage}>
        <Backdrop ph-label="app.full_screen_image.backdrop_button" onPress={onClose} style={styles.backdrop} />
        {!!uri && <FittedImage key={uri} uri={uri} />}
        <Pressable
          ph-label="app.full_screen_image.close_button"
          aria-label={translate('Close')}
          hitSlop={10}
          onPress={onClose}
          style={styles.close}
        >
          <View style={styles.closeDisc}>
            <KestovaIcon name="close" size={ICON_SIZE.control} color={ON_FILL} />
          </View>
        </Pressable>
      </View>
    </WindowLayer>
  );
}

/** Its box shrinks to the picture once that has loaded, so that everything around it is backdrop. */
function FittedImage({ uri }: { uri: string }) {
  const translate = useTranslate();
  const { width, height: windowHeight } = useWindowDimensions();
  const height = HEIGHT_SHARE * windowHeight;
  const [ratio, setRatio] = useState<number>();
  const box = ratio
    ? { width: Math.min(width, height * ratio), height: Math.min(height, width / ratio) }
    : { width, height };

  return (
    <Picture
      source={{ uri }}
      accessibilityLabel={translate('Image')}
      contentFit="contain"
      onLoad={(source) => {
        if (source.width > 0 && source.height > 0) setRatio(source.width / source.height);
      }}
      style={box}
    />
  );
}

const CENTRED = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  stage: { ...CENTRED, flex: 1 },
  backdrop: { backgroundColor: 'rgba(0,0,0,0.92)' },
  close: {
    ...CENTRED,
    position: 'absolute',
    top: 58,
    end: 18,
    width: MIN_TOUCH_SIZE,
    height: MIN_TOUCH_SIZE,
    borderRadius: RADIUS.pill,
  },
  closeDisc: {
    ...CENTRED,
    width: 40,
    height: 40,
    borderRadius: RADIUS.pill,
    backgroundColor: 'rgba(255,255,255,0.15)',
  },
});
