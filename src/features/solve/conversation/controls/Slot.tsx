import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { inertProps } from '@/platform/input/inert';
import { SPACE } from '@/ui/theme/tokens';

const GAP = SPACE.md;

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
    width: presence.get() * ((width ?? 0) + GAP),
    flexGrow: width ? 0 : presence.get(),
  }));

  return (
    <Animated.View {...inertProps(!isOpen)} aria-hidden={!isOpen} style={opening}>
      {hasContent && <View style={styles.content}>{children}</View>}
    </Animated.View>
  );
}

const styles = StyleSheet.create({ content: { marginEnd: GAP } });
