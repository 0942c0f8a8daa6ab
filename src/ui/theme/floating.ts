/** The translucent graphite and the soft shadow of what floats over a tab screen: the pill and the round buttons. */
export function floatingFill(isDark: boolean) {
  return {
    backgroundColor: isDark ? 'rgba(40, 40, 40, 0.85)' : 'rgba(60, 60, 60, 0.85)',
    boxShadow: '0 2px 6px rgba(0, 0, 0, 0.15)',
  };
}
