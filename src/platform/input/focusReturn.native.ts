function ignoreView() {}

/** A phone keeps the focus of each screen by itself. */
export function useFocusReturn(_isShown: boolean): (view: unknown) => void {
  return ignoreView;
}

export function useFocusReturnFromMode(): void {}
