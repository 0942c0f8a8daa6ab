import { useEffect } from 'react';
import { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { clamp } from '@/core/clamp';
import { usePanGesture } from '@/platform/input/panGesture';
import { swallowClickOfThisPress } from '@/platform/input/pressIn';
import type { indicatorGeometry } from '@/shell/tabs/indicatorGeometry';
import { directionSign } from '@/ui/layout/direction';

const SPRING = { damping: 28, stiffness: 300, mass: 1 };

/** The indicator springs to the focused tab, and can be dragged to another. */
export function useIndicator(
  { first, last, positionOf, nearestTab }: ReturnType<typeof indicatorGeometry>,
  focusedTab: number,
  onChoose: (tab: number) => void,
) {
  const restingPosition = positionOf(focusedTab);
  const position = useSharedValue(restingPosition);
  const dragStart = useSharedValue(0);

  useEffect(() => position.set(withSpring(restingPosition, SPRING)), [position, restingPosition]);

  function handleDrop(droppedAt: number, wasCancelled: boolean) {
    const tab = wasCancelled ? focusedTab : nearestTab(droppedAt);
    if (tab === focusedTab) position.set(withSpring(restingPosition, SPRING));
    else onChoose(tab);
  }

  const drag = usePanGesture({
    onActivate: () => {
      'worklet';
      dragStart.set(position.get());
      scheduleOnRN(swallowClickOfThisPress);
    },
    onUpdate: ({ translationX }) => {
      'worklet';
      position.set(clamp(dragStart.get() + translationX * directionSign, first, last));
    },
    onDeactivate: ({ canceled }) => {
      'worklet';
      scheduleOnRN(handleDrop, position.get(), canceled);
    },
  });

  const motion = useAnimatedStyle(() => ({ transform: [{ translateX: position.get() * directionSign }] }));

  return { drag, motion };
}
