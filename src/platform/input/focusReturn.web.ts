import { useEffect, useRef, useState } from 'react';
import { beginMode } from '@/platform/input/focusLayers.web';
import { isTextField, lastFocusWhere, returnFocus, type FocusPlace } from '@/platform/input/focusPlace.web';

/** Gives the `ref` for a screen's view. Once it shows again, the focus is back where it was when it was covered. */
export function useFocusReturn(isShown: boolean): (view: unknown) => void {
  const [view, setView] = useState<unknown>(null);
  const leftAt = useRef<FocusPlace>(undefined);

  useEffect(() => {
    if (!isShown || !(view instanceof HTMLElement)) return;
    // A press that led back is still under way, and would take the focus off again.
    const frame = requestAnimationFrame(() => {
      if (document.activeElement === document.body && leftAt.current) returnFocus(leftAt.current);
    });
    return () => {
      cancelAnimationFrame(frame);
      const place = lastFocusWhere((control) => view.contains(control));
      // A text field would call the keyboard.
      leftAt.current = place && !isTextField(place.control) ? place : undefined;
    };
  }, [isShown, view]);

  return setView;
}

/** For the controls of a mode, such as a selection's: once they have gone, the focus is back on what began the mode. */
export function useFocusReturnFromMode(): void {
  useEffect(() => beginMode(), []);
}
