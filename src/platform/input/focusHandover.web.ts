import { useRef } from 'react';

/** Gives the `ref` for the view around a button that gets mounted anew. A focus on the old one goes to the new one. */
export function useFocusHandover(): (view: unknown) => void {
  const mounted = useRef<HTMLElement>(undefined);
  const hadFocus = useRef(false);

  return (view) => {
    if (!(view instanceof HTMLElement)) {
      hadFocus.current = mounted.current?.contains(document.activeElement) ?? false;
      return;
    }
    mounted.current = view;
    const isFocusLost = hadFocus.current && document.activeElement === document.body;
    if (isFocusLost) view.querySelector('button')?.focus({ preventScroll: true });
  };
}
