/** The props of a view whose content takes no touches for the time being. */
export function inertProps(isInert: boolean): object {
  return { pointerEvents: isInert ? 'none' : 'auto' };
}

function ignoreView() {}

/** On a phone a view that has been removed is only a picture while it animates out. */
export function useInertOnceRemoved(): (view: unknown) => void {
  return ignoreView;
}
