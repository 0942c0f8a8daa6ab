/** The props of a view whose content takes neither the pointer nor the keyboard for the time being. */
export function inertProps(isInert: boolean): object {
  return { inert: isInert };
}
