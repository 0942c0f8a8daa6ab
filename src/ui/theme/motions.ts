import { Easing, withSpring, withTiming } from 'react-native-reanimated';
import { tensionSpring } from '@/ui/theme/springs';

/** Gives the animation that takes a shared value to `to`. */
export type Motion = (to: number) => number;

export function timed(duration: number): Motion {
  return (to) => withTiming(to, { duration, easing: Easing.out(Easing.quad) });
}

export function sprung(spring: Parameters<typeof tensionSpring>[0]): Motion {
  return (to) => withSpring(to, tensionSpring(spring));
}
