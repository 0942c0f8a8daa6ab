import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import { isRTL } from '@/ui/layout/direction';

const GROW = { duration: 300, easing: Easing.out(Easing.ease) };
const FADE = { duration: 200 };

type Props = { progress: number; completed: boolean; color: string };

/** A bar behind a row's content. It never moves back, and fades once it is full. */
export function ProgressFill({ progress, completed, color }: Props) {
  const percent = completed ? 100 : progress;
  const [highest, setHighest] = useState(percent);
  if (percent > highest) setHighest(percent);

  const scale = useSharedValue(percent / 100);
  const opacity = useSharedValue(completed ? 0 : 1);
  useEffect(() => {
    scale.set(withTiming(highest / 100, GROW));
    if (completed) opacity.set(withDelay(GROW.duration, withTiming(0, FADE)));
  }, [highest, completed, scale, opacity]);

  const motion = useAnimatedStyle(() => ({ opacity: opacity.get(), transform: [{ scaleX: scale.get() }] }));
  return <Animated.View style={[StyleSheet.absoluteFill, styles.fill, { backgroundColor: color }, motion]} />;
}

const styles = StyleSheet.create({ fill: { transformOrigin: isRTL ? 'right' : 'left', pointerEvents: 'none' } });
