import { useEffect, useState } from 'react';

/** By place: what stands there now, and what was lost there unsent, as when its user's session ended. */
const typed = new Map<string, unknown>();
const kept = new Map<string, unknown>();
let owner: string | null = null;

/** What was typed at `place` and lost unsent. It is there until something stands there again. */
export const unsentText = <Text>(place: string) => kept.get(place) as Text | undefined;

/**
 * Keeps what is typed at `place`, should the session end before it is sent: an expired login strikes at any moment. The
 * same user finds it there again with `unsentText`. Nothing is kept of an `undefined`.
 */
export function useUnsentText(place: string, text: unknown) {
  useEffect(() => {
    if (text === undefined) return;
    kept.delete(place);
    typed.set(place, text);
    return () => void typed.delete(place);
  }, [place, text]);
}

/** State that begins with what was left unsent at `place`, and is kept there once it has changed. */
export function useUnsentState<Value>(place: string, initial: Value | (() => Value)) {
  const [untouched] = useState(initial);
  const [value, setValue] = useState(() => unsentText<Value>(place) ?? untouched);
  useUnsentText(place, value === untouched ? undefined : value);
  return [value, setValue] as const;
}

/** For what leaves the screen by accident, such as a stray tap or swipe, or comes back refused. */
export function keepUnsentText(place: string, text = typed.get(place)) {
  if (text !== undefined) kept.set(place, text);
}

/** In memory only, since the next user of the device may be another. */
export function reserveUnsentTextsFor(userId: string | null) {
  owner = userId;
  typed.forEach((text, place) => kept.set(place, text));
}

export function dropUnsentTextsOfOthers(userId: string) {
  if (userId !== owner) kept.clear();
  owner = userId;
}
