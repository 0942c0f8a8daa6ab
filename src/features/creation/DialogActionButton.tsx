import { Text } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withSequence, withTiming } from 'react-native-reanimated';
import type { ControlAttributes } from '@/platform/view/controlAttributes.types';
import { Pressable } from '@/ui/controls/Pressable';
import { Spinner } from '@/ui/feedback/Spinner';
import { FILLS, ON_FILL } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const DIP = { duration: 30, easing: Easing.linear };
const RISE = { duration: 30, easing: Easing.out(Easing.quad) };

type Props = ControlAttributes & { label: string; isEnabled: boolean; isBusy: boolean; onPress: () => void };

/** The button that makes the set. While that runs, it keeps its label beside a spinner, and the keyboard's focus. */
export function DialogActionButton({ label, isEnabled, isBusy, onPress, ...attributes }: Props) {
  const styles = useStyles();
  const scale = useSharedValue(1);
  const dip = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  const isOff = !isEnabled && !isBusy;

  function press() {
    onPress();
    scale.set(withSequence(withTiming(0.98, DIP), withTiming(1, RISE)));
  }

  return (
    <Animated.View style={dip}>
      <Pressable
        {...attributes}
        disabled={isOff}
        aria-busy={isBusy}
        onPress={isBusy ? undefined : press}
        style={[styles.button, isOff && styles.off]}
      >
        {isBusy && <Spinner size={18} thickness={2} color={ON_FILL} />}
        <Text style={[styles.label, isOff && styles.offLabel]}>{label}</Text>
      </Pressable>
    </Animated.View>
  );
}

const useStyles = themedStyles((colors) => ({
  button: {
    minHeight: 50,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACE.sm,
    paddingHorizontal: SPACE.xxl,
    borderRadius: RADIUS.pill,
    backgroundColor: FILLS.brand.face,
  },
  off: { backgroundColor: colors.disabled },
  label: { flexShrink: 1, textAlign: 'center', fontSize: FONT_SIZE.control, fontWeight: '600', color: ON_FILL },
  offLabel: { color: colors.fgMuted },
}));
