import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

/** A browser changes screens without a transition, so a screen has arrived as soon as it is the focused one. */
export function useScreenArrival(onArrival: () => void): void {
  const isFocused = useIsFocused();
  const arrive = useEffectEvent(onArrival);
  useEffect(() => {
    if (isFocused) arrive();
  }, [isFocused]);
}
