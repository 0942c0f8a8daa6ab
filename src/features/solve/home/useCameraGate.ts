import { useEffect, useState } from 'react';

const GATE_MS = 350;

/** Lets the camera run once it has been wanted for a moment, so that passing through the tab never starts it. */
export function useCameraGate(isWanted: boolean) {
  const [hasWaited, setHasWaited] = useState(false);

  useEffect(() => {
    if (!isWanted) return;
    const timer = setTimeout(() => setHasWaited(true), GATE_MS);
    return () => {
      clearTimeout(timer);
      setHasWaited(false);
    };
  }, [isWanted]);

  return isWanted && hasWaited;
}
