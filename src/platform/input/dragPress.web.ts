import { swallowClickOfThisPress } from '@/platform/input/pressIn';

/** Keeps the press under way from opening the browser's menu, selecting text or ending in a click. Gives the undo. */
export function reservePressForDrag(): () => void {
  const watching = new AbortController();
  for (const type of ['contextmenu', 'selectstart', 'dragstart']) {
    window.addEventListener(type, (event) => event.preventDefault(), { capture: true, signal: watching.signal });
  }
  swallowClickOfThisPress();
  return () => watching.abort();
}
