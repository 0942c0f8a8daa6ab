import { useEffect, type EffectCallback } from 'react';
import { useIsScreenFocused } from '@/ui/focus/useIsScreenFocused';

/** Keeps `effect` in force while the screen is focused. A new `effect` runs anew; an opening sheet changes nothing. */
export function useScreenFocusEffect(effect: EffectCallback): void {
  const isFocused = useIsScreenFocused();
  useEffect(() => (isFocused ? effect() : undefined), [isFocused, effect]);
}
