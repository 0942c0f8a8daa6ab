import { useEffect, useRef, useState } from 'react';
import { lastFocusIn } from '@/platform/input/focusLayers.web';

/** Gives the `ref` for a screen's view. Once it shows again, the focus is back where it was when it was covered. */
export function useFocusReturn(isShown: boolean): (view: unknown) => void {
  const [view, setView] = useState<unknown>(null);
  const leftAt = useRef<HTMLElement>(undefined);

  useEffect(() => {
    if (!isShown || !(view instanceof HTMLElement)) return;
    if (document.activeElement === document.body) leftAt.current?.focus({ preventScroll: true });
    return () => {
      leftAt.current = lastFocusIn(view);
    };
  }, [isShown, view]);

  return setView;
}
