function ignoreView() {}

/** A phone's modal windows and sheets hold the focus themselves. */
export function useFocusTrap(_active: boolean): (view: unknown) => void {
  return ignoreView;
}

export const ABOVE_LAYERS: object = {};
