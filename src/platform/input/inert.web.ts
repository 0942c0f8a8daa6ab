import { useLayoutEffect, useState } from 'react';

/** The props of a view whose content takes neither the pointer nor the keyboard for the time being. */
export function inertProps(isInert: boolean): object {
  return { inert: isInert };
}

function keepAlive(element: HTMLElement) {
  element.inert = false;
  return () => {
    element.inert = true;
    // Else, should the screen around it go too, the library puts the leaving view back, on top of what comes next.
    queueMicrotask(() => Object.assign(element.parentElement ?? {}, { removedAfterAnimation: true }));
  };
}

/** The `ref` for a view inside one with an exit animation, during which it stays in the page and would hold the focus. */
export function useInertOnceRemoved(): (view: unknown) => void {
  const [view, setView] = useState<unknown>(null);
  useLayoutEffect(() => (view instanceof HTMLElement ? keepAlive(view) : undefined), [view]);
  return setView;
}
