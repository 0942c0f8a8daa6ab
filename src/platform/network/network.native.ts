import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';

const isOffline = (state: NetworkState | null) => state?.isConnected === false || state?.isInternetReachable === false;

/** True only when the device says so: an unknown state counts as online. Never rejects. */
export async function isDeviceOffline(): Promise<boolean> {
  return isOffline(await getNetworkStateAsync().catch(() => null));
}

/** Calls back each time a lost connection is there again. */
export function onConnectionReturn(listener: () => void): () => void {
  let wasOffline = false;
  const subscription = addNetworkStateListener((state) => {
    const hasReturned = wasOffline && !isOffline(state);
    wasOffline = isOffline(state);
    if (hasReturned) listener();
  });
  return () => subscription.remove();
}
