import { useEffect, useState } from 'react';

/** True while `isShown` is, and for `exitMs` longer, so that what leaves stays mounted for its animation. */
export function useLingering(isShown: boolean, exitMs: number): boolean {
  const [isMounted, setIsMounted] = useState(isShown);
  if (isShown && !isMounted) setIsMounted(true);

  useEffect(() => {
    if (isShown || !isMounted) return;
    const timer = setTimeout(() => setIsMounted(false), exitMs);
    return () => clearTimeout(timer);
  }, [isShown, isMounted, exitMs]);

  return isMounted;
}
