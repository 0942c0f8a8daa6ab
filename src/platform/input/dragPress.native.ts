/** On a phone the gesture that takes a press over has it to itself already. */
export function reservePressForDrag(): () => void {
  return () => {};
}
