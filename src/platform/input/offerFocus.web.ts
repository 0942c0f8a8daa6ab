/** Gives the view the focus if nothing usable holds it, as after the pressed control has gone or was disabled. */
export function offerFocus(view: unknown) {
  const holder = document.activeElement;
  const isFree = !holder || holder === document.body || holder.matches(':disabled, [readonly], [inert] *');
  if (isFree && view instanceof HTMLElement) view.focus({ preventScroll: true });
}
