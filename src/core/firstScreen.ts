import { useSyncExternalStore } from 'react';
import { createListeners } from '@/core/createListeners';

const { subscribe, notify } = createListeners();
let isDone = false;

/** The shell says so once the first screen shows and has its data. */
export function markFirstScreenDone() {
  isDone = true;
  notify();
}

/** For work that would otherwise compete with the first screen. */
export function afterFirstScreen(): Promise<void> {
  return new Promise((resolve) => (isDone ? resolve() : subscribe(resolve)));
}

export function useIsFirstScreenDone(): boolean {
  return useSyncExternalStore(subscribe, () => isDone);
}
