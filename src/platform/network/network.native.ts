import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';

/** Where a network blocks the system's probe, only the first of them ever turns true. */
const SIGNS = ['isConnected', 'isInternetReachable'] as const;

/** Calls back each time a lost connection is there again. */
export function onConnectionReturn(listener: () => void): () => void {
  let last: NetworkState | undefined;
  // Whoever begins to listen without a connection is only told of the next one.
  getNetworkStateAsync().then(
    (state) => (last ??= state),
    () => {},
  );
  const subscription = addNetworkStateListener((state) => {
    const hasReturned = SIGNS.some((sign) => last?.[sign] === false && state[sign]);
    last = state;
    if (hasReturned) listener();
  });
  return () => subscription.remove();
}
