/*
 * Shows a row of thumbnails that scrolls sideways, each with a button that removes it. The row
 * keeps no state: it draws the list it is given and passes the pressed image back, and the owner
 * then hands down a shorter list.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { OVER_PICTURE } from '@/features/solve/camera/cameraLayout';
import type { ConfirmedSolveImage } from '@/features/solve/model';
import { Picture } from '@/platform/media/Picture';
import { Pressable } from '@/ui/controls/Pressable';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { withAlpha } from '@/ui/theme/color';
import { ON_FILL } from '@/ui/theme/palette';
import { MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const SIZE = 48;
const DISC = 20;
/**
 * How far the disc reaches past the thumbnail's top and end edges. An item is thus 48 + 6 = 54 in
 * both directions, and 20 - 6 = 14 of the disc lie over the picture.
 */
const OVERHANG = 6;

type Props = {
  images: ConfirmedSolveImage[];
  /** The height of the controls, above which the row floats. */
  above: number;
  /**
   * Set while an edited image is cut and uploaded. That work appends to the list it began with, so
   * an image removed in the meantime would come back.
   */
  disabled: boolean;
  /**
   * Expects the very object from the list, since the session compares by identity.
   */
  onRemove: (image: ConfirmedSolveImage) => void;
};

/** The images that were gathered for the question so far. */
export function WaitingImages({ images, above, disabled, onRemove }: Props) {
  const translate = useTranslate();

  // The uri as key keeps the other thumbnails in place when one is removed, while their spoken
  // numbers move up.
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={[styles.row, { bottom: above + SPACE.sm }]}
      contentContainerStyle={styles.content}
    >
      {images.map((image, index) => (
        <View key={image.uri} style={styles.item}>
          <Picture
            source={{ uri: image.uri }}
            accessibilityLabel={translate('Image {number}', { number: index + 1 })}

            style={styles.thumbnail}
          />
          <Pressable
            ph-label="solve.camera.remove_image_button"
            aria-label={translate('Remove image')}
            disabled={disabled}
            onPress={() => onRemove(image)}
            style={styles.remove}
          >
            <View style={styles.disc}>
              <KestovaIcon name="close" size={12} color={ON_FILL} />
            </View>
          </Pressable>
        </View>
      ))}
    </ScrollView>
  );
}

/**
 * Each item already ends with the overhang, so the gap is that much smaller and the pictures stand
 * SPACE.sm apart; the same padding at the start balances the row. The outline of the button is
 * drawn inwards because the scroll view clips what goes past its edge.
 */
const styles = StyleSheet.create({
  // No wider than its images, and in the middle, so that it keeps clear of the crop box's corners.
  row: { position: 'absolute', alignSelf: 'center', maxWidth: '100%' },
  content: { gap: SPACE.sm - OVERHANG, paddingStart: OVERHANG, paddingBottom: SPACE.xs },
  item: { ...OVER_PICTURE, paddingTop: OVERHANG, paddingEnd: OVERHANG },
  thumbnail: {
    width: SIZE,
    height: SIZE,
    borderRadius: RADIUS.sm,
    borderWidth: 1,
    borderColor: withAlpha(ON_FILL, 0.5),
  },
  remove: {
    position: 'absolute',
    top: 0,
    end: 0,
    width: MIN_TOUCH_SIZE,
    height: MIN_TOUCH_SIZE,
    alignItems: 'flex-end',
    outlineOffset: -2,
  },
  disc: {
    width: DISC,
    height: DISC,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS.pill,
    backgroundColor: 'rgba(40, 40, 40, 0.92)',
  },
});
