import { useEffect, useEffectEvent, useRef } from 'react';
import { useIsScreenFocused } from '@/ui/focus/useIsScreenFocused';

/** Reads again on every return to the screen. The first visit has its own read. */
export function useRefetchOnFocus(refetch: () => unknown) {
  const isFocused = useIsScreenFocused();
  const wasFocusedBefore = useRef(false);
  const readAgain = useEffectEvent(async () => await refetch());

  useEffect(() => {
    if (!isFocused) return;
    if (wasFocusedBefore.current) readAgain().catch((error) => console.error('ERROR - refetching on focus:', error));
    wasFocusedBefore.current = true;
  }, [isFocused]);
}
