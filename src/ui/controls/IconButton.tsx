import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { Pressable, type PressableProps } from '@/ui/controls/Pressable';
import { MIN_TOUCH_SIZE, RADIUS } from '@/ui/theme/tokens';

type Props = Omit<PressableProps, 'style'> & {
  /** While disabled, unless given. */
  dimmed?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A round touch area around an icon. */
export function IconButton({ dimmed, style, ...props }: Props) {
  const isDimmed = dimmed ?? props.disabled;
  return (
    <Pressable
      {...props}
      style={({ pressed }) => [styles.button, style, pressed && styles.pressed, isDimmed && styles.dimmed]}
    />
  );
}

const styles = StyleSheet.create({
  button: {
    width: MIN_TOUCH_SIZE,
    height: MIN_TOUCH_SIZE,
    borderRadius: RADIUS.pill,
    alignItems: 'center',
    justifyContent: 'center',
    outlineOffset: -2,
  },
  pressed: { opacity: 0.6 },
  dimmed: { opacity: 0.4 },
});
