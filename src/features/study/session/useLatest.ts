import { useLayoutEffect, useRef } from 'react';

/** For code that goes on after an `await`: reads the value as it is by then, or null once the screen has gone. */
export function useLatest<Value>(value: Value): () => Value | null {
  const latest = useRef<Value | null>(value);
  useLayoutEffect(() => {
    latest.current = value;
    return () => void (latest.current = null);
  }, [value]);
  return () => latest.current;
}
