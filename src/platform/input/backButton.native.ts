import { BackHandler } from 'react-native';
import type { AddBackHandler } from '@/platform/input/backButton.types';

export const addBackHandler: AddBackHandler = (handler, { lowest = false } = {}) => {
  // On a phone the navigation container already is the lowest handler.
  if (lowest) return () => {};
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
};
