import { useEffect, useEffectEvent, useState } from 'react';
import { useRetryOnReturn } from '@/service/useRetryOnReturn';

type Settled<Value> = { key: string; value?: Value; failure?: { error: unknown } };

/**
 * Loads whenever `request` changes, and drops the answers of overtaken loads. Not through the cache: a re-read in the
 * background would move the text under the reader. `value` stays while a later load runs or has failed.
 */
export function useLatestLoad<Value>(
  request: string,
  load: () => Promise<Value>,
  onFailure?: (error: unknown) => void,
) {
  const [attempt, setAttempt] = useState(0);
  const [settled, setSettled] = useState<Settled<Value>>();
  const key = `${attempt} ${request}`;
  const start = useEffectEvent(load);
  const reportFailure = useEffectEvent((error: unknown) => onFailure?.(error));

  useEffect(() => {
    let isLatest = true;
    start().then(
      (value) => isLatest && setSettled({ key, value }),
      (error: unknown) => {
        if (!isLatest) return;
        reportFailure(error);
        setSettled((before) => ({ key, value: before?.value, failure: { error } }));
      },
    );
    return () => void (isLatest = false);
  }, [key]);

  const loading = settled?.key !== key;
  const failure = loading ? undefined : settled.failure;
  const reload = () => setAttempt((count) => count + 1);
  useRetryOnReturn(!!failure, reload);
  return { value: settled?.value, loading, failure, reload };
}
