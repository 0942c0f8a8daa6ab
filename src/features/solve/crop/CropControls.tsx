import { StyleSheet, Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { CaptureButton } from '@/features/solve/camera/CaptureButton';
import { IconButton } from '@/ui/controls/IconButton';
import { Pressable } from '@/ui/controls/Pressable';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { withAlpha } from '@/ui/theme/color';
import { ON_FILL } from '@/ui/theme/palette';
import { FONT_SIZE, MAX_CONTENT_WIDTH, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

type Props = {
  selectedSubject: string;
  isBusy: boolean;
  /** Absent when the question has no room for a further image. */
  onAddAnother?: () => void;
  onDiscard: () => void;
  onConfirm: () => void;
  onRotate: () => void;
};

export function CropControls({ selectedSubject, isBusy, onAddAnother, onDiscard, onConfirm, onRotate }: Props) {
  const translate = useTranslate();

  return (
    <>
      {onAddAnother && (
        <Pressable
          ph-label="solve.camera.add_image_button"
          disabled={isBusy}
          onPress={onAddAnother}
          style={({ pressed }) => [styles.add, (pressed || isBusy) && styles.dimmed]}
        >
          <View style={styles.pill}>
            <KestovaIcon name="add" size={ICON_SIZE.inline} color={ON_FILL} />
            <Text style={styles.addLabel}>{translate('Add another image')}</Text>
          </View>
        </Pressable>
      )}
      <View style={styles.row}>
        <IconButton
          ph-label="solve.camera.discard_button"
          aria-label={translate('Delete')}
          disabled={isBusy}
          onPress={onDiscard}
          style={styles.round}
        >
          <KestovaIcon name="trash" size={ICON_SIZE.control} color={ON_FILL} />
        </IconButton>
        <CaptureButton
          ph-label="solve.camera.confirm_crop_button"
          isCropMode
          selectedSubject={selectedSubject}
          isLoading={isBusy}
          disabled={isBusy}
          onPress={onConfirm}
        />
        <IconButton
          ph-label="solve.camera.rotate_button"
          aria-label="90°"
          disabled={isBusy}
          onPress={onRotate}
          style={styles.round}
        >
          <KestovaIcon name="rotate-turn" size={ICON_SIZE.control} color={ON_FILL} />
        </IconButton>
      </View>
    </>
  );
}

const GLASS = withAlpha(ON_FILL, 0.15);

const styles = StyleSheet.create({
  add: { minHeight: MIN_TOUCH_SIZE, justifyContent: 'center', borderRadius: RADIUS.pill },
  dimmed: { opacity: 0.5 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 14,
    paddingVertical: SPACE.sm,
    borderRadius: RADIUS.pill,
    backgroundColor: GLASS,
  },
  addLabel: { fontSize: FONT_SIZE.footnote, fontWeight: '600', color: ON_FILL },
  row: {
    width: '100%',
    maxWidth: MAX_CONTENT_WIDTH,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 65,
  },
  round: { width: 48, height: 48, backgroundColor: GLASS },
});
