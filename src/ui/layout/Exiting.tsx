import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { inertProps } from '@/platform/input/inert';

const EXIT_MS = 110;

type Part = { id: string; children: ReactNode };
type Props = Part & { duration?: number; style?: StyleProp<ViewStyle> };

/**
 * With a new `id`, the children of the old one fade out where they stand.
 * The library's exit animations won't do: in a browser they put a part back where it was when it last rendered.
 */
export function Exiting({ id, children, duration = EXIT_MS, style }: Props) {
  const [current, setCurrent] = useState<Part>({ id, children });
  const [leaving, setLeaving] = useState<Part>();
  if (current.id !== id) setLeaving(current);
  if (current.id !== id || current.children !== children) setCurrent({ id, children });

  useEffect(() => {
    if (!leaving) return;
    const timer = setTimeout(() => setLeaving(undefined), duration);
    return () => clearTimeout(timer);
  }, [leaving, duration]);

  return (leaving ? [leaving, current] : [current]).map((part) => (
    <Layer key={part.id} isLeaving={part === leaving} duration={duration} style={style}>
      {part.children}
    </Layer>
  ));
}

function Layer({ isLeaving, duration, style, children }: Omit<Props, 'id'> & { isLeaving: boolean }) {
  const presence = useSharedValue(1);
  useEffect(() => presence.set(isLeaving ? withTiming(0, { duration }) : 1), [presence, isLeaving, duration]);
  const fading = useAnimatedStyle(() => ({ opacity: presence.get() }));

  return (
    <Animated.View
      aria-hidden={isLeaving}
      {...(isLeaving && inertProps(true))}
      style={[style, isLeaving && styles.leaving, fading]}
    >
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({ leaving: { position: 'absolute', top: 0, start: 0, end: 0 } });
