import { useEffect, useState } from 'react';

export type LazyCode<Code> =
  { status: 'loading' } | { status: 'ready'; code: Code } | { status: 'failed'; retry: () => void };

/**
 * Makes a hook that fetches code when it is first needed. Unlike React's `lazy`, a failure is no crash:
 * it can be tried again, and the next component to ask does so by itself.
 */
export function lazyCode<Code>(load: () => Promise<Code>) {
  let ready: LazyCode<Code> | undefined;
  let fetching: Promise<LazyCode<Code>> | undefined;

  function fetchCode() {
    return (fetching ??= load().then(
      (code) => (ready = { status: 'ready', code }),
      (error) => {
        fetching = undefined;
        throw error;
      },
    ));
  }

  function useLazyCode(): LazyCode<Code> {
    const [state, setState] = useState<LazyCode<Code>>(ready ?? { status: 'loading' });

    useEffect(() => {
      if (state.status !== 'loading') return;
      fetchCode().then(setState, (error) => {
        console.error('ERROR - Could not load a part of the app:', error);
        setState({ status: 'failed', retry: () => setState({ status: 'loading' }) });
      });
    }, [state]);

    return state;
  }

  /** Fetches the code ahead of its use, and resolves when that is over. A failure is left for that use to meet. */
  async function preload() {
    await fetchCode().catch(() => {});
  }

  return Object.assign(useLazyCode, { preload });
}
