import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

/** A browser changes screens without a transition, so a screen has arrived as soon as it is the focused one. */
export function useScreenArrival(onArrival: () => void): void {
  const isFocused = useIsFocused();
  const arrive = useEffectEvent(onArrival);
  useEffect(() => {
    if (!isFocused) return;
    arrive();

    // A button that acts as it goes down has led here before its press is over, and the rest of that press
    // moves the page's focus. So the screen arrives once more at the release, unless a new press comes first.
    const watching = new AbortController();
    const options = { capture: true, once: true, signal: watching.signal };
    const stop = () => watching.abort();
    window.addEventListener('mouseup', () => arrive(), options);
    window.addEventListener('pointerdown', stop, options);
    return stop;
  }, [isFocused]);
}
