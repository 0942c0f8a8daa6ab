// Whether the app is in front. While it is not, its timers rest, as React Native's do on a phone; events still arrive.
import { AppState, type AppStateStatus } from 'react-native';

type Timer = ReturnType<typeof setTimeout>;

/** What came due behind, by its timer. An interval is there once. */
const overdue = new Map<Timer, () => void>();

let isInFront = true;

const restingTimer =
  (start: (run: () => void, ms?: number) => Timer) =>
  (callback: (...values: unknown[]) => void, ms?: number, ...values: unknown[]) => {
    const run = () => callback(...values);
    const timer = start(() => (isInFront ? run() : overdue.set(timer, run)), ms);
    return timer;
  };

function clear(timer: Timer) {
  overdue.delete(timer);
  clearTimeout(timer);
}

const listeners = new Set<(state: AppStateStatus) => void>();

function enter(state: AppStateStatus) {
  isInFront = state === 'active';
  AppState.currentState = state;
  listeners.forEach((listener) => listener(state));
}

const resting = {
  setTimeout: restingTimer(setTimeout),
  setInterval: restingTimer(setInterval),
  clearTimeout: clear,
  clearInterval: clear,
};

/** The app's modules must not have loaded yet. */
export function startInFront() {
  isInFront = true;
  AppState.currentState = 'active';
  jest.mocked(AppState).addEventListener.mockImplementation((event, listener) => {
    if (event === 'change') listeners.add(listener);
    return { remove: () => void listeners.delete(listener) };
  });
  Object.assign(globalThis, resting);
}

/** The user turns to another app, or the screen goes dark. */
export const goBehind = () => enter('background');

export function returnToFront() {
  enter('active');
  const due = [...overdue.values()];
  overdue.clear();
  due.forEach((run) => run());
}

/** Runs what a clock of the phone's own would, one that never rests. */
export function onSteadyClock(work: () => void) {
  const own = { setTimeout, setInterval, clearTimeout, clearInterval };
  Object.assign(globalThis, own);
  work();
  Object.assign(globalThis, resting);
}
