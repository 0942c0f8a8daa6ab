import type { ReactNode } from 'react';
import { Rising } from '@/features/onboarding/scene/Entering';

/** The intro's entrance: slower and further than a step's. */
export function FadeUp(props: { delay: number; children: ReactNode }) {
  return <Rising {...props} duration={600} rise={16} />;
}
