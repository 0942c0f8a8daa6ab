/**
 * The graphite and the soft shadow of what floats over a tab screen: the pill and the round buttons.
 * Without a blur it has to be nearly opaque, or the cards' text would be read among its labels.
 */
export function floatingFill(isDark: boolean) {
  return {
    backgroundColor: isDark ? 'rgba(44, 44, 44, 0.98)' : 'rgba(72, 72, 72, 0.98)',
    boxShadow: '0 2px 6px rgba(0, 0, 0, 0.15)',
  };
}
