/** A mouse that is dragged across a field selects its text, which is no swipe. */
export function isSelectingInField() {
  const field = document.activeElement;
  return field instanceof HTMLInputElement && field.selectionStart !== field.selectionEnd;
}
