import { nativeApplicationVersion } from 'expo-application';
import Constants from 'expo-constants';
import * as Device from 'expo-device';
import type { DeviceFacts } from '@/platform/system/device.types';

export const device: DeviceFacts = {
  isPhysical: Device.isDevice,
  modelId: typeof Device.modelId === 'string' ? Device.modelId : null,
  name: Device.deviceName,
  appVersion: nativeApplicationVersion ?? Constants.expoConfig?.version ?? null,
};
