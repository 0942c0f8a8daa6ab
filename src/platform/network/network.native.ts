import { getNetworkStateAsync } from 'expo-network';

/** True only when the device says so: an unknown state counts as online. Never rejects. */
export async function isDeviceOffline(): Promise<boolean> {
  const state = await getNetworkStateAsync().catch(() => null);
  return state?.isConnected === false || state?.isInternetReachable === false;
}
