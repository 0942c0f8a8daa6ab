import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { Pressable, type PressableProps } from '@/ui/controls/Pressable';
import { MIN_TOUCH_SIZE, RADIUS } from '@/ui/theme/tokens';

type Props = Omit<PressableProps, 'style'> & { 'aria-label': string; dimmed?: boolean; style?: StyleProp<ViewStyle> };

/** A round touch area around an icon. */
export function RoundButton({ dimmed = false, style, ...props }: Props) {
  return (
    <Pressable
      {...props}
      style={({ pressed }) => [styles.button, style, pressed && styles.pressed, dimmed && styles.dimmed]}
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
  },
  pressed: { opacity: 0.7 },
  dimmed: { opacity: 0.4 },
});
