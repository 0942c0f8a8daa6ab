import { useEffect, useEffectEvent, type ReactNode } from 'react';

/** Draws a part of a streamed answer at once, and tells when it is there. */
export function FadeSlideIn({ onComplete, children }: { onComplete?: () => void; children: ReactNode }) {
  const complete = useEffectEvent(() => onComplete?.());
  useEffect(() => complete(), []);
  return children;
}
