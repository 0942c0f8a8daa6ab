import { useEffect, useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react';
import { useWindowDimensions } from 'react-native';
import { useTapGesture, type PanGestureActiveEvent } from 'react-native-gesture-handler';
import { cancelAnimation, ReduceMotion, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { clamp } from '@/core/clamp';
import { createListeners } from '@/core/createListeners';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { usePanGesture } from '@/platform/input/panGesture';
import { swallowClickOfThisPress } from '@/platform/input/pressIn';
import { directionSign, isRTL } from '@/ui/layout/direction';
import { settlesOpen, sidePanelWidth } from '@/ui/panels/sidePanelRules';

const SLIDE_SPRING = { duration: 320, dampingRatio: 1, overshootClamping: true, reduceMotion: ReduceMotion.System };
const SLOP = 10;
const EDGE_STRIP = isRTL ? { right: 0, width: 24 } : { left: 0, width: 24 };

/** Whether the panel has settled open. It says nothing about a panel that is moving. */
function createOpenState() {
  const { subscribe, notify } = createListeners();
  let isOpen = false;
  return {
    subscribe,
    isOpen: () => isOpen,
    set: (value: boolean) => {
      if (value === isOpen) return;
      isOpen = value;
      notify();
    },
  };
}

export type SidePanelMotion = ReturnType<typeof useSidePanelMotion>;

type Options = {
  /** Runs each time the panel sets off toward open. */
  onOpened?: () => void;
  edgeSwipeEnabled?: boolean;
};

/** The motion of a `SidePanel`, shared with the screen that owns it. `shift` runs from 0 to `panelWidth`. */
export function useSidePanelMotion({ onOpened, edgeSwipeEnabled = true }: Options = {}) {
  const panelWidth = sidePanelWidth(useWindowDimensions());
  const shift = useSharedValue(0);
  const dragStart = useSharedValue(0);
  const [openState] = useState(createOpenState);
  const setOpen = openState.set;

  const latestOnOpened = useRef(onOpened);
  useLayoutEffect(() => {
    latestOnOpened.current = onOpened;
  });

  // Also once it has opened: the window may have turned on the way.
  useEffect(() => {
    const fitWindow = () => {
      if (openState.isOpen()) shift.set(panelWidth);
    };
    fitWindow();
    return openState.subscribe(fitWindow);
  }, [openState, shift, panelWidth]);

  const handleSettleStart = (toOpen: boolean) => {
    dismissKeyboard();
    if (toOpen) latestOnOpened.current?.();
  };

  const settle = (toOpen: boolean, velocity: number, onSettled?: () => void) => {
    'worklet';
    scheduleOnRN(handleSettleStart, toOpen);
    shift.set(
      withSpring(toOpen ? panelWidth : 0, { ...SLIDE_SPRING, velocity }, (finished) => {
        if (!finished) return;
        scheduleOnRN(setOpen, toOpen);
        if (onSettled) scheduleOnRN(onSettled);
      }),
    );
  };

  const takeOver = () => {
    'worklet';
    scheduleOnRN(swallowClickOfThisPress);
    cancelAnimation(shift);
    dragStart.set(shift.get());
  };

  const follow = ({ translationX }: PanGestureActiveEvent) => {
    'worklet';
    shift.set(clamp(dragStart.get() + translationX * directionSign, 0, panelWidth));
  };

  const release = ({ velocityX }: PanGestureActiveEvent) => {
    'worklet';
    const velocity = velocityX * directionSign;
    settle(settlesOpen(shift.get(), panelWidth, velocity), velocity);
  };

  const openTap = useTapGesture({
    onBegin: () => {
      'worklet';
      scheduleOnRN(swallowClickOfThisPress);
      settle(true, 0);
    },
  });

  const closeTap = useTapGesture({
    maxDistance: SLOP,
    onActivate: () => {
      'worklet';
      settle(false, 0);
    },
  });

  const drag = usePanGesture({
    activeOffsetX: [-SLOP, SLOP],
    failOffsetY: [-SLOP, SLOP],
    onActivate: takeOver,
    onUpdate: follow,
    onDeactivate: release,
  });

  const edgeSwipe = usePanGesture({
    enabled: edgeSwipeEnabled,
    hitSlop: EDGE_STRIP,
    activeOffsetX: SLOP * directionSign,
    failOffsetY: [-SLOP, SLOP],
    onActivate: takeOver,
    onUpdate: follow,
    onDeactivate: release,
  });

  return {
    shift,
    panelWidth,
    openState,
    open: () => settle(true, 0),
    /** `onSettled` runs once the panel rests closed, and not if it is turned back on the way. */
    close: (onSettled?: () => void) => settle(false, 0, onSettled),
    /** Attach `edgeSwipe` with `touchAction="pan-y"`, or a browser stops scrolling what lies inside. */
    gestures: { openTap, closeTap, drag, edgeSwipe },
  };
}

export function useIsSidePanelOpen({ openState }: SidePanelMotion): boolean {
  return useSyncExternalStore(openState.subscribe, openState.isOpen);
}
