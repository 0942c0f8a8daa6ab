import { useEffect, useEffectEvent, useSyncExternalStore, type ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { useSharedValue, withTiming, type DerivedValue } from 'react-native-reanimated';
import type {
  KeyboardAwareScrollViewProps,
  KeyboardMotionHandlers,
  KeyboardState,
} from '@/platform/input/keyboard.types';
import { focusedTextField, keyboardState, watchKeyboard } from '@/platform/input/keyboardWatch.web';

const SLIDE_MS = 200;

export function KeyboardProvider({ children }: { children: ReactNode }) {
  return <>{children}</>;
}

export function useKeyboard(): KeyboardState {
  return useSyncExternalStore(watchKeyboard, keyboardState);
}

export function dismissKeyboard() {
  focusedTextField()?.blur();
}

/** A browser reports no frames in between, so a motion ends as it starts. */
export function useKeyboardMotion({ onStart, onEnd }: KeyboardMotionHandlers) {
  const report = useEffectEvent(() => {
    const { height } = keyboardState();
    onStart?.({ height });
    onEnd?.({ height });
  });
  useEffect(() => watchKeyboard(() => report()), []);
}

export function useAnimatedKeyboardHeight(): DerivedValue<number> {
  const height = useSharedValue(keyboardState().height);
  useKeyboardMotion({ onEnd: (keyboard) => height.set(withTiming(keyboard.height, { duration: SLIDE_MS })) });
  return height;
}

/** The browser scrolls the focused field into view itself; this adds the room that it needs for that. */
export function KeyboardAwareScrollView({ bottomOffset = 0, children, ...props }: KeyboardAwareScrollViewProps) {
  const { height } = useKeyboard();
  return (
    <ScrollView keyboardShouldPersistTaps="handled" {...props}>
      {children}
      {height > 0 && <View style={{ height: height + bottomOffset }} />}
    </ScrollView>
  );
}
