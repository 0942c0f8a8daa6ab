import { AppState } from 'react-native';

/** In a browser the app is in the background while its tab is hidden. */
export type AppStatus = 'active' | 'inactive' | 'background';

function toStatus(state: string | null | undefined): AppStatus {
  return state === 'inactive' || state === 'background' ? state : 'active';
}

export function currentAppState(): AppStatus {
  return toStatus(AppState.currentState);
}

export function onAppStateChange(listener: (state: AppStatus) => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => listener(toStatus(state)));
  return () => subscription.remove();
}

/** Calls back each time the app becomes active after it was not. */
export function onReturnToForeground(listener: () => void): () => void {
  let lastState = currentAppState();
  return onAppStateChange((state) => {
    const hasReturned = state === 'active' && lastState !== 'active';
    lastState = state;
    if (hasReturned) listener();
  });
}

/** A browser never warns. */
export function onMemoryWarning(listener: () => void): () => void {
  const subscription = AppState.addEventListener('memoryWarning', listener) as { remove: () => void } | undefined;
  return () => subscription?.remove();
}
