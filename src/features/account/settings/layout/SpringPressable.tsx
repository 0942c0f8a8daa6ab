import { StyleSheet } from 'react-native';
import { PressableScale, type PressableScaleProps } from '@/ui/controls/PressableScale';
import { sprung } from '@/ui/theme/motions';
import { RADIUS } from '@/ui/theme/tokens';

const SPRINGY = {
  scale: 0.97,
  sink: sprung({ friction: 8, tension: 100 }),
  rise: sprung({ friction: 5, tension: 40 }),
};

/** Sinks under the finger and springs back. */
export function SpringPressable(props: Omit<PressableScaleProps, 'feel' | 'targetStyle'>) {
  return (
    <PressableScale
      {...props}
      feel={SPRINGY}
      targetStyle={({ pressed }) => [styles.target, pressed && styles.pressed]}
    />
  );
}

const styles = StyleSheet.create({
  // A browser's focus ring follows the corners.
  target: { borderRadius: RADIUS.lg },
  pressed: { opacity: 0.9 },
});
