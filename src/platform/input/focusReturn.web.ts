import { useEffect, useRef, useState } from 'react';
import { lastFocusIn } from '@/platform/input/focusLayers.web';

/** Gives the `ref` for a screen's view. Once it shows again, the focus is back where it was when it was covered. */
export function useFocusReturn(isShown: boolean): (view: unknown) => void {
  const [view, setView] = useState<unknown>(null);
  const leftAt = useRef<HTMLElement>(undefined);

  useEffect(() => {
    if (!isShown || !(view instanceof HTMLElement)) return;
    // A press that led back is still under way, and would take the focus off again.
    const frame = requestAnimationFrame(() => {
      if (document.activeElement === document.body) leftAt.current?.focus({ preventScroll: true });
    });
    return () => {
      cancelAnimationFrame(frame);
      leftAt.current = lastFocusIn(view);
    };
  }, [isShown, view]);

  return setView;
}
