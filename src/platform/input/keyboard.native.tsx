import type { ReactNode, Ref } from 'react';
import { Keyboard } from 'react-native';
import * as Controller from 'react-native-keyboard-controller';
import { useDerivedValue, type DerivedValue } from 'react-native-reanimated';
import type {
  KeyboardAwareScrollViewProps,
  KeyboardMotionHandlers,
  KeyboardState,
} from '@/platform/input/keyboard.types';

export function KeyboardProvider({ children }: { children: ReactNode }) {
  return <Controller.KeyboardProvider>{children}</Controller.KeyboardProvider>;
}

export function useKeyboard(): KeyboardState {
  const { isVisible, height } = Controller.useKeyboardState();
  return { isShown: isVisible, height: isVisible ? height : 0 };
}

export function dismissKeyboard() {
  Keyboard.dismiss();
}

/** Resolves once the keyboard is down. The field keeps the focus, so that the layout around it stays put. */
export function hideKeyboard(): Promise<void> {
  return Controller.KeyboardController.dismiss({ keepFocus: true });
}

export function onKeyboardWillHide(listener: () => void): () => void {
  const subscription = Controller.KeyboardEvents.addListener('keyboardWillHide', listener);
  return () => subscription.remove();
}

/** The handlers of the first render are kept: let them work on shared values. */
export function useKeyboardMotion(handlers: KeyboardMotionHandlers) {
  Controller.useGenericKeyboardHandler(handlers, []);
}

export function useAnimatedKeyboardHeight(): DerivedValue<number> {
  const { height: translation } = Controller.useReanimatedKeyboardAnimation();
  return useDerivedValue(() => -translation.get());
}

export function KeyboardAwareScrollView({ ref, ...props }: KeyboardAwareScrollViewProps) {
  const handle = ref as Ref<Controller.KeyboardAwareScrollViewRef>;
  return <Controller.KeyboardAwareScrollView ref={handle} keyboardShouldPersistTaps="handled" {...props} />;
}
