import { useRef, useState } from 'react';

/** The one operation that a sheet confirms. It runs once at a time, and the sheet stays busy after its success. */
export function useSheetOperation(failurePrefix: string, onSuccess: () => void = () => {}) {
  const [phase, setPhase] = useState<'idle' | 'running' | 'failed'>('idle');
  // Set at once: a second tap can arrive before the button is drawn disabled.
  const hasStarted = useRef(false);

  async function attempt(operation: () => unknown) {
    if (hasStarted.current) return;
    hasStarted.current = true;
    setPhase('running');
    try {
      await operation();
    } catch (error) {
      console.error(failurePrefix, error);
      hasStarted.current = false;
      setPhase('failed');
      return;
    }
    onSuccess();
  }

  return {
    isRunning: phase === 'running',
    hasFailed: phase === 'failed',
    run: (operation: () => unknown) => void attempt(operation),
  };
}
