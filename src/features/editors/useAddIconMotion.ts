import { useEffect } from 'react';
import { useAnimatedStyle, useSharedValue, withSequence, withTiming } from 'react-native-reanimated';
import type { EditorLook } from '@/features/editors/editorKinds';
import { sprung } from '@/ui/theme/motions';

const SPRING = sprung({ friction: 8, tension: 40 });
const TURN = { duration: 250 };

/** The plus of the header and of the empty state. It turns into a cross while there is something to close. */
export function useAddIconMotion(motion: EditorLook['addIconMotion'], isSheetOpen: boolean, isSelecting: boolean) {
  const turn = useSharedValue(0);
  const pop = useSharedValue(1);

  useEffect(() => {
    const springsRound = isSheetOpen && motion === 'spring';
    turn.set(springsRound ? SPRING(1) : withTiming(isSheetOpen || isSelecting ? 1 : 0, TURN));
    if (isSheetOpen && !springsRound) pop.set(withSequence(SPRING(0.95), SPRING(1)));
  }, [motion, isSheetOpen, isSelecting, turn, pop]);

  const header = useAnimatedStyle(() => ({
    transform: [{ rotate: `${45 * turn.get()}deg` }, { scale: motion === 'pop' ? pop.get() : 1 }],
  }));
  const emptyState = useAnimatedStyle(() => ({
    transform: [{ rotate: `${45 * turn.get()}deg` }, { scale: pop.get() }],
  }));

  return { header, emptyState: motion === 'spring' ? undefined : emptyState };
}
