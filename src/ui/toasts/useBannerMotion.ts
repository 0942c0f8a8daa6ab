import { useEffect, useEffectEvent, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { useCompetingGestures, useTapGesture } from 'react-native-gesture-handler';
import { Easing, useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets';
import { usePanGesture } from '@/platform/input/panGesture';
import { autoHideMs, isDismissingSwipe, rubberBand } from '@/ui/toasts/bannerRules';
import type { BannerContent } from '@/ui/toasts/toastOptions';

const ESTIMATED_HEIGHT = 140;
const OFFSCREEN_GAP = 40;
const PRESSED_SCALE = 0.97;
/** A finger that travels further is swiping, not tapping. */
const TAP_SLACK = 10;
const ENTRY_SPRING = { damping: 18, stiffness: 220, mass: 0.9 };
const SETTLE_SPRING = { damping: 20, stiffness: 260, mass: 1 };
const PRESS_SPRING = { damping: 20, stiffness: 400, mass: 1 };
const EXIT_MS = 260;

/** A banner's life: it springs in, waits, answers to the finger, and slides away exactly once. */
export function useBannerMotion({ action, duration }: BannerContent, topInset: number, onDismissed: () => void) {
  const translateY = useSharedValue(-(topInset + ESTIMATED_HEIGHT));
  const height = useSharedValue(ESTIMATED_HEIGHT);
  const scale = useSharedValue(0.94);
  const isLeaving = useSharedValue(false);
  // A new record for every touch, so that even the shortest one gives the banner its full time again.
  const [hold, setHold] = useState({ isHeld: false });
  const [hasLeft, setHasLeft] = useState(false);

  const startAutoHide = () => setHold({ isHeld: false });
  const pauseAutoHide = () => setHold({ isHeld: true });
  const reportExit = () => setHasLeft(true);
  const runAction = () => action?.onPress();

  // Only ever run on the animation runtime, where testing and setting `isLeaving` are one step.
  const slideAway = () => {
    'worklet';
    if (isLeaving.get()) return;
    isLeaving.set(true);
    const offscreen = -(topInset + height.get() + OFFSCREEN_GAP);
    translateY.set(
      withTiming(offscreen, { duration: EXIT_MS, easing: Easing.in(Easing.cubic) }, () => {
        'worklet';
        scheduleOnRN(reportExit);
      }),
    );
  };

  const actAndSlideAway = () => {
    'worklet';
    if (isLeaving.get()) return;
    scheduleOnRN(runAction);
    slideAway();
  };

  const dismiss = () => scheduleOnUI(slideAway);
  const onTimeUp = useEffectEvent(dismiss);
  const onLeft = useEffectEvent(onDismissed);

  useEffect(() => {
    if (isLeaving.get()) return;
    translateY.set(withSpring(0, ENTRY_SPRING));
    scale.set(withSpring(1, ENTRY_SPRING));
  }, [isLeaving, scale, translateY]);

  useEffect(() => {
    if (hold.isHeld) return;
    const timer = setTimeout(() => onTimeUp(), autoHideMs({ action, duration }));
    return () => clearTimeout(timer);
  }, [hold, action, duration, topInset]);

  useEffect(() => {
    if (hasLeft) onLeft();
  }, [hasLeft]);

  const pan = usePanGesture({
    activeOffsetY: [-4, 4],
    failOffsetX: [-30, 30],
    onBegin: () => {
      'worklet';
      if (isLeaving.get()) return;
      scale.set(withSpring(PRESSED_SCALE, PRESS_SPRING));
      scheduleOnRN(pauseAutoHide);
    },
    onUpdate: ({ translationY }) => {
      'worklet';
      if (!isLeaving.get()) translateY.set(translationY < 0 ? translationY : rubberBand(translationY));
    },
    onDeactivate: ({ translationY, velocityY }) => {
      'worklet';
      if (isLeaving.get()) return;
      if (isDismissingSwipe(translationY, velocityY)) slideAway();
      else translateY.set(withSpring(0, SETTLE_SPRING));
    },
    onFinalize: () => {
      'worklet';
      scale.set(withSpring(1, PRESS_SPRING));
      if (!isLeaving.get()) scheduleOnRN(startAutoHide);
    },
  });

  const actionTap = useTapGesture({
    testID: 'notification-banner-action',
    maxDistance: TAP_SLACK,
    onActivate: actAndSlideAway,
  });

  const bannerTap = useTapGesture({
    testID: 'notification-banner',
    maxDistance: TAP_SLACK,
    requireToFail: actionTap,
    onActivate: slideAway,
  });

  const bannerGesture = useCompetingGestures(pan, bannerTap);
  const style = useAnimatedStyle(() => ({ transform: [{ translateY: translateY.get() }, { scale: scale.get() }] }));

  return {
    style,
    bannerGesture,
    actionTap,
    startAutoHide,
    pauseAutoHide,
    dismiss,
    activate: () => scheduleOnUI(actAndSlideAway),
    onLayout: (event: LayoutChangeEvent) => height.set(event.nativeEvent.layout.height),
  };
}
