import { useEffect, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import {
  boundsOf,
  dockAfterRelease,
  dockedPoint,
  offscreenShift,
  placeInHeader,
  restingPlace,
  within,
} from '@/features/audio/nowPlaying/dockGeometry';
import { useDockPosition } from '@/features/audio/nowPlaying/useDockPosition';
import { reservePressForDrag } from '@/platform/input/dragPress';
import { usePanGesture } from '@/platform/input/panGesture';
import { takeHeaderRoom, useHeaderRoom } from '@/ui/header/headerRoom';

const SNAP_SPRING = { damping: 22, stiffness: 240, mass: 0.8 };
const PRESS_SPRING = { damping: 20, stiffness: 400, mass: 1 };
const PRESSED_SCALE = 1.04;
const DRAG_SLOP = 6;

/** The card slides in from its side, follows a drag, and docks at the nearer side. */
export function useCardMotion(isVisible: boolean) {
  const { width, height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const bounds = boundsOf(width, height, insets);
  const { positionRef, isLoaded, isMoved, savePosition } = useDockPosition();
  const room = useHeaderRoom();
  const place = placeInHeader(room, insets);
  const [headerX, headerY] = [place?.x, place?.y];
  const headerWidth = isMoved ? undefined : place?.width;
  const x = useSharedValue(bounds.left);
  const y = useSharedValue(bounds.lowest);
  const dragStart = useSharedValue({ x: 0, y: 0 });
  const scale = useSharedValue(1);
  const reveal = useSharedValue(0);

  useEffect(() => {
    if (!isLoaded) return;
    const docked = dockedPoint(positionRef.current ?? restingPlace(height), boundsOf(width, height, insets));
    const isInHeader = !positionRef.current && headerX !== undefined && headerY !== undefined;
    x.set(isInHeader ? headerX : docked.x);
    y.set(isInHeader ? headerY : docked.y);
  }, [isLoaded, positionRef, width, height, insets, headerX, headerY, x, y]);

  useEffect(() => (isVisible && headerWidth ? takeHeaderRoom(headerWidth) : undefined), [isVisible, headerWidth]);

  useEffect(() => reveal.set(withSpring(isVisible && isLoaded ? 1 : 0, SNAP_SPRING)), [isVisible, isLoaded, reveal]);

  const [isDragging, setIsDragging] = useState(false);
  useEffect(() => (isDragging ? reservePressForDrag() : undefined), [isDragging]);

  const drag = usePanGesture({
    minDistance: DRAG_SLOP,
    onBegin: () => {
      'worklet';
      dragStart.set({ x: x.get(), y: y.get() });
      scale.set(withSpring(PRESSED_SCALE, PRESS_SPRING));
    },
    onActivate: () => {
      'worklet';
      scheduleOnRN(setIsDragging, true);
    },
    onUpdate: ({ translationX, translationY }) => {
      'worklet';
      const at = within({ x: dragStart.get().x + translationX, y: dragStart.get().y + translationY }, bounds);
      x.set(at.x);
      y.set(at.y);
    },
    onDeactivate: ({ velocityX, velocityY }) => {
      'worklet';
      const dock = dockAfterRelease({ x: x.get(), y: y.get() }, { x: velocityX, y: velocityY }, bounds);
      const docked = dockedPoint(dock, bounds);
      x.set(withSpring(docked.x, { ...SNAP_SPRING, velocity: velocityX }));
      y.set(withSpring(docked.y, { ...SNAP_SPRING, velocity: velocityY }));
      scheduleOnRN(savePosition, dock);
    },
    onFinalize: () => {
      'worklet';
      scale.set(withSpring(1, PRESS_SPRING));
      scheduleOnRN(setIsDragging, false);
    },
  });

  const motion = useAnimatedStyle(() => ({
    transform: [
      { translateX: x.get() + (1 - reveal.get()) * offscreenShift(x.get(), bounds) },
      { translateY: y.get() },
      { scale: scale.get() },
    ],
  }));

  return { drag, motion, cardWidth: headerWidth ?? bounds.cardWidth };
}
