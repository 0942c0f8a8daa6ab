import { useEffect, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { tensionSpring } from '@/ui/theme/springs';

/** How long a caller keeps a `SuccessSwapIcon` active after a success. */
export const SUCCESS_FEEDBACK_MS = 1600;

const SWAP_SPRING = tensionSpring({ friction: 6, tension: 160 });

type Props = { active: boolean; size: number; children: ReactNode };

/** An icon that a tick replaces while `active`. */
export function SuccessSwapIcon({ active, size, children }: Props) {
  const swap = useSharedValue(active ? 1 : 0);

  useEffect(() => {
    swap.set(withSpring(active ? 1 : 0, SWAP_SPRING));
  }, [active, swap]);

  const iconStyle = useAnimatedStyle(() => ({ opacity: 1 - swap.get(), transform: [{ scale: 1 - 0.4 * swap.get() }] }));
  const tickStyle = useAnimatedStyle(() => ({ opacity: swap.get(), transform: [{ scale: Math.max(0, swap.get()) }] }));

  return (
    <View style={{ width: size, height: size }}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.centred, iconStyle]}>{children}</Animated.View>
      <Animated.View style={[StyleSheet.absoluteFill, styles.centred, tickStyle]}>
        <KestovaIcon name="done" size={size} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({ centred: { alignItems: 'center', justifyContent: 'center' } });
