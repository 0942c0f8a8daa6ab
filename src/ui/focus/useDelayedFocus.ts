import { useEffect, useRef } from 'react';
import type { TextInputRef } from '@/ui/controls/TextInput';

/** The ref for a field that takes the focus once what it stands in has settled, and only then calls the keyboard. */
export function useDelayedFocus(takesFocus: boolean, delayMs = 50) {
  const field = useRef<TextInputRef>(null);

  useEffect(() => {
    if (!takesFocus) return;
    const timer = setTimeout(() => field.current?.focus(), delayMs);
    return () => clearTimeout(timer);
  }, [takesFocus, delayMs]);

  return field;
}
