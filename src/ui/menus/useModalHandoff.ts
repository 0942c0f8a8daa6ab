import { useEffect, useEffectEvent, useRef } from 'react';

/** Lets a modal's control run its action only once the modal is hidden, so that the action can open another one. */
export function useModalHandoff(visible: boolean, close: () => void) {
  const pending = useRef<() => unknown>(undefined);

  function dismissThenRun(action: () => unknown) {
    pending.current = action;
    close();
  }

  /** For the modal's `onDismiss`. Not every platform calls that, so hiding the modal does the same. */
  function handleDismiss() {
    const action = pending.current;
    pending.current = undefined;
    action?.();
  }

  const handleHidden = useEffectEvent(handleDismiss);
  useEffect(() => {
    if (!visible) handleHidden();
  }, [visible]);

  useEffect(
    () => () => {
      pending.current = undefined;
    },
    [],
  );

  return { dismissThenRun, handleDismiss };
}
