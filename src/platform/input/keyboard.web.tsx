import {
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useSyncExternalStore,
  type ComponentRef,
  type ReactNode,
} from 'react';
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

/** A page can lower the keyboard only by taking the focus from its field. */
export function hideKeyboard(): Promise<void> {
  dismissKeyboard();
  return Promise.resolve();
}

export function onKeyboardWillHide(listener: () => void): () => void {
  return watchKeyboard(() => {
    if (!keyboardState().isShown) listener();
  });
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

/** Scrolls until `room` is left below the focused field, but never its top out of sight. */
function liftFocusedField(area: unknown, room: number) {
  const field = focusedTextField();
  if (!(area instanceof HTMLElement) || !field || !area.contains(field)) return;
  const { top, bottom } = field.getBoundingClientRect();
  const distance = Math.min(bottom + room - window.innerHeight, top - area.getBoundingClientRect().top);
  if (distance > 0) area.scrollTop += distance;
}

/** A browser clears the focused field of the keyboard by itself, but knows nothing of a bar that rides on it. */
export function KeyboardAwareScrollView({ ref, bottomOffset = 0, children, ...props }: KeyboardAwareScrollViewProps) {
  const { height } = useKeyboard();
  const area = useRef<ComponentRef<typeof ScrollView>>(null);
  useImperativeHandle(ref, () => area.current!, []);
  useEffect(() => {
    if (height > 0) liftFocusedField(area.current, height + bottomOffset);
  }, [height, bottomOffset]);

  return (
    <ScrollView ref={area} keyboardShouldPersistTaps="handled" {...props}>
      {children}
      {height > 0 && <View style={{ height: height + bottomOffset }} />}
    </ScrollView>
  );
}
