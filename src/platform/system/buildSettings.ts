import Constants from 'expo-constants';
import type { BuildSettings } from '@/platform/system/buildSettings.types';
import { hostAddresses } from '@/platform/system/hostAddresses';

/** What app.config.ts fixed, and checked, when the app was built. */
export const buildSettings: BuildSettings = { ...(Constants.expoConfig?.extra as BuildSettings), ...hostAddresses };

/** The host of the development server that delivered the app's script, if one did. */
export const developmentHost = Constants.expoConfig?.hostUri?.split(':')[0];
