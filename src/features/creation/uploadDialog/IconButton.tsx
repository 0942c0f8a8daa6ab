import { StyleSheet } from 'react-native';
import { Pressable, type PressableProps } from '@/ui/controls/Pressable';
import { MIN_TOUCH_SIZE, RADIUS } from '@/ui/theme/tokens';

export function IconButton(props: Omit<PressableProps, 'style'>) {
  return <Pressable {...props} style={({ pressed }) => [styles.button, (pressed || props.disabled) && styles.faded]} />;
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
  faded: { opacity: 0.5 },
});
