import { useEffect, useEffectEvent } from 'react';
import { onConnectionReturn } from '@/platform/network/network';
import { onReturnToForeground } from '@/platform/system/appState';
import { onServiceReturn } from '@/service/serviceReturn';

/** While something `hasFailed`, tries it again as soon as the connection, the service or the user is back. */
export function useRetryOnReturn(hasFailed: boolean, retry: () => void) {
  const tryAgain = useEffectEvent(retry);

  useEffect(() => {
    if (!hasFailed) return;
    const stops = [onConnectionReturn, onServiceReturn, onReturnToForeground].map((on) => on(() => tryAgain()));
    return () => stops.forEach((stop) => stop());
  }, [hasFailed]);
}
