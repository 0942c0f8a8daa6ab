import { useEffect, useRef } from 'react';
import { useAnimatedStyle, useReducedMotion, useSharedValue, withTiming } from 'react-native-reanimated';

const FADE_OUT_MS = 200;
const FADE_IN_MS = 250;

/** Fades a page out, makes a change and fades the result in. A page is `drop` below its place while unseen. */
export function usePageFade(drop: number) {
  const isMotionReduced = useReducedMotion();
  const presence = useSharedValue(1);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const fadeStyle = useAnimatedStyle(() => ({
    opacity: presence.get(),
    transform: [{ translateY: (1 - presence.get()) * drop }],
  }));

  function fadeThrough(change: () => void) {
    if (isMotionReduced) return change();
    clearTimeout(timer.current);
    presence.set(withTiming(0, { duration: FADE_OUT_MS }));
    timer.current = setTimeout(() => {
      change();
      presence.set(withTiming(1, { duration: FADE_IN_MS }));
    }, FADE_OUT_MS);
  }

  return { fadeStyle, fadeThrough };
}
