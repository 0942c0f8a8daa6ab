import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { withSpring } from 'react-native-reanimated';
import { useTranslate } from '@/core/localisation/useTranslate';
import { PressableScale, type PressFeel } from '@/ui/controls/PressableScale';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { FILLS } from '@/ui/theme/palette';
import { RADIUS } from '@/ui/theme/tokens';

const DIAMETER = 50;
const REACH = 15;

const spring = (to: number) => withSpring(to, { damping: 15, stiffness: 400, mass: 1 });
const SPRINGY: PressFeel = { scale: 0.92, sink: spring, rise: spring };

type Props = { onPress: () => void; disabled?: boolean; containerStyle?: StyleProp<ViewStyle> };

/** `containerStyle` places the touch area, which reaches 15 points beyond the circle. */
export function RaiseHandButton({ onPress, disabled = false, containerStyle = styles.floating }: Props) {
  const translate = useTranslate();

  return (
    <PressableScale
      ph-label="podcast.live_controls.raise_hand_button"
      aria-label={translate('Raise hand')}
      disabled={disabled}
      feel={SPRINGY}
      onPress={() => {
        void impactAsync(ImpactFeedbackStyle.Medium);
        onPress();
      }}
      targetStyle={[styles.target, disabled && styles.disabled, containerStyle]}
      style={styles.circle}
    >
      <KestovaIcon name="raised-hand" tone="on-color" size={ICON_SIZE.row} />
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  floating: { position: 'absolute', end: 0, bottom: 85 - REACH, zIndex: 1 },
  target: { padding: REACH, borderRadius: RADIUS.pill },
  disabled: { opacity: 0.5 },
  circle: {
    width: DIAMETER,
    height: DIAMETER,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS.pill,
    backgroundColor: FILLS.action.face,
    boxShadow: `0 3px 0 ${FILLS.action.shade}`,
  },
});
