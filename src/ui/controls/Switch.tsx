import { View } from 'react-native';
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated';
import type { ControlAttributes } from '@/platform/view/controlAttributes.types';
import { Pressable } from '@/ui/controls/Pressable';
import { directionSign } from '@/ui/layout/direction';
import { withAlpha } from '@/ui/theme/color';
import { ON_FILL } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { MIN_TOUCH_SIZE, RADIUS } from '@/ui/theme/tokens';

const THUMB_SIZE = 24;
const TRAVEL = 20;
const SLIDE = { duration: 160 };

type Props = ControlAttributes & {
  'aria-label': string;
  value: boolean;
  onValueChange: (value: boolean) => void;
  disabled?: boolean;
};

/** An on-off switch that looks the same on every platform and carries its analytics label. */
export function Switch({ value, onValueChange, disabled = false, ...attributes }: Props) {
  const styles = useStyles();
  const offset = value ? TRAVEL * directionSign : 0;
  const slide = useAnimatedStyle(() => ({ transform: [{ translateX: withTiming(offset, SLIDE) }] }));

  return (
    <Pressable
      {...attributes}
      role="switch"
      aria-checked={value}
      disabled={disabled}
      onPress={() => onValueChange(!value)}
      style={[styles.target, disabled && styles.disabled]}
    >
      <View style={[styles.track, value && styles.trackOn]}>
        <Animated.View style={[styles.thumb, slide]} />
      </View>
    </Pressable>
  );
}

const useStyles = themedStyles((colors) => ({
  target: { minHeight: MIN_TOUCH_SIZE, justifyContent: 'center', borderRadius: RADIUS.lg },
  disabled: { opacity: 0.4 },
  track: {
    padding: 2,
    paddingEnd: 2 + TRAVEL,
    borderRadius: RADIUS.pill,
    // Switched off, the track is nearly the colour of a card.
    borderWidth: 1,
    borderColor: withAlpha(colors.fgMuted, 0.6),
    backgroundColor: colors.grey2,
  },
  trackOn: { borderColor: colors.blue, backgroundColor: colors.blue },
  thumb: {
    width: THUMB_SIZE,
    height: THUMB_SIZE,
    borderRadius: RADIUS.pill,
    backgroundColor: ON_FILL,
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.35)',
  },
}));
