/** A phone's keyboard support presses every kind of control. */
export function spaceKeyProps(_role: string | undefined): object {
  return {};
}
