/** A phone selects by a long press and with handles, never by a plain drag. */
export function isSelectingInField() {
  return false;
}
