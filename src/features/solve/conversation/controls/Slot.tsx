import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { inertProps } from '@/platform/input/inert';
import { SPACE } from '@/ui/theme/tokens';

type Props = {
  isOpen: boolean;
  duration: number;
  /** Without one, the slot takes the room that is free. */
  width?: number;
  children: ReactNode;
};

/** A place in the step bar that opens and closes, with the gap after it. */
export function Slot({ isOpen, duration, width, children }: Props) {
  const presence = useSharedValue(isOpen ? 1 : 0);
  const [hasContent, setHasContent] = useState(isOpen);
  if (isOpen && !hasContent) setHasContent(true);

  useEffect(() => {
    presence.set(withTiming(isOpen ? 1 : 0, { duration }));
    if (isOpen) return;
    const timer = setTimeout(() => setHasContent(false), duration);
    return () => clearTimeout(timer);
  }, [isOpen, duration, presence]);

  const opening = useAnimatedStyle(() => ({
    opacity: presence.get(),
    marginEnd: presence.get() * SPACE.md,
    width: presence.get() * (width ?? 0),
    flexGrow: width ? 0 : presence.get(),
  }));

  return (
    <Animated.View {...inertProps(!isOpen)} aria-hidden={!isOpen} style={[styles.slot, opening]}>
      {hasContent && children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({ slot: { minWidth: 0 } });
