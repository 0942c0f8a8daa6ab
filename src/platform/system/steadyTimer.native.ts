import { createWorkletRuntime, scheduleOnRN, scheduleOnRuntime, type WorkletRuntime } from 'react-native-worklets';
import { currentAppState, onAppStateChange } from '@/platform/system/appState';

/** A second script engine. Its timers have a thread of their own, which goes on while those of the app rest. */
let clock: WorkletRuntime | undefined;

function callByClock(callback: () => void, ms: number) {
  clock ??= createWorkletRuntime({ name: 'clock' });
  scheduleOnRuntime(
    clock,
    (wait: number) => {
      'worklet';
      setTimeout(() => scheduleOnRN(callback), wait);
    },
    ms,
  );
}

/** Like `setTimeout`, but it also goes off while the app is behind. Answers the way to stop it. */
export function startSteadyTimer(callback: () => void, ms: number): () => void {
  const due = Date.now() + ms;
  let isOver = false;
  const timer = setTimeout(ring, ms);
  const stopWatching = onAppStateChange(keepGoing);
  keepGoing();

  function keepGoing() {
    if (currentAppState() !== 'active') callByClock(ring, Math.max(0, due - Date.now()));
  }

  function stop() {
    isOver = true;
    clearTimeout(timer);
    stopWatching();
  }

  function ring() {
    if (isOver) return;
    stop();
    callback();
  }

  return stop;
}
