import { useState } from 'react';

/**
 * State that belongs to `owner` and starts afresh when that changes. The setter that a render hands out stays tied to
 * that render's owner, so a result that comes late can't land on the next one.
 */
export function useStateFor<State extends object>(owner: string | number, initial: State) {
  const [held, setHeld] = useState({ owner, state: initial });
  if (held.owner !== owner) setHeld({ owner, state: initial });

  function update(changes: Partial<State>) {
    setHeld((before) => (before.owner === owner ? { owner, state: { ...before.state, ...changes } } : before));
  }

  return [held.owner === owner ? held.state : initial, update] as const;
}
