import type { ReactNode } from 'react';
import { SCENE_EASING } from '@/features/onboarding/scene/Entering';
import { Appear } from '@/ui/feedback/Appear';

/** The intro's entrance: slower and further than a step's. */
export function FadeUp(props: { delay: number; children: ReactNode }) {
  return <Appear {...props} duration={600} rise={16} easing={SCENE_EASING} />;
}
