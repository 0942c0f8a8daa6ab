import Constants from 'expo-constants';
import type { DeviceFacts } from '@/platform/system/device.types';

export const device: DeviceFacts = {
  isPhysical: false,
  modelId: null,
  name: null,
  appVersion: Constants.expoConfig?.version ?? null,
};
