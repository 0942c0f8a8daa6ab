import { useEffect, useEffectEvent } from 'react';
import {
  Easing,
  ReduceMotion,
  useAnimatedProps,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets';
import { dismissKeyboard, useKeyboardMotion } from '@/platform/input/keyboard';

const BLUR_INTENSITY = 30;
const KEYBOARD_WAIT_MS = 250;
const ENTER_SPRING = { damping: 18, stiffness: 260, mass: 0.8 };
// These two short fades are what reduced motion leaves, so the animation library must not skip them.
const CALM_ENTRY = { duration: 150, reduceMotion: ReduceMotion.Never };
const EXIT = { duration: 160, easing: Easing.in(Easing.quad), reduceMotion: ReduceMotion.Never };

type Options = { visible: boolean; opensKeyboard: boolean; onHidden: () => void };

/** The entry, the exit and the lift above the keyboard of a dialog that is on the modal layer. */
export function useDialogMotion({ visible, opensKeyboard, onHidden }: Options) {
  const isMotionReduced = useReducedMotion();
  const progress = useSharedValue(0);
  const keyboardHeight = useSharedValue(0);
  const isAwaitingKeyboard = useSharedValue(false);
  const isHoldingAboveKeyboard = useSharedValue(false);

  const enter = () => {
    'worklet';
    isAwaitingKeyboard.set(false);
    progress.set(isMotionReduced ? withTiming(1, CALM_ENTRY) : withSpring(1, ENTER_SPRING));
  };

  const enterIfAwaiting = () => {
    'worklet';
    if (isAwaitingKeyboard.get()) enter();
  };

  const show = useEffectEvent(() => {
    if (!opensKeyboard) return void enter();
    isAwaitingKeyboard.set(true);
    const timer = setTimeout(() => scheduleOnUI(enterIfAwaiting), KEYBOARD_WAIT_MS);
    return () => clearTimeout(timer);
  });

  const hide = useEffectEvent(() => {
    isAwaitingKeyboard.set(false);
    dismissKeyboard();
    progress.set(
      withTiming(0, EXIT, (isFinished) => {
        'worklet';
        if (isFinished) scheduleOnRN(onHidden);
      }),
    );
  });

  useEffect(() => (visible ? show() : hide()), [visible, opensKeyboard]);

  useKeyboardMotion({
    onStart: ({ height }) => {
      'worklet';
      if (!isAwaitingKeyboard.get() || height === 0) return;
      // The card enters above the keyboard's final height instead of riding up with it.
      isHoldingAboveKeyboard.set(true);
      keyboardHeight.set(height);
      enter();
    },
    onMove: ({ height }) => {
      'worklet';
      if (!isHoldingAboveKeyboard.get()) keyboardHeight.set(height);
    },
    onInteractive: ({ height }) => {
      'worklet';
      keyboardHeight.set(height);
    },
    onEnd: ({ height }) => {
      'worklet';
      isHoldingAboveKeyboard.set(false);
      keyboardHeight.set(height);
    },
  });

  const blur = useAnimatedProps(() => ({ intensity: BLUR_INTENSITY * Math.min(progress.get(), 1) }));
  const scrim = useAnimatedStyle(() => ({ opacity: Math.min(progress.get(), 1) }));
  const keyboardRoom = useAnimatedStyle(() => ({ height: keyboardHeight.get() }));
  const card = useAnimatedStyle(() => ({
    opacity: Math.min(1.4 * progress.get(), 1),
    transform: [{ scale: 0.92 + 0.08 * progress.get() }],
  }));

  return { blur, scrim, keyboardRoom, card };
}
