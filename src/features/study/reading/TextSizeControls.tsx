import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { analyticsLabel } from '@/core/analytics/analyticsLabel';
import { useTranslate } from '@/core/localisation/useTranslate';
import { Pressable } from '@/ui/controls/Pressable';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

/** What scrolling text keeps free below its end, so that the controls never cover it. */
export const TEXT_SIZE_CONTROLS_CLEARANCE = 105;

const ABOVE_BOTTOM = 35;
const FACE_SIZE = 34;

type TextSizeControlsProps = {
  onIncrease: () => void;
  onDecrease: () => void;
  canIncrease: boolean;
  canDecrease: boolean;
  analyticsId?: string;
};

/** Floats over the bottom corner of its parent. */
export function TextSizeControls({
  onIncrease,
  onDecrease,
  canIncrease,
  canDecrease,
  analyticsId,
}: TextSizeControlsProps) {
  const styles = useStyles();
  const translate = useTranslate();
  const bottom = Math.max(ABOVE_BOTTOM, useSafeAreaInsets().bottom + SPACE.xs);

  return (
    <View style={[styles.pill, { bottom }]}>
      <SizeButton
        icon="subtract"
        name={translate('Decrease text size')}
        label={analyticsLabel(analyticsId, 'decrease_button')}
        isEnabled={canDecrease}
        onPress={onDecrease}
      />
      <SizeButton
        icon="add"
        name={translate('Increase text size')}
        label={analyticsLabel(analyticsId, 'increase_button')}
        isEnabled={canIncrease}
        onPress={onIncrease}
      />
    </View>
  );
}

type SizeButtonProps = {
  icon: 'subtract' | 'add';
  name: string;
  label?: string;
  isEnabled: boolean;
  onPress: () => void;
};

function SizeButton({ icon, name, label, isEnabled, onPress }: SizeButtonProps) {
  const styles = useStyles();

  function handlePress() {
    void impactAsync(ImpactFeedbackStyle.Light);
    onPress();
  }

  return (
    <Pressable ph-label={label} aria-label={name} disabled={!isEnabled} onPress={handlePress} style={styles.target}>
      {({ pressed }) => (
        <View style={[styles.face, pressed && styles.pressed, !isEnabled && styles.disabled]}>
          <KestovaIcon name={icon} size={ICON_SIZE.control} />
        </View>
      )}
    </Pressable>
  );
}

const useStyles = themedStyles((colors) => ({
  pill: {
    position: 'absolute',
    start: SPACE.xl,
    flexDirection: 'row',
    paddingHorizontal: SPACE.xxs,
    borderWidth: 1,
    borderColor: colors.grey1,
    borderRadius: RADIUS.pill,
    backgroundColor: colors.light,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.12)',
  },
  target: {
    width: MIN_TOUCH_SIZE,
    height: MIN_TOUCH_SIZE,
    borderRadius: RADIUS.pill,
    alignItems: 'center',
    justifyContent: 'center',
  },
  face: {
    width: FACE_SIZE,
    height: FACE_SIZE,
    borderRadius: RADIUS.pill,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { backgroundColor: colors.grey1 },
  disabled: { opacity: 0.45 },
}));
