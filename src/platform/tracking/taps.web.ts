const CONTEXT_PREFIX = 'data-ph-capture-attribute-';
/** How far a finger may slide before its tap is a drag. */
const SLOP = 10;

/** A control's label and context, and never its text, which may be study content. */
export type Tap = { label: string; testID: string | null; context: Record<string, string> };

function describeControl({ target }: Event): Tap | undefined {
  const control = target instanceof Element ? target.closest('[data-ph-label]') : null;
  if (!control || control.getAttribute('aria-disabled') === 'true') return undefined;
  const context = [...control.attributes]
    .filter(({ name }) => name.startsWith(CONTEXT_PREFIX))
    .map(({ name, value }) => [name.slice(CONTEXT_PREFIX.length), value] as const);
  return {
    label: control.getAttribute('data-ph-label') ?? '',
    testID: control.getAttribute('data-testid'),
    context: Object.fromEntries(context),
  };
}

/** Follows the pointer rather than its click: a control that acts on press-in gets none, and may be gone by the release. */
export function watchTaps(onTap: (tap: Tap) => void): () => void {
  const watching = new AbortController();
  const options = { capture: true, signal: watching.signal };
  let press: { tap?: Tap; down: PointerEvent } | undefined;

  function release(up: PointerEvent) {
    if (press?.down.pointerId !== up.pointerId) return;
    const { tap, down } = press;
    press = undefined;
    if (tap && Math.hypot(up.clientX - down.clientX, up.clientY - down.clientY) <= SLOP) onTap(tap);
  }

  /** Keyboards and screen readers click without a pointer. */
  function click(event: MouseEvent) {
    const tap = event.detail === 0 && describeControl(event);
    if (tap) onTap(tap);
  }

  window.addEventListener(
    'pointerdown',
    (down) => (press = down.button === 0 ? { tap: describeControl(down), down } : undefined),
    options,
  );
  window.addEventListener('pointerup', release, options);
  window.addEventListener('click', click, options);
  return () => watching.abort();
}
