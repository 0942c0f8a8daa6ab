import { useState } from 'react';
import { useOneAtATime } from '@/core/useOneAtATime';

/** The one operation that a sheet confirms. It runs once at a time, and the sheet stays busy after its success. */
export function useSheetOperation(failurePrefix: string, onSuccess: () => void = () => {}) {
  const [phase, setPhase] = useState<'idle' | 'running' | 'failed'>('idle');
  const { start } = useOneAtATime(async (operation: () => unknown) => {
    setPhase('running');
    try {
      await operation();
    } catch (error) {
      console.error(failurePrefix, error);
      return setPhase('failed');
    }
    onSuccess();
  });

  return {
    isRunning: phase === 'running',
    hasFailed: phase === 'failed',
    run: (operation: () => unknown) => void start(operation),
  };
}
