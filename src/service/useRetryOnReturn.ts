import { useEffect, useEffectEvent } from 'react';
import { onConnectionReturn } from '@/platform/network/network';
import { onReturnToForeground } from '@/platform/system/appState';

/** While something `hasFailed`, tries it again as soon as the connection or the user is back. */
export function useRetryOnReturn(hasFailed: boolean, retry: () => void) {
  const tryAgain = useEffectEvent(retry);

  useEffect(() => {
    if (!hasFailed) return;
    const stops = [onConnectionReturn(() => tryAgain()), onReturnToForeground(() => tryAgain())];
    return () => stops.forEach((stop) => stop());
  }, [hasFailed]);
}
