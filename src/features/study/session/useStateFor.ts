import { useState } from 'react';

/**
 * State that belongs to `owner` and starts afresh when that changes. The setter that a render hands out stays tied to
 * that render's owner, so a result that comes late can't land on the next one.
 */
export function useStateFor<State extends object>(owner: string | number, initial: State | (() => State)) {
  const begin = () => ({ owner, state: typeof initial === 'function' ? initial() : initial });
  const [latest, setHeld] = useState(begin);
  const held = latest.owner === owner ? latest : begin();
  if (held !== latest) setHeld(held);

  function update(changes: Partial<State>) {
    setHeld((before) => (before.owner === owner ? { owner, state: { ...before.state, ...changes } } : before));
  }

  return [held.state, update] as const;
}
