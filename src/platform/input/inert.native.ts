/** The props of a view whose content takes no touches for the time being. */
export function inertProps(isInert: boolean): object {
  return { pointerEvents: isInert ? 'none' : 'auto' };
}
