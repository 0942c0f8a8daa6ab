function ignoreView() {}

/** A phone finds a new place for its focus by itself. */
export function useFocusHandover(): (view: unknown) => void {
  return ignoreView;
}
