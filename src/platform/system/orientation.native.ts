import { lockAsync, OrientationLock } from 'expo-screen-orientation';

export function lockToPortrait() {
  lockAsync(OrientationLock.PORTRAIT_UP).catch((error) => console.warn('Could not lock the orientation:', error));
}
