import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { css, FadeOut } from 'react-native-reanimated';
import { useInertOnceRemoved } from '@/platform/input/inert';

const FADE_OUT = FadeOut.duration(160);
// Not an `entering` animation: a browser hides the view until that starts, and nothing in it could take the focus.
const FADE_IN = { animationName: css.keyframes({ from: { opacity: 0 }, to: { opacity: 1 } }), animationDuration: 240 };

/** Fills its parent. Two of them with different keys fade into each other. */
export function StudySessionPhase({ children }: { children: ReactNode }) {
  const content = useInertOnceRemoved();

  return (
    <Animated.View exiting={FADE_OUT} style={StyleSheet.absoluteFill}>
      <View ref={content} style={styles.fill}>
        <Animated.View style={[styles.fill, FADE_IN]}>{children}</Animated.View>
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
