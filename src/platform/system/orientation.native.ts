import { lockAsync, OrientationLock } from 'expo-screen-orientation';
import { onReturnToForeground } from '@/platform/system/appState';

function lock() {
  lockAsync(OrientationLock.PORTRAIT_UP).catch((error) => console.warn('Could not lock the orientation:', error));
}

export function lockToPortrait() {
  lock();
  // Swiped away while it plays, the app comes back in a new window, which turns freely.
  onReturnToForeground(lock);
}
