import { useEffect, useReducer } from 'react';
import { isLabPageUrl } from '@/features/lab/labAddresses';

const TIME_OUT_MS = 30_000;

export type LabLoadState = 'loading' | 'ready' | 'failed';

type PageLoad = {
  state: LabLoadState;
  /** Each number is a new frame, which loads `url` from scratch. */
  generation: number;
  url: string;
  lastPageUrl: string;
  hasCrashedSinceReady: boolean;
};

type LoadEvent = { type: 'ready' | 'timedOut' | 'failed' | 'crashed' | 'retried' } | { type: 'navigated'; url: string };

function reloaded(load: PageLoad): PageLoad {
  return { ...load, state: 'loading', generation: load.generation + 1, url: load.lastPageUrl };
}

function advance(load: PageLoad, event: LoadEvent): PageLoad {
  switch (event.type) {
    case 'ready':
      return { ...load, state: 'ready', hasCrashedSinceReady: false };
    case 'timedOut':
      return load.state === 'loading' ? { ...load, state: 'failed' } : load;
    // Also after "ready": the page that had the close button is gone.
    case 'failed':
      return { ...load, state: 'failed' };
    // A page that dies while it loads would otherwise reload for ever.
    case 'crashed':
      return load.hasCrashedSinceReady
        ? { ...load, state: 'failed' }
        : { ...reloaded(load), hasCrashedSinceReady: true };
    case 'retried':
      return { ...reloaded(load), hasCrashedSinceReady: false };
    case 'navigated':
      return isLabPageUrl(event.url) ? { ...load, lastPageUrl: event.url } : load;
  }
}

/** How far the page at `url` has come, and the function that is told what happens to it. */
export function usePageLoad(url: string) {
  const [load, report] = useReducer(advance, {
    state: 'loading',
    generation: 0,
    url,
    lastPageUrl: url,
    hasCrashedSinceReady: false,
  });

  useEffect(() => {
    if (load.state !== 'loading') return;
    const timer = setTimeout(() => report({ type: 'timedOut' }), TIME_OUT_MS);
    return () => clearTimeout(timer);
  }, [load.state, load.generation]);

  return [load, report] as const;
}
