import type { KeyboardState } from '@/platform/input/keyboard.types';

const HIDDEN: KeyboardState = { isShown: false, height: 0 };
const INPUTS_WITHOUT_TEXT = ['button', 'checkbox', 'color', 'file', 'image', 'radio', 'range', 'reset', 'submit'];
/** Lets the tap that took the focus land before the layout moves, and bridges a step from field to field. */
const HIDE_DELAY_MS = 120;

const listeners = new Set<() => void>();
let state = HIDDEN;
let hideTimer: ReturnType<typeof setTimeout> | undefined;

export function focusedTextField(): HTMLElement | null {
  const focused = document.activeElement;
  const takesText =
    focused instanceof HTMLTextAreaElement ||
    (focused instanceof HTMLInputElement && !INPUTS_WITHOUT_TEXT.includes(focused.type));
  return takesText && !focused.readOnly ? focused : null;
}

/** A page isn't told about the keyboard: it is what covers the viewport while a field has the focus. */
function measure(): KeyboardState {
  if (!focusedTextField()) return HIDDEN;
  const viewport = window.visualViewport;
  const covered = viewport ? window.innerHeight - viewport.height * viewport.scale : 0;
  const height = covered > 1 ? Math.round(covered) : 0;
  return { isShown: height > 0 || window.matchMedia('(pointer: coarse)').matches, height };
}

function update() {
  const next = measure();
  if (next.isShown === state.isShown && next.height === state.height) return;
  state = next;
  for (const listener of listeners) listener();
}

export function keyboardState() {
  return state;
}

export function watchKeyboard(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

window.visualViewport?.addEventListener('resize', update);
window.addEventListener('focusin', () => {
  if (focusedTextField()) update();
});
window.addEventListener('focusout', () => {
  clearTimeout(hideTimer);
  hideTimer = setTimeout(update, HIDE_DELAY_MS);
});
