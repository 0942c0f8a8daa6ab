import { type ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { Easing } from 'react-native-reanimated';
import { Appear } from '@/ui/feedback/Appear';

export const SCENE_EASING = Easing.bezier(0.33, 1, 0.68, 1);

const LEAD_MS = 68;

/** The delay of a list's row, so that rows enter one after another. */
export function staggerDelay(index: number) {
  return Math.min(index, 6) * 22;
}

type Props = { delay?: number; style?: StyleProp<ViewStyle>; children: ReactNode };

/** Lets a scene's content rise into place as it fades in. */
export function Entering({ delay = 0, ...props }: Props) {
  return <Appear {...props} delay={LEAD_MS + delay} duration={220} rise={8} easing={SCENE_EASING} />;
}
