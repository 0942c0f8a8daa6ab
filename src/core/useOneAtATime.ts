import { useRef, useState } from 'react';

/** Work that ignores every further start while it runs, such as that of a second tap. */
export function useOneAtATime<Args extends unknown[]>(work: (...args: Args) => Promise<unknown>) {
  const [isRunning, setIsRunning] = useState(false);
  // Set at once: a second tap can arrive before the button is drawn as busy.
  const hasStarted = useRef(false);

  async function start(...args: Args) {
    if (hasStarted.current) return;
    hasStarted.current = true;
    setIsRunning(true);
    await work(...args).finally(() => {
      hasStarted.current = false;
      setIsRunning(false);
    });
  }

  return { isRunning, start };
}
