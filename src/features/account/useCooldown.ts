import { useEffect, useState } from 'react';
import { onReturnToForeground } from '@/platform/system/appState';

const COOLDOWN_SECONDS = 60;

/** The wait before a mail may be sent again. It counts from a deadline, since timers stand still in the background. */
export function useCooldown() {
  const [deadline, setDeadline] = useState(0);
  const [secondsLeft, setSecondsLeft] = useState(0);
  const isRunning = secondsLeft > 0;

  useEffect(() => {
    if (!isRunning) return;
    const update = () => setSecondsLeft(Math.max(0, Math.ceil((deadline - Date.now()) / 1000)));
    const ticker = setInterval(update, 1000);
    const stopListening = onReturnToForeground(update);
    return () => {
      clearInterval(ticker);
      stopListening();
    };
  }, [isRunning, deadline]);

  function start() {
    setDeadline(Date.now() + COOLDOWN_SECONDS * 1000);
    setSecondsLeft(COOLDOWN_SECONDS);
  }

  return { secondsLeft, start };
}
