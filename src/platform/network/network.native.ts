import { addNetworkStateListener, type NetworkState } from 'expo-network';

/** Where a network blocks the system's probe, only the first of them ever turns true. */
const SIGNS = ['isConnected', 'isInternetReachable'] as const;

/** Calls back each time a lost connection is there again. */
export function onConnectionReturn(listener: () => void): () => void {
  let last: NetworkState = {};
  const subscription = addNetworkStateListener((state) => {
    const hasReturned = SIGNS.some((sign) => last[sign] === false && state[sign]);
    last = state;
    if (hasReturned) listener();
  });
  return () => subscription.remove();
}
