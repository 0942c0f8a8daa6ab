import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';

const FADE_IN = FadeIn.duration(240);
const FADE_OUT = FadeOut.duration(160);

/** Fills its parent. Two of them with different keys fade into each other. */
export function StudySessionPhase({ children }: { children: ReactNode }) {
  return (
    <Animated.View entering={FADE_IN} exiting={FADE_OUT} style={StyleSheet.absoluteFill}>
      {children}
    </Animated.View>
  );
}
