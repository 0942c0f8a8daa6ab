import { useEffect } from 'react';
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { sprung } from '@/ui/theme/motions';

const RISE = 10;
const pop = sprung({ friction: 6, tension: 100 });

type Entrance = { fadeMs: number; riseMs: number; fromScale?: number };

/** The style of a view that fades in and rises to its place when it is mounted. */
export function useEntrance({ fadeMs, riseMs, fromScale = 1 }: Entrance) {
  const opacity = useSharedValue(0);
  const offset = useSharedValue(RISE);
  const scale = useSharedValue(fromScale);

  useEffect(() => {
    opacity.set(withTiming(1, { duration: fadeMs }));
    offset.set(withTiming(0, { duration: riseMs }));
    scale.set(pop(1));
  }, [fadeMs, riseMs, opacity, offset, scale]);

  return useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ translateY: offset.get() }, { scale: scale.get() }],
  }));
}
